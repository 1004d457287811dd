using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>The nook behind the hidden door: whoever the books have called stands there when the door lifts.</summary>
public sealed class TazuHolderHalloweenGril(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    /// <summary>Where they appear, from this holder.</summary>
    static readonly Vector3 creatpos = new(-1.19f, 1.667f, 0);

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        On(Events.TRIGGER_EVENT_UNLOCK_ROLE_UNLOCK_FINISHED, (found, arrivals) =>
        {
            if (found != Events.UNLOCK_HALLOWEEN_DOWN_ROLE.Id.Number) return;
            FoundCharacters.Welcome(this, HoldId.Polygon, View.Position + creatpos, arrivals);
        });
    }
}
