using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

/// <summary>Candied fruit on a stick. Near a mouth it is eaten, even by somebody who lies down; otherwise it goes into a hand.</summary>
public sealed class TazuPlacerTanghulu(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    const float MOUSE_THRESHOLD = 0.41f;

    protected override bool PutOnRoleCheck(
        List<DKValue<TazuIndex, RayHit>> hits, [NotNullWhen(true)] out TazuHolderRoleNew? role, out EPlacerHandleType handleType)
    {
        (role, handleType) = (null, EPlacerHandleType.Invalid);
        if (!PlaceValid()) return false;
        role = hits.Select(hit => TazuInteractManager.Instance.AllUnitDict[hit.key].GetTargetBehaviourDecorator<TazuHolderRoleNew>())
            .FirstOrDefault(each => each != null && IsNearMouthOf(each));
        if (role == null) return base.PutOnRoleCheck(hits, out role, out handleType);
        handleType = EPlacerHandleType.Eat;
        return true;
    }

    bool IsNearMouthOf(TazuHolderRoleNew role)
    {
        var mouth = role.RoleUnitView?.MainBody?.ColliderTypeDict.FirstOrDefault(part => part.Value == EBodyColliderType.Mouse).Key;
        return mouth != null && Vector2.Distance(mouth.Bounds.Center, View.Position.AsVector2()) < MOUSE_THRESHOLD;
    }
}
