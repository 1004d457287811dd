using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The floor of the express office: when something is wrapped, scraps of its paper flutter down here.</summary>
/// <remarks>They come down in the triangles of the node "rubbish_gen_area".</remarks>
[Needs<SortingGroup>("/"), Needs<PolygonShape>("rubbish_gen_area")]
public sealed class TazuHolderExpressRubbishFloor : TazuHolderDropperCatcherBase
{
    /// <summary>Of so many wraps, one leaves no scraps.</summary>
    const int GenRate = 10;

    /// <summary>How many scraps one wrap leaves; the upper end is excluded.</summary>
    static readonly DKValue<int, int> GenNumber = new(2, 4);

    readonly SortingGroup sgMain;
    readonly PolygonShape RubbishArea;

    public TazuHolderExpressRubbishFloor(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        (sgMain, RubbishArea) = (View.Get<SortingGroup>()!, Find("rubbish_gen_area").Get<PolygonShape>()!);
        On(Events.TRY_GEN_GIFT_RUBBISH, TryGenGiftRubbishHandle);
        On(Events.REORDER_RUBBISH_FLOOR, ReorderSelfHandle);
    }

    protected override void OnSceneLoadedExtraHandle()
    {
        base.OnSceneLoadedExtraHandle();
        Send(Events.REGISTER_EXPRESS_FLOOR, this);
    }

    void TryGenGiftRubbishHandle(int gift)
    {
        if (Chance.OneIn(GenRate) || DataManager.Instance.GetGiftTemplateItemByID(gift) is not { } template) return;
        for (var left = Extensions.Range(GenNumber); left > 0; left--) Scatter(template.rubbishUnitId, GetRandomPos());
        ReorderScene();
    }

    void Scatter(int scrap, Vector3 at)
    {
        if (Produce(scrap, at)?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is not { } placer) return;
        Stars(at);
        SetPlacerOnHolder(placer, HoldId.Polygon, at, ifOrder: true, ifImmediately: false);
    }

    /// <summary>A point in one of the triangles. Small triangles get as many scraps as large ones.</summary>
    Vector3 GetRandomPos()
    {
        var corners = Chance.OneOf(RubbishArea.Paths);
        var (along, across) = (Chance.Between(0, 1), Chance.Between(0, 1));
        if (along + across > 1) (along, across) = (1 - along, 1 - across);    // the other half of the parallelogram
        var point = corners[0] + along * (corners[1] - corners[0]) + across * (corners[2] - corners[0]);
        return new Vector3(RubbishArea.Node.PointToWorld(point + RubbishArea.Offset), View.Position.Z);
    }

    // Draw order: the floor with all that lies on it counts as one picture

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        SelfRorder(0);
        sgMain.Order = baseOrder + 2;
        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, baseOrder + 2);
    }

    void ReorderSelfHandle() => (UnitInScene as AbsTazuScene)?.ReorderWithin(Outermost);

    /// <summary>Numbers what lies on the floor.</summary>
    void SelfRorder(int baseOrder) => base.ReOrder(baseOrder, ifSaveOrder: false);
}

public class ExpressRubbishFloorHolderDirty(int behaviourID) : DropperCatcherBaseHolderDirty(behaviourID);
