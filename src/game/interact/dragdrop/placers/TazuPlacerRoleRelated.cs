using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A thing for characters: let go over one, it is eaten, taken in a hand or put on the head. Else it lies down like others.</summary>
public class TazuPlacerRoleRelated : TazuPlacerDecoratorBase
{
    public TazuPlacerRoleRelated(ITazuUnit inner, int behaviourId) : base(inner, behaviourId) =>
        On(Events.ROLE_RELATED_PLACER_SET_AS_ROLE_FOOT, RoleRelatedItemDropBesidesFootHandle);

    public bool ifHandheld => PlacerBehaviourCfg.ifHandheld == 0;

    public bool ifEatable => PlacerBehaviourCfg.ifEatable == 0;

    public bool ifHead => PlacerBehaviourCfg.ifHead == 0;

    /// <summary>It has just been taken in a hand: a chance to lie there in its own way.</summary>
    public virtual void LoadPlacerAtRoleHandSpecificPos(bool ifleft) { }

    /// <summary>Characters reach out for what comes near.</summary>
    protected override void DraggerMovingHandle()
    {
        if (ifHandheld) Send(Events.INFORM_ROLE_TO_CHECK_HANDHELD_APPROACHING, UnitIndex);
    }

    protected override void OnUnitDragEndHandle(Vector3 place)
    {
        base.OnUnitDragEndHandle(place);
        if (ifHandheld) Send(Events.UPDATE_ROLE_MOVE_WITH_INERTIA_STATE, new(UnitInScene, true));
    }

    protected override bool CheckInputCollider(List<DKValue<TazuIndex, RayHit>> hits) => DefRoleRelatedCheckInputCollider(hits);

    protected virtual bool DefRoleRelatedCheckInputCollider(List<DKValue<TazuIndex, RayHit>> hits)
    {
        // A child holds the middle of a cake to a mouth, not its plate
        if (IsWhereItWasTaken) return PutInFirstHolder(hits) != null;
        var middle = Sibling<TazuDraggerDecorator>()?.DragCollider?.Bounds.Center;
        if (!PutOnRoleCheck(hits, out var role, out var handleType)
            && !(middle is { } held && PutOnRoleCheck(UnitsAt(held), out role, out handleType))) return PutInFirstHolder(hits) != null;
        Send(Events.SET_PLACER_ON_ROLE, new RolePlaceData { roleInd = role, unitInd = UnitIndex, handleType = handleType, ifEffect = true, ifDrop = true });
        return true;
    }

    /// <summary>Not with somebody else on it.</summary>
    protected override bool PlaceValid() => !TazuInteractUtils.Instance.TraversePlacerNodes(UnitIndex.InsId,
        insId => TazuHolderDecorator.AllHolders.Exists(holder => holder is TazuHolderRoleNew && holder.UnitIndex.InsId == insId));

    /// <summary>Finds the frontmost character that can do something with it, and what.</summary>
    protected virtual bool PutOnRoleCheck(List<DKValue<TazuIndex, RayHit>> hits, out TazuIndex role, out EPlacerHandleType handleType)
    {
        (role, handleType) = (default, EPlacerHandleType.Invalid);
        if (!PlaceValid()) return false;
        foreach (var (index, _) in hits)
        {
            if (TazuInteractManager.Instance.AllUnitDict[index].GetTargetBehaviourDecorator<TazuHolderRoleNew>() is not { } character) continue;
            if (character.RoleUnitView?.MainBody is not { } body) continue;
            handleType = hits.Max(hit => UseOf(body, hit.value.Shape!));
            if (handleType == EPlacerHandleType.Invalid) continue;
            role = index;
            var isAlive = character.HolderType is EHolderType.RoleHolder or EHolderType.HumanRole;
            return !isAlive || body is { IfLying: false, IfHanging: false };
        }
        return false;
    }

    EPlacerHandleType UseOf(TazuRoleView.AbsRoleBody body, TouchShape shape) => body.ColliderTypeDict.GetValueOrDefault(shape) switch
    {
        TazuRoleView.EBodyColliderType.LeftHand when ifHandheld => EPlacerHandleType.LeftHand,
        TazuRoleView.EBodyColliderType.RightHand when ifHandheld => EPlacerHandleType.RightHand,
        TazuRoleView.EBodyColliderType.Head when ifHead => EPlacerHandleType.Head,
        TazuRoleView.EBodyColliderType.Mouse when ifEatable && body.IsHoveringOnMouth(shape) => EPlacerHandleType.Eat,
        _ => EPlacerHandleType.Invalid,
    };

    /// <summary>A character that was wearing it puts it down beside its feet, on what it stands on.</summary>
    void RoleRelatedItemDropBesidesFootHandle(DKValue<TazuIndex, TazuHolderDecorator, TazuHolderDecorator, int, Vector3> takenOff)
    {
        if (takenOff.key != UnitIndex) return;
        var place = View.Position;
        Send(Events.START_MOVE_DRAGGER, UnitIndex);
        place = place with { X = place.X - DropNodeOffset.X, Y = takenOff.value4.Y - DropNodeOffset.Y };
        takenOff.value2.SetPlacerOnHolder(this, takenOff.value3, place, ifOrder: true, ifImmediately: false);
    }

    /// <summary>Makes a picture the measure of what can be touched, what must lie over a holder and what stands in front.</summary>
    protected virtual void AdjustPlacerNodes(Sprite sprite, PolygonShape collider)
    {
        var seen = sprite.Bounds;
        Vector2[] corners = [seen.Min, new(seen.Max.X, seen.Min.Y), seen.Max, new(seen.Min.X, seen.Max.Y)];
        collider.Offset = Vector2.Zero;
        collider.Paths = [[.. corners.Select(collider.Node.PointToLocal)]];
        foreach (var (point, corner) in FootOn(HoldId.Polygon).Zip(corners))
            point.Position = new Vector3(Vector2.Lerp(corner, seen.Center, GameConfig.PLYGON_NODE_OFFSET_RATIO), 0);
        TrsSortRoot.Position = new Vector3(seen.Center.X, seen.Min.Y, TrsSortRoot.Position.Z);
        SortNodeOffset = new Vector2(0, TrsSortRoot.LocalPosition.Y);
        DropNodeOffset = new Vector2(0, TrsDropRoot.LocalPosition.Y);
    }
}
