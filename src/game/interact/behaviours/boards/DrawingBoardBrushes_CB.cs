using System.Collections;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The tray of a drawing board: a tap lifts a brush and lays the others down. A tap on the lifted one lays it down too.</summary>
[Needs("brushes"), Needs<Animator>]
[SendsTo("board", nameof(tazuCustomBehaviourItem.relatedIntVal))]
public class DrawingBoardBrushes_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public const int None = -1;

    protected Node brushes = null!;

    public List<BrushItem> AllBrushes { get; } = [];

    /// <summary>The place of the lifted brush in <see cref="AllBrushes"/>.</summary>
    public int curBrush { get; private set; } = None;

    /// <summary>Null when no brush is lifted, and when a saved place is not in this tray.</summary>
    public BrushItem? ActiveBrush => AllBrushes.ElementAtOrDefault(curBrush);

    public override void InitBehaviour()
    {
        brushes = Find("brushes");
        AllBrushes.AddRange(brushes.Children.Select(root => new BrushItem(this, root)));
        OnTap(OnClickHandle);
        Send(Events.REGISTER_DRAWINGBOARD_BRUSHES, new(Row.relatedIntVal, this));
        GenerateDirty();
    }

    protected internal override void RestoreState()
    {
        curBrush = State<DrawingboardBrushesCustomDirty>().curBrush;
        ActiveBrush?.DirtyActiveBrush();
    }

    void OnClickHandle(TazuGesture gesture)
    {
        var tapped = AllBrushes.FindIndex(brush => brush.IfTriggerBrush(gesture.RaycastRes![0].value.Shape));
        if (tapped < 0) return;
        curBrush = tapped == curBrush ? None : tapped;
        State<DrawingboardBrushesCustomDirty>().curBrush = curBrush;
        Save();

        foreach (var brush in AllBrushes)
        {
            if (brush == AllBrushes[tapped]) brush.TriggerBrush();
            else brush.DeactiveBrush();
        }
    }

    /// <summary>One brush. Its node is named by the index of the board's line template with which it draws.</summary>
    public sealed class BrushItem
    {
        const string IDLE_ANIM_NAME = "unselect", CLICK_ANIM_NAME = "select", SELECTED_ANIM_NAME = "selected";

        readonly DrawingBoardBrushes_CB tray;
        readonly Animator animator;
        Routine? waiting;

        internal BrushItem(DrawingBoardBrushes_CB tray, Node root)
        {
            (this.tray, Root) = (tray, root);
            lineIndex = int.TryParse(root.Name, out var number) ? number : None;
            Collider = root.GetBelow<TouchShape>(inactiveToo: true);
            animator = root.GetOrAdd<Animator>();
            DeactiveBrush();
        }

        public Node Root { get; }

        public int lineIndex { get; }

        public TouchShape? Collider { get; }

        bool IsAtRest => animator is { State: IDLE_ANIM_NAME or SELECTED_ANIM_NAME, NormalizedTime: >= 1 };

        public bool IfTriggerBrush(TouchShape? collider) => collider == Collider;

        /// <summary>Lets the running movement end, then lifts the brush or lays it down.</summary>
        public void TriggerBrush()
        {
            waiting?.Stop();
            waiting = Root.Run(FollowTray());
        }

        public void DeactiveBrush() => Play(IDLE_ANIM_NAME);

        public void DirtyActiveBrush() => Play(CLICK_ANIM_NAME);

        /// <summary>Asks the tray instead of flipping, so that two quick taps can't leave a brush up that doesn't draw.</summary>
        IEnumerator FollowTray()
        {
            yield return null;    // a trigger of this tick has yet to take effect
            while (!IsAtRest) yield return null;
            if (tray.ActiveBrush != this) animator.SetTrigger(IDLE_ANIM_NAME);
            else if (animator.State == IDLE_ANIM_NAME) animator.SetTrigger(CLICK_ANIM_NAME);
        }

        void Play(string clip)
        {
            waiting?.Stop();
            animator.SetTrigger(clip);
        }
    }
}

/// <summary>Which brush is lifted; -1 for none.</summary>
public class DrawingboardBrushesCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int curBrush = DrawingBoardBrushes_CB.None;
}
