using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A butterfly, drawn head up, that flutters on and turns by chance. Outside its two corners it heads back.</summary>
[Needs("obj", "obj/forward", "left", "right")]
public sealed class Butterfly_Move_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>The share of the way to "forward" that it flies in a tick.</summary>
    const float Pace = 0.1f;

    const float SecondsStraight = 0.5f, SecondsOfTurn = 1;

    Node obj = null!, leftdown = null!, rightup = null!;

    public override void InitBehaviour()
    {
        (obj, leftdown, rightup) = (Find("obj"), Find("left"), Find("right"));
        var forward = Find("obj/forward");
        EachTick(() => obj.Position += Pace * (forward.Position - obj.Position));
        Run(Turn());
    }

    IEnumerator Turn()
    {
        while (true)
        {
            HeadBack();
            for (var straight = new Countdown(SecondsStraight); !straight.IsOver;) yield return null;
            var (from, by) = (obj.LocalAngle % 360, World.Current.Random.Next(-180, 180));
            for (var turn = new Countdown(SecondsOfTurn); !turn.IsOver;)
            {
                yield return null;
                obj.LocalAngle = from + by * turn.Part;
            }
        }
    }

    void HeadBack()
    {
        var (place, least, most) = (obj.Position, leftdown.Position, rightup.Position);
        if (place.X < least.X) obj.LocalAngle = -90;
        if (place.X > most.X) obj.LocalAngle = 90;
        if (place.Y < least.Y) obj.LocalAngle = 0;
        if (place.Y > most.Y) obj.LocalAngle = 180;
    }
}
