using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A sparkler: in somebody's hand it throws a spark every three seconds.</summary>
[Needs("moshudan", "pos")]
public sealed class InHandFireworks(ITazuUnit inner, int behaviourId) : ComesAliveInHand(inner, behaviourId)
{
    Routine? sparkRoutine;

    protected override void Live(bool inHand)
    {
        sparkRoutine?.Stop();
        if (inHand) sparkRoutine = Run(ThrowSparks());
        Send(Events.TRIGGER_INHAND_PLAYEFF_AUDIO_EVENT, new(Listener, inHand));
    }

    IEnumerator ThrowSparks()
    {
        yield return null;
        while (true)
        {
            ThrowSpark();
            yield return Wait.Seconds(3);
        }
    }

    void ThrowSpark()
    {
        var spark = Find("moshudan").Clone(View);
        spark.Active = true;
        spark.Move(Find("pos").Position, 2).OnComplete(spark.Destroy);
        spark.SetParent(UnitInScene?.TazuScene);    // it flies on alone when the hand moves
    }
}
