using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

/// <summary>
/// A thing for characters: released over one, the thing is eaten, taken in a hand or put on the head. Anywhere else it
/// lies down like any other.
/// </summary>
public class TazuPlacerRoleRelated : TazuPlacerDecoratorBase
{
    public TazuPlacerRoleRelated(ITazuUnit inner, int behaviourId) : base(inner, behaviourId) =>
        On(Events.ROLE_RELATED_PLACER_SET_AS_ROLE_FOOT, RoleRelatedItemDropBesidesFootHandle);

    // In the row, 0 allows a use and anything else forbids it.
    public bool ifHandheld => Row.ifHandheld == 0;

    public bool ifEatable => Row.ifEatable == 0;

    public bool ifHead => Row.ifHead == 0;

    /// <summary>Lets characters reach out for the thing when it comes near.</summary>
    protected override void DraggerMovingHandle()
    {
        if (ifHandheld) Send(Events.INFORM_ROLE_TO_CHECK_HANDHELD_APPROACHING, UnitIndex);
    }

    protected override void OnUnitDragEndHandle(Vector3 place)
    {
        base.OnUnitDragEndHandle(place);
        LetArmsSink();
    }

    /// <summary>A tool that flies home in mid-drag is never released.</summary>
    protected override void ResetStatePrepareRollbackHandle()
    {
        base.ResetStatePrepareRollbackHandle();
        LetArmsSink();
    }

    void LetArmsSink()
    {
        if (ifHandheld) Send(Events.UPDATE_ROLE_MOVE_WITH_INERTIA_STATE, new(UnitInScene, true));
    }

    protected override bool CheckInputCollider(List<DKValue<TazuIndex, RayHit>> hits, out Node? holdRoot) =>
        DefRoleRelatedCheckInputCollider(hits, out holdRoot);

    /// <summary>Offers the thing to the characters under it first, then to the holders.</summary>
    protected virtual bool DefRoleRelatedCheckInputCollider(List<DKValue<TazuIndex, RayHit>> hits, out Node? holdRoot)
    {
        holdRoot = null;
        if (IsWhereItWasTaken || !PutOnRoleCheck(hits, out var role, out var handleType))
            return PutInFirstHolder(hits, out holdRoot) != null;

        Send(Events.SET_PLACER_ON_ROLE, new RolePlaceData
        {
            roleInd = role.UnitIndex,
            unitInd = UnitIndex,
            handleType = handleType,
            ifEffect = true,
            ifDrop = true,
        });
        return true;
    }

    /// <summary>A seat on which a character sits can't be handed to another character.</summary>
    protected override bool PlaceValid() => !TazuInteractUtils.Instance.TraversePlacerNodes(UnitIndex.InsId, TazuHolderRoleNew.IsCharacter);

    /// <summary>Finds the frontmost character with a use for the thing. The mouth wins over the hands, a hand over the head.</summary>
    protected virtual bool PutOnRoleCheck(
        List<DKValue<TazuIndex, RayHit>> hits, [NotNullWhen(true)] out TazuHolderRoleNew? role, out EPlacerHandleType handleType)
    {
        (role, handleType) = (null, EPlacerHandleType.Invalid);
        if (!PlaceValid()) return false;
        foreach (var (index, _) in hits)
        {
            role = TazuInteractManager.Instance.AllUnitDict[index].GetTargetBehaviourDecorator<TazuHolderRoleNew>();
            if (role?.RoleUnitView?.MainBody is not { } body) continue;
            if (IsSnappedUpBy(body))
            {
                handleType = EPlacerHandleType.Eat;
                return true;
            }
            handleType = hits.Max(hit => UseOf(body, hit.value.Shape!));
            if (handleType == EPlacerHandleType.Invalid) continue;

            var isMannequin = role.HolderType is not (EHolderType.RoleHolder or EHolderType.HumanRole);
            return isMannequin || (body is { IfLying: false, IfHanging: false } && role.UnitInScene != null);
        }
        return false;
    }

    /// <summary>Hook: whether a character eats the thing whatever the finger is over, and even lying down.</summary>
    protected virtual bool IsSnappedUpBy(AbsRoleBody body) => false;

    /// <summary>What a character does with the thing when it is released over one of the body's touch shapes.</summary>
    protected virtual EPlacerHandleType UseOf(AbsRoleBody body, TouchShape shape) => body.ColliderTypeDict.GetValueOrDefault(shape) switch
    {
        EBodyColliderType.LeftHand when ifHandheld => EPlacerHandleType.LeftHand,
        EBodyColliderType.RightHand when ifHandheld => EPlacerHandleType.RightHand,
        EBodyColliderType.Head when ifHead => EPlacerHandleType.Head,
        EBodyColliderType.Mouse when ifEatable && body.IsHoveringOnMouth(shape) => EPlacerHandleType.Eat,
        _ => EPlacerHandleType.Invalid,
    };

    /// <summary>A character has taken the thing off, and puts it down at its feet on the holder under the character.</summary>
    void RoleRelatedItemDropBesidesFootHandle(
        TazuIndex item, TazuHolderDecorator role, TazuHolderDecorator ground, int holdId, Vector3 foot)
    {
        if (item != UnitIndex) return;
        var place = View.Position with { Y = foot.Y } - new Vector3(DropNodeOffset, 0) * Outermost.DefaultScale;
        Send(Events.START_MOVE_DRAGGER, UnitIndex);
        ground.SetPlacerOnHolder(this, holdId, place, ifOrder: true, ifImmediately: false);
        (TazuInteractManager.Instance.CurScene as AbsTazuScene)?.ReorderFromBegin();
    }

    /// <summary>Fits a touch shape, the check nodes and the sort node to a sprite's bounds.</summary>
    protected virtual void AdjustPlacerNodes(Sprite sprite, PolygonShape collider) => AdjustPlacerNodes(sprite.Bounds, collider);

    /// <summary>Fits a touch shape, the check nodes and the sort node to world bounds.</summary>
    protected void AdjustPlacerNodes(Box bounds, PolygonShape collider)
    {
        TazuInteractUtils.AdjustPolygonColliderToBounds(collider, bounds);
        Vector2[] corners = [bounds.Min, new(bounds.Max.X, bounds.Min.Y), bounds.Max, new(bounds.Min.X, bounds.Max.Y)];
        foreach (var (point, corner) in TriggerAreaDict[HoldId.Polygon].Zip(corners))
            point.Position = new Vector3(Vector2.Lerp(corner, bounds.Center, GameConfig.PLYGON_NODE_OFFSET_RATIO), 0);
        TrsSortRoot.Position = new Vector3(bounds.Center.X, bounds.Min.Y, TrsSortRoot.Position.Z);
        SortNodeOffset = new Vector2(0, TrsSortRoot.LocalPosition.Y);
        DropNodeOffset = new Vector2(0, TrsDropRoot.LocalPosition.Y);
    }
}
