using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A low case whose door is drawn around its contents: pieces named "b..." behind them, those named "f..." in front.</summary>
[Needs("droparea", "min", "max", "door/on", "door/off", "base", "cover"), Needs<PolygonShape>("droparea")]
public sealed class TazuHolderFloorCase_School(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    Renderer[] Behind => field ??= [.. PiecesOfDoor('b'), Find("base").Get<Renderer>()!];

    Renderer[] InFront => field ??= [Find("cover").Get<Renderer>()!, .. PiecesOfDoor('f')];

    IEnumerable<Renderer> PiecesOfDoor(char initial) =>
        Find("door").GetAllBelow<Renderer>(inactiveToo: true).Where(piece => piece.Node.Name.StartsWith(initial));

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        hit.value.Shape != dropAreaCollider && hit.value.Shape != TriggerInfo.TriggerCollider;

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        var order = baseOrder + 1;
        foreach (var piece in Behind) piece.Order = ++order;
        order = ReOrderHoldedUnits(order);
        foreach (var piece in InFront) piece.Order = ++order;
        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, order);
    }
}
