using System.Collections;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A shy ghost, which floats about near its cupboard while the door is in the state that the row names.</summary>
[Needs("leftdown", "rightup"), Needs<Armature>]
[Reads("shown", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(ESwitchState))]
public sealed class Small_Ghost_CB(ITazuUnit inner, int behaviourId) : AbsDoorStateReceiver_CB(inner, behaviourId)
{
    const float SecondsOfFlight = 1, SecondsBetweenFlights = 3;

    Armature ghost = null!;
    Routine? roaming;

    public override void InitBehaviour()
    {
        ghost = Find<Armature>();
        ghost.Node.Active = false;
        base.InitBehaviour();
    }

    protected override void TriggerState(ESwitchState state)
    {
        roaming?.Stop();
        ghost.Node.Active = (int)state == Row.relatedIntVals[0];
        if (ghost.Node.Active) roaming = Run(Roam());
    }

    IEnumerator Roam()
    {
        while (true)
        {
            var target = Chance.Between(Find("leftdown").Position, Find("rightup").Position);
            ghost.IsMirrored = target.X > ghost.Node.Position.X;
            ghost.Node.Move(target, SecondsOfFlight);
            for (var rest = new Countdown(SecondsBetweenFlights); !rest.IsOver;) yield return null;
        }
    }
}
