using System.Collections;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The incubator: it locks an egg in and glows, the egg cracks and hatches, and it opens again.</summary>
[Needs("redlight"), Needs<Sprite>("redlight")]
[Reads("door", nameof(tazuHolderBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public sealed class TazuHolderMakeEgg(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    const float SecondsOfStage = 1, SecondsOfPulse = 0.5f, SecondsToGoOut = 0.1f;

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        Run(MakeEgg(placer.UnitIndex));
    }

    IEnumerator MakeEgg(TazuIndex egg)
    {
        yield return null;
        ChangeCollider(false);
        var redlight = Find("redlight").Get<Sprite>()!;
        var fadetweener = redlight.FadeTo(1, SecondsOfPulse).Endless(Loop.Yoyo);

        yield return Wait.Seconds(SecondsOfStage);
        Send(Events.EGG_BREAK, new(egg, true));
        yield return Wait.Seconds(SecondsOfStage);
        Send(Events.EGG_CREAT, new(egg, true));
        Puff(View.Position);
        fadetweener.Kill();
        redlight.FadeTo(0, SecondsToGoOut);

        yield return null;
        ChangeCollider(true);
    }

    /// <summary>The egg hangs below the incubator, so it is locked and freed with it.</summary>
    void ChangeCollider(bool active)
    {
        SetTouchable(View, active);
        Send(Events.CHECK_COLLIDER, new(Row.relatedIntVal, active));
    }
}
