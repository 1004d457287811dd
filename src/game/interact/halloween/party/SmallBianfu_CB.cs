using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A bat that comes out when its door opens, and stays up there until the door shuts.</summary>
/// <remarks>The drawing's first child is the bat.</remarks>
[Needs("left", "right")]
public sealed class SmallBianfu_CB(ITazuUnit inner, int behaviourId) : AbsDoorStateReceiver_CB(inner, behaviourId)
{
    const float SecondsOfFlight = 3;

    Node bat = null!;
    Vector3 home;
    Tween? flight;

    public override void InitBehaviour()
    {
        bat = View.Children[0];
        home = bat.LocalPosition;
        bat.Active = false;
        base.InitBehaviour();
    }

    protected override void TriggerState(ESwitchState state)
    {
        flight?.Kill();
        bat.Active = state != ESwitchState.Off;
        if (!bat.Active)
        {
            bat.LocalPosition = home;
            return;
        }
        var left = Find("left").Position;
        flight = bat.Move(left with { X = Chance.Between(left.X, Find("right").Position.X) }, SecondsOfFlight);
    }
}
