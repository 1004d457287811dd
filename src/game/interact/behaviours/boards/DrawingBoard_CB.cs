using System.Numerics;
using System.Runtime.InteropServices;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A board to draw on: while a brush of its tray is up, each stroke of a finger leaves a line, and the lines stay.</summary>
[Needs("linetmpl", "base", "cover", "board"), Needs<TouchShape>("base"), Needs<SpriteMask>("cover")]
[Reads("sounds", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
public class DrawingBoard_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>Draw orders that are kept for lines, so that a new line seldom renumbers the units in front of the board.</summary>
    protected const int LINE_ORDER = 500;

    /// <summary>Pixels that the finger must move for another point.</summary>
    const float MOVE_THRESHOLD = 2;

    /// <summary>So many finished lines are painted one by one; then they join the picture of the earlier ones.</summary>
    const int MostWetLines = 16;

    /// <summary>A longer stroke goes on as another line, so that what is scribbled over can be forgotten piece by piece.</summary>
    const int MostPoints = 300;

    protected Node linetmpl = null!, board = null!;
    protected TouchShape colBoard = null!;
    protected Sprite rootSp = null!;
    protected SpriteMask mask = null!;

    Sprite[] backdrop = [];
    DriedLines dried = null!;
    Vector2 curPos;
    bool isDrawing;
    int mostLines = LINE_ORDER;    // before the covered ones are looked for again

    /// <summary>The space in which the points of a line are kept.</summary>
    public enum ELineType
    {
        World_Axis,
        Local_Axis,
    }

    public virtual ELineType LineType => ELineType.World_Axis;

    /// <summary>Whether the board has its saved drawing, or never had one.</summary>
    protected bool IsRestored { get; set; }

    /// <summary>The tray; null until one has registered.</summary>
    public DrawingBoardBrushes_CB? Brushes { get; protected set; }

    /// <summary>All lines, the oldest and lowest first.</summary>
    public List<LineItem> AllLines { get; } = [];

    /// <summary>What the lines of each brush are copied from.</summary>
    public List<Node> LineTmpls { get; } = [];

    /// <summary>The line that was begun or restored last.</summary>
    public LineItem? Curline { get; private set; }

    /// <summary>The draw order in front of all lines.</summary>
    public int FrontOrder => mask.FrontOrder;

    public override void InitBehaviour()
    {
        (linetmpl, board) = (Find("linetmpl"), Find("board"));
        LineTmpls.AddRange(linetmpl.Children);
        rootSp = Find("base").GetOrAdd<Sprite>();
        colBoard = Find("base").Get<TouchShape>()!;
        mask = Find("cover").Get<SpriteMask>()!;
        backdrop = [.. View.GetAllBelow<Sprite>(inactiveToo: true).Where(sprite => sprite != rootSp)];
        dried = mask.Node.Add(new DriedLines(mask.Picture?.Place ?? default) { MaskInteraction = MaskInteraction.VisibleInside });
        GenerateDirty();

        FollowFinger(start: OnBeginDrag, drag: OnDrag, end: OnEndDrag, on: colBoard.Node);
        OnMyRow(Events.REGISTER_DRAWINGBOARD_BRUSHES, RegisterBrushesHandle);
        OnSceneReady(() => IsRestored = true);
        On(Events.BEFORM_SAVE_SCENE_DIRTY_DATA, BeforeSaveSceneDirtyHandle);
    }

    protected virtual void RegisterBrushesHandle(DrawingBoardBrushes_CB tray)
    {
        Brushes = tray;
    }

    /// <summary>A save before the scene is ready would put an empty drawing in the place of the child's.</summary>
    void BeforeSaveSceneDirtyHandle(int scene)
    {
        if (!IsRestored || UnitInScene?.TazuSceneCfg.id != scene) return;
        if (!isDrawing) ForgetCoveredLines();
        Save();
    }

    /// <summary>While no brush is up, a finger on the board pulls the room.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        Brushes?.ActiveBrush != null && hit.value.Shape == colBoard && base.CanBeSelected(hit, hits);

    /// <summary>Begins a line without points: it runs from where the finger is next.</summary>
    protected virtual void OnBeginDrag(TazuGesture gesture)
    {
        if (Brushes?.ActiveBrush is not { } brush) return;
        if (Brushes.curBrush < Row.relatedIntVals.Length) LoopSound(Row.relatedIntVals[Brushes.curBrush]);
        isDrawing = AddLine(brush.lineIndex) != null;
        ReorderScene();
    }

    protected virtual void OnDrag(TazuGesture gesture)
    {
        if (!isDrawing || Brushes?.ActiveBrush == null) return;
        if (Vector2.Distance(curPos, gesture.ScreenPos) <= MOVE_THRESHOLD) return;
        DrawTo(gesture);
        if (Curline!.line.Points.Count < MostPoints) return;
        Curline.Finish();
        AddLine(Curline.lineIndex);
        DrawTo(gesture);
        ReorderScene();
    }

    void DrawTo(TazuGesture gesture)
    {
        curPos = gesture.ScreenPos;
        var area = mask.Bounds;
        Curline!.AddNode(Vector2.Clamp(gesture.WorldPos, area.Min, area.Max));
    }

    protected virtual void OnEndDrag(TazuGesture gesture)
    {
        if (isDrawing) Curline!.Finish();
        isDrawing = false;
        EndLoopSound();
    }

    /// <summary>Begins a line without points on top of the others. Null when the board has no such template.</summary>
    public LineItem? AddLine(int lineIndex)
    {
        if (LineTmpls.ElementAtOrDefault(lineIndex)?.Clone(board) is not { } root) return null;
        root.LocalPosition = Vector3.Zero;
        root.Active = true;
        if (AllLines.Count - dried.Count >= MostWetLines) DryLines();
        if (AllLines.Count >= mostLines) ForgetCoveredLines();
        AllLines.Add(Curline = new LineItem(this, lineIndex, root));
        return Curline;
    }

    void DryLines()
    {
        foreach (var item in AllLines.Skip(dried.Count)) dried.Add(item.line);
    }

    /// <summary>Keeps a drawing from growing for ever: what can be seen on a board has an end.</summary>
    void ForgetCoveredLines()
    {
        DryLines();
        var covered = dried.RemoveCovered();
        foreach (var item in AllLines.Where(item => covered.Contains(item.line))) item.Root.Destroy();
        AllLines.RemoveAll(item => covered.Contains(item.line));
        mostLines = Math.Max(LINE_ORDER, 2 * AllLines.Count);
    }

    public override void ReOrder(int baseOrder, bool ifSaveOrder) => ReOrder(baseOrder, ifSaveOrder, overSurface: null);

    /// <param name="overSurface">A picture between the surface and the lines. All other pictures lie behind the surface.</param>
    protected void ReOrder(int baseOrder, bool ifSaveOrder, Sprite? overSurface)
    {
        foreach (var sprite in backdrop) sprite.Order = baseOrder + 1;
        var order = mask.BackOrder = rootSp.Order = baseOrder + 2;
        if (overSurface != null) overSurface.Order = ++order;
        dried.Order = order + 1;
        foreach (var item in AllLines) item.line.Order = ++order;
        mask.FrontOrder = Math.Max(order, baseOrder + 2 + LINE_ORDER);
        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, mask.FrontOrder);
    }

    /// <summary>One stroke.</summary>
    public sealed class LineItem
    {
        internal LineItem(DrawingBoard_CB board, int lineIndex, Node root)
        {
            (Board, this.lineIndex, Root) = (board, lineIndex, root);
            line = root.GetOrAdd<Line>();
            line.InWorldSpace = board.LineType == ELineType.World_Axis;
            line.Points.Clear();
        }

        public DrawingBoard_CB Board { get; }

        /// <summary>The index of its template.</summary>
        public int lineIndex { get; }

        public Node Root { get; }

        public Line line { get; }

        /// <summary>The points as they are saved.</summary>
        public Vector3[] Nodes => [.. line.Points.Select(point => new Vector3(point, line.InWorldSpace ? Root.Position.Z : 0))];

        public void AddNode(Vector2 worldPos) => line.Points.Add(line.InWorldSpace ? worldPos : Root.PointToLocal(worldPos));

        /// <summary>Adds points as they were saved.</summary>
        public void AddNodes(Vector3[] nodes)
        {
            line.Points.AddRange(Array.ConvertAll(nodes, node => node.AsVector2()));
            Finish();
        }

        /// <summary>Drops the points that make no difference to the eye, and the digits.</summary>
        internal void Finish()
        {
            const float HalfPixel = Picture.UnitsPerPixel / 2;
            const int Digits = 3;
            foreach (ref var point in CollectionsMarshal.AsSpan(line.Points))
                point = new Vector2(MathF.Round(point.X, Digits), MathF.Round(point.Y, Digits));
            line.Thin(HalfPixel);
        }
    }
}
