using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuPlacerRoleRelated_RoleWear;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

/// <remarks>A finger on a character may mean the character, or something that it carries.</remarks>
public partial class TazuHolderRoleNew
{
    /// <summary>What a finger has found in its hands or on it; the default value when it has found the character itself.</summary>
    public TazuIndex PossessionUnder(TazuGesture gesture)
    {
        if (CanRemoveHandheldByGesture(gesture, out var isLeft)) return (isLeft ? LefthandItem : RighthandItem)!.UnitIndex;
        return Body != null && CanRemoveWearByGesture(Body, gesture, out var wear) ? RoleWears[wear].UnitIndex : default;
    }

    /// <summary>Whether a finger has found something in a hand, and in which.</summary>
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

    /// <summary>Whether a finger has found something to pull off. Where clothes lie over each other, the outermost.</summary>
    public virtual bool CanRemoveWearByGesture(IBody body, TazuGesture gesture, out ERoleWearType wearType)
    {
        var point = TazuInteractUtils.ScreenPosToScenePos(gesture.ScreenPos);
        wearType = ERoleWearType.Invalid;
        var highest = CheckRemoveGestureThroughBody(body, gesture) ? RoleLayerOrder.IndexOf(ERoleSortLayer.MainBody) : -1;
        foreach (var (type, wear) in RoleWears)
        {
            if (wear.WearData?.RoleWearView is not { } worn || !worn.CanRemoveWearFromRoleByPos(body, point, out var layer)) continue;
            if (RoleLayerOrder.IndexOf(layer) is var height && height <= highest) continue;
            (wearType, highest) = (type, height);
        }
        return wearType != ERoleWearType.Invalid;
    }

    /// <summary>The finger has found the body: what is worn behind that is out of reach.</summary>
    protected virtual bool CheckRemoveGestureThroughBody(IBody body, TazuGesture gesture) =>
        gesture.FirstCollider is { } first && body.ColliderTypeDict.TryGetValue(first, out var part) && part == EBodyColliderType.WholeBody;

    /// <summary>How it carries a unit.</summary>
    public EPlacerHandleType CheckItemOnRoleHandleType(TazuIndex index) =>
        RolePlacerDict.GetValueOrDefault(index.InsId) is var place && place != EPlacerHandleType.Head ? place : EPlacerHandleType.Invalid;

    /// <summary>A finger that meets several parts of a character has touched the one that counts most.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> current, IReadOnlyList<DKValue<TazuIndex, RayHit>> triggers)
    {
        if (Body is not { } body || DraggerIns?.CanBeDragged != true) return false;
        TouchShape? touched = null;
        var highest = EBodyColliderType.Invalid;
        foreach (var hit in triggers)
        {
            if (hit.key != UnitIndex || hit.value.Shape is not { } shape || !body.ColliderTypeDict.TryGetValue(shape, out var part) || part <= highest) continue;
            (touched, highest) = (shape, part);
        }
        return touched != null && touched == current.value.Shape;
    }
}
