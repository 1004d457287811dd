using System.Numerics;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuPlacerRoleRelated_RoleWear;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

/// <remarks>Decides whether a touch means the character or one of the things that it carries.</remarks>
public partial class TazuHolderRoleNew
{
    /// <summary>Where the eyes are.</summary>
    public Vector2? Face => (Body?.Head as RoleHead)?.EyeRoot?.Position.AsVector2();

    /// <summary>The held or worn thing under a finger; no unit when the finger is on the character itself.</summary>
    public TazuIndex PossessionUnder(TazuGesture gesture)
    {
        if (CanRemoveHandheldByGesture(gesture, out var isLeft)) return (isLeft ? LefthandItem : RighthandItem)!.UnitIndex;
        return Body != null && CanRemoveWearByGesture(Body, gesture, out var wear) ? RoleWears[wear].UnitIndex : default;
    }

    /// <summary>Whether a finger is on a thing in a hand, and in which hand.</summary>
    public virtual bool CanRemoveHandheldByGesture(TazuGesture gesture, out bool ifleft)
    {
        foreach (var hit in gesture.RaycastRes ?? [])
        {
            ifleft = hit.key == LefthandItem?.UnitIndex;
            if (ifleft || hit.key == RighthandItem?.UnitIndex) return true;
        }
        ifleft = true;
        return false;
    }

    /// <summary>Whether a finger is on a garment. Of several, the one drawn in front is chosen.</summary>
    public virtual bool CanRemoveWearByGesture(IBody body, TazuGesture gesture, out ERoleWearType wearType)
    {
        var point = TazuInteractUtils.ScreenPosToScenePos(gesture.ScreenPos);
        wearType = ERoleWearType.Invalid;
        var highest = CoverUnder(body, gesture);
        foreach (var (type, wear) in RoleWears)
        {
            if (wear.WearData?.RoleWearView is not { } worn || !worn.CanRemoveWearFromRoleByPos(body, point, out var layer)) continue;
            var height = RoleLayerOrder.IndexOf(layer);
            if (height > highest) (wearType, highest) = (type, height);
        }
        return wearType != ERoleWearType.Invalid;
    }

    /// <summary>Whether the finger is on the trunk, which hides the garments drawn behind it.</summary>
    protected virtual bool CheckRemoveGestureThroughBody(IBody body, TazuGesture gesture) =>
        TouchedPart(body, gesture) == EBodyColliderType.WholeBody;

    /// <summary>The layer up to which the trunk or the face under a finger hides all garments; -1 for none.</summary>
    int CoverUnder(IBody body, TazuGesture gesture)
    {
        if (CheckRemoveGestureThroughBody(body, gesture)) return RoleLayerOrder.IndexOf(ERoleSortLayer.MainBody);
        var isOnFace = TouchedPart(body, gesture)
            is not (EBodyColliderType.Invalid or EBodyColliderType.LeftHand or EBodyColliderType.RightHand);
        return isOnFace ? RoleLayerOrder.IndexOf(ERoleSortLayer.ClothesBack) : -1;    // a scarf lies under these shapes too
    }

    static EBodyColliderType TouchedPart(IBody body, TazuGesture gesture) =>
        gesture.FirstCollider is { } first ? body.ColliderTypeDict.GetValueOrDefault(first) : EBodyColliderType.Invalid;

    /// <summary>The hand that holds a unit, or Wear; Invalid for a unit on the head or not on this character.</summary>
    public EPlacerHandleType CheckItemOnRoleHandleType(TazuIndex index) =>
        RolePlacerDict.GetValueOrDefault(index.InsId) is var place && place != EPlacerHandleType.Head ? place : EPlacerHandleType.Invalid;

    /// <summary>Of several hits on one character, only the one on the highest-ranking body part selects it.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> current, IReadOnlyList<DKValue<TazuIndex, RayHit>> triggers)
    {
        if (Body is not { } body || DraggerIns?.CanBeDragged != true) return false;
        TouchShape? touched = null;
        var highest = EBodyColliderType.Invalid;
        foreach (var hit in triggers)
        {
            if (hit.key != UnitIndex || hit.value.Shape is not { } shape) continue;
            var part = body.ColliderTypeDict.GetValueOrDefault(shape);
            if (part > highest) (touched, highest) = (shape, part);
        }
        return touched != null && touched == current.value.Shape;
    }
}
