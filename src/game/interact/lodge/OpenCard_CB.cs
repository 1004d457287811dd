using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A large card with two faces: a tap turns it over.</summary>
[Needs("0", "1")]
public sealed class OpenCard_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float Facing = 0, EdgeOn = 90, SecondsOfQuarterTurn = 0.5f;

    /// <summary>The face that shows, and the one behind it.</summary>
    Node one = null!, two = null!;

    bool canclick = true;

    public override void InitBehaviour()
    {
        (one, two) = (Find("0"), Find("1"));
        TurnTo(one, Facing);
        TurnTo(two, EdgeOn);
        OnTap(OnClickHandle);
    }

    void OnClickHandle()
    {
        if (!canclick) return;
        canclick = false;
        Run(TurnOver());
        Send(Events.TRIGGER_OPEN_CARD_AUDIO_EVENT, Listener);
    }

    IEnumerator TurnOver()
    {
        yield return Turn(one, Facing, EdgeOn);
        yield return Turn(two, EdgeOn, Facing);
        (one, two) = (two, one);
        canclick = true;
    }

    static Tween Turn(Node face, float from, float to) =>
        Tween.Value(face, from, to, SecondsOfQuarterTurn, angle => TurnTo(face, angle)).SetEase(Ease.Linear);

    /// <summary>What turns about its upright middle looks narrower, by the cosine of the angle.</summary>
    static void TurnTo(Node face, float angle) =>
        face.LocalScale = new Vector3(MathF.Max(0, MathF.Cos(float.DegreesToRadians(angle))), 1, 1);
}
