using System.Collections;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A shy ghost, which floats about near its cupboard while the door is in the state that the row names.</summary>
[Needs("leftdown", "rightup"), Needs<Armature>]
[Reads("shown", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(ESwitchState))]
public sealed class Small_Ghost_CB(ITazuUnit inner, int behaviourId) : AbsDoorStateReceiver_CB(inner, behaviourId)
{
    const float SecondsOfFlight = 1, SecondsOfRest = 2;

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
            var (from, to) = (ghost.Node.Position, Chance.Between(Find("leftdown").Position, Find("rightup").Position));
            ghost.IsMirrored = to.X > from.X;
            for (var flight = new Countdown(SecondsOfFlight); !flight.IsOver;)
            {
                yield return null;
                ghost.Node.Position = Vector3.Lerp(from, to, Ease.OutQuad.At(flight.Part));
            }
            for (var rest = new Countdown(SecondsOfRest); !rest.IsOver;) yield return null;
        }
    }
}
