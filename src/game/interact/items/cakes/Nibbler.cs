using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Somebody who is fed like a bin. He eats the cake out of its tin and the candyfloss off its stick, and burps.</summary>
[Reads("burp", nameof(tazuHolderBehaviourItem.relatedIntVal), typeof(tazuAudioItem))]
public sealed class Nibbler(ITazuUnit inner, int behaviourId) : TazuHolderDustbin(inner, behaviourId)
{
    const string Gape = "gape";

    protected override void ThrownIn() => animator?.SetTrigger(Gape);

    protected override void Swallowed()
    {
        base.Swallowed();
        PlaySound(Row.relatedIntVal);
        foreach (var meal in HeldUnits)
        {
            meal.GetTargetBehaviourDecorator<Stick>()?.EatBare();
            if (meal.GetTargetBehaviourDecorator<CakeContainer>() is { liquidState: ECakeState.Cooked })
                Send(Events.TRY_TO_EMPTY_CAKE_CONTIANER, new(meal.UnitIndex, ECakeState.Cooked));
        }
    }
}
