namespace QuorrinWorld.Interact;

/// <summary>The basin in which pets are washed. Only another pet takes the place of one: a sponge that is let go over it falls.</summary>
public sealed class TazuHolderPetBasin(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    protected override bool Wants(TazuPlacerDecoratorBase placer) => IsPet(placer) || !HeldUnits.Any(IsPet);

    static bool IsPet(ITazuUnit unit) => unit.GetTargetBehaviourDecorator<PethousePetAttr_CB>() != null;
}

public class PetBasinHolderDirty(int behaviourID) : ReplacedOnceHolderDirty(behaviourID);
