using System.Numerics;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

/// <summary>Candied fruit on a stick. Near a mouth it is eaten, even by somebody who lies down; otherwise it goes into a hand.</summary>
public sealed class TazuPlacerTanghulu(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    const float MOUSE_THRESHOLD = 0.41f;

    protected override bool IsSnappedUpBy(AbsRoleBody body) =>
        body.ColliderTypeDict.FirstOrDefault(part => part.Value == EBodyColliderType.Mouse).Key is { } mouth
        && Vector2.Distance(mouth.Node.Position.AsVector2(), View.Position.AsVector2()) < MOUSE_THRESHOLD;
}
