using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A letter board: its tiles stay wherever they are laid on it, the last one on top. A tile let go beside it goes home.</summary>
[Needs("pads", "valid"), Needs<TouchShape>("valid")]
public sealed class Edupad_School_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    [Sound] const int Lift = 1502, Put = 1503;

    /// <summary>How far the held tile's draw order lies above the scene's highest.</summary>
    const int AboveScene = 10;

    /// <summary>The tiles' indexes from bottom to top.</summary>
    public List<int> opOrders { get; } = [];

    public List<PadItem> Allpads { get; } = [];

    Node pads = null!;
    TouchShape colValid = null!;
    Sprite[] backdrop = [];
    PadItem? tmpPad;

    public override void InitBehaviour()
    {
        pads = Find("pads");
        colValid = Find("valid").Get<TouchShape>()!;
        backdrop = [.. View.GetAllBelow<Sprite>(inactiveToo: true).Where(sprite => sprite.Node.Parent != pads)];
        Allpads.AddRange(pads.Children.Select((tile, index) => new PadItem(tile, index)));
        InitState();
        FollowFinger(down: PickUp, start: Move, drag: Move, end: Move, up: PutDown);
    }

    void InitState()
    {
        var record = State<EdupadSchoolCustomDirty>();
        foreach (var pad in Allpads) pad.Root.LocalPosition = record.padPoses.ElementAtOrDefault(pad.Index) ?? pad.Home;

        // The saved order may be that of a board with other tiles.
        var all = Enumerable.Range(0, Allpads.Count);
        opOrders.AddRange((record.indOpOrder ?? []).Intersect(all).Union(all));
    }

    void PickUp(TazuGesture gesture)
    {
        tmpPad = Allpads.Find(pad => pad.colpad == gesture.RaycastRes![0].value.Shape);
        if (tmpPad == null) return;
        PlaySound(Lift);
        Move(gesture);
        SetAsLastOpOrder(tmpPad.Index);
        State<EdupadSchoolCustomDirty>().SavePadOpOrders(this);
        Save();
    }

    void SetAsLastOpOrder(int index)
    {
        opOrders.Remove(index);
        opOrders.Add(index);
    }

    /// <summary>Also keeps the tile above the scene, which another finger may have renumbered meanwhile.</summary>
    void Move(TazuGesture gesture)
    {
        if (tmpPad == null) return;
        tmpPad.Root.LocalPosition = new Vector3(pads.PointToLocal(gesture.WorldPos), 0);
        tmpPad.spPad.Order = (UnitInScene?.RenderOrder.OrderMax ?? 0) + AboveScene;
    }

    void PutDown(TazuGesture gesture)
    {
        if (tmpPad == null) return;
        PlaySound(Put);
        if (colValid.Contains(gesture.WorldPos)) Move(gesture);
        else tmpPad.Root.LocalPosition = tmpPad.Home;
        ReOrder(RenderOrder.OrderMin - 1, true);
        State<EdupadSchoolCustomDirty>().SavePadItemPos(tmpPad);
        Save();
        tmpPad = null;
    }

    /// <summary>Between the tiles a finger reaches what is behind the board, or pulls the room.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        hit.value.Shape != colValid;

    /// <summary>Of tiles that overlap, the finger takes the upper. Less than 1 is added, so no other unit is overtaken.</summary>
    public override float GetSelectPriority(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits)
    {
        var height = opOrders.FindIndex(index => Allpads[index].colpad == hit.value.Shape) + 1;
        return base.GetSelectPriority(hit, hits) + height / (opOrders.Count + 1f);
    }

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        foreach (var sprite in backdrop) sprite.Order = baseOrder + 1;
        for (var k = 0; k < opOrders.Count; k++) Allpads[opOrders[k]].spPad.Order = baseOrder + k + 2;
        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, baseOrder + opOrders.Count + 2);
    }

    /// <summary>One tile.</summary>
    public sealed record PadItem(Node Root, int Index)
    {
        const int Columns = 3;

        public static readonly Vector2 CellDelta = new(0.75f, -0.83f);

        public Sprite spPad { get; } = Root.GetOrAdd<Sprite>();

        public TouchShape? colpad { get; } = Root.Get<TouchShape>();

        public Vector3 Home => new(CellDelta * new Vector2(Index % Columns, Index / Columns), 0);
    }
}

/// <summary>Where the tiles of a letter board lie, and their order from bottom to top.</summary>
public class EdupadSchoolCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public List<Vector3?> padPoses = [];
    public int[]? indOpOrder;

    public void SavePadItemPos(Edupad_School_CB.PadItem pad)
    {
        while (padPoses.Count <= pad.Index) padPoses.Add(null);
        padPoses[pad.Index] = pad.Root.LocalPosition;
    }

    public void SavePadOpOrders(Edupad_School_CB ins) => indOpOrder = [.. ins.opOrders];
}
