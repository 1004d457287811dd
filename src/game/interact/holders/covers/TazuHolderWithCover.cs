using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A jar, a box with a lid. Wherever the lid is released over it, the lid falls onto "coverRoot". It hides the contents, and
/// nothing more goes in until it is lifted.
/// </summary>
[Needs("droparea", "min", "max", "coverRoot", "b", "f")]
[Needs<PolygonShape>("droparea")]
[Reads("cover", nameof(tazuHolderBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public class TazuHolderWithCover : TazuHolderAreaDropper
{
    /// <summary>The one kind of unit whose removals are saved even while its scene is being loaded or left.</summary>
    const int AlwaysSavesRemovals = 153024;

    public TazuHolderWithCover(ITazuUnit inner, int behaviourId) : base(inner, behaviourId) => InitCoverHolderNode();

    /// <summary>The cover that is on; null while the holder is open. Not saved: restoring the cover's placement sets it again.</summary>
    public TazuPlacerDecoratorBase? ContainerCover { get; private set; }

    public bool ifSetCover => ContainerCover != null;

    /// <summary>Where the cover's view comes to rest.</summary>
    protected Node trsCoverRoot { get; set; } = null!;

    /// <summary>The parts that are drawn behind the contents.</summary>
    protected Node b_root { get; private set; } = null!;

    /// <summary>The parts that are drawn in front of the contents, and behind the cover.</summary>
    protected Node f_root { get; private set; } = null!;

    protected TazuDraggerDecorator? DraggerIns => field ??= Sibling<TazuDraggerDecorator>();

    /// <summary>Runs in this class's constructor, before a subclass's.</summary>
    protected virtual void InitCoverHolderNode()
    {
        (b_root, f_root) = (Find("b"), Find("f"));
        InitCoverRoot();
    }

    protected virtual void InitCoverRoot() => trsCoverRoot = Find("coverRoot");

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        DraggerIns?.CanBeSelected(hit, hits) == true;

    protected virtual bool IfPlacerIsCover(TazuPlacerDecoratorBase placer) => placer.TazuUnitCfg.id == Row.relatedIntVal;

    /// <summary>Whether the cover's state lets this unit in.</summary>
    protected virtual bool CheckPlacerValidation(TazuPlacerDecoratorBase placer) => !ifSetCover;

    protected override bool Wants(TazuPlacerDecoratorBase placer) => CheckPlacerValidation(placer);

    protected override Node? Place(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        if (IfPlacerIsCover(placer)) SetCoverHandle(placer);
        else if (ifSetCover) Reveal(placer.Outermost, false);    // a reset brings it home, cover or not
        return base.Place(placer, holdTypeId, worldpos, ifImmediately);
    }

    protected override bool CheckPlacerExecuteDropAreaHandle(TazuPlacerDecoratorBase placer, Vector3 worldpos) =>
        IfPlacerIsCover(placer) || base.CheckPlacerExecuteDropAreaHandle(placer, worldpos);

    protected override Vector2 GetDropTargetWorldPos(TazuPlacerDecoratorBase placer, Vector2 crossPoint) =>
        IfPlacerIsCover(placer) ? trsCoverRoot.Position.AsVector2() : base.GetDropTargetWorldPos(placer, crossPoint);

    /// <summary>A reset can take a unit out from under the cover, which stays on.</summary>
    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        if (!ifDirtyValid && UnitIndex.Uid == AlwaysSavesRemovals)
        {
            ifDirtyValid = true;
            Forget(placer);
        }
        if (placer == ContainerCover) RemoveCoverFromHolder();
        else if (ifSetCover) Reveal(placer.Outermost, true);
    }

    protected virtual void SetCoverHandle(TazuPlacerDecoratorBase placer)
    {
        ContainerCover = placer;
        ShowContents(false);
    }

    protected virtual void RemoveCoverFromHolder()
    {
        ShowContents(true);
        ContainerCover = null;
    }

    void ShowContents(bool isShown)
    {
        foreach (var unit in HeldUnits)
            if (unit.UnitIndex != ContainerCover?.UnitIndex) Reveal(unit, isShown);
    }

    /// <summary>Puts a thing out of reach under the cover, or back into reach.</summary>
    protected virtual void Reveal(ITazuUnit unit, bool isShown) => unit.UnitView.TrsTazu.Active = isShown;

    /// <summary>From back to front: "b", the contents, "f", the cover.</summary>
    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        View.Get<SortingGroup>()?.Order = baseOrder + 1;
        var last = SortNode(f_root, ReOrderHoldedUnits(SortBack(baseOrder + 1)));
        if (ContainerCover?.Outermost is { } cover)
        {
            cover.ReOrder(last, ifSaveOrder: true);
            last = cover.RenderOrder.OrderMax;
        }

        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, last);
    }

    /// <summary>Numbers what lies behind the contents, and returns the last order given.</summary>
    protected virtual int SortBack(int baseOrder) => SortNode(b_root, baseOrder);

    /// <summary>Numbers the renderers of a node and of its descendants, and returns the last order given.</summary>
    protected static int SortNode(Node node, int baseOrder)
    {
        foreach (var renderer in node.GetAllBelow<Renderer>(inactiveToo: true)) renderer.Order = ++baseOrder;
        return baseOrder;
    }
}

public class AreaDropperWithCoverHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
