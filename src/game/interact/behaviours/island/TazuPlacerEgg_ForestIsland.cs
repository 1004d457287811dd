using System.Diagnostics;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Hatches an egg, once in a visit: an animal falls out of a cloud, and the egg goes home.</summary>
public sealed class TazuPlacerEgg_ForestIsland(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    const float BurstScale = 0.001f;

    /// <summary>The unit rows of the animals, each with its weight in the draw.</summary>
    public static readonly IReadOnlyDictionary<int, int> RateDict = new Dictionary<int, int> { [11021] = 4, [11022] = 1 };

    /// <summary>From the egg to where the animal appears.</summary>
    public static readonly Vector2 GenNewOffset = new(0, -0.1f);

    bool hasHatched;

    public static int AllRates { get; } = RateDict.Values.Sum();

    public override void InitBehaviour() => OnMine(Events.FORESTISLAND_EGG_HATCH, HatchEggHandle);

    void HatchEggHandle()
    {
        if (PlacerHolder != null || hasHatched) return;
        hasHatched = true;
        Puff(View.Position);
        View.LocalScale = new Vector3(BurstScale);

        var animal = Produce(DrawAnimal(), View.Position + new Vector3(GenNewOffset, 0));
        SendHome();
        if (animal == null) return;

        animal.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!.IsHandedOut = true;
        Send(Events.START_MOVE_DRAGGER, animal.UnitIndex);
        Send(Events.DRAGGER_MOVE_END, new(animal.UnitIndex, animal.GetDragEndValidatePos()));
        ReorderScene();
    }

    static int DrawAnimal()
    {
        var drawn = World.Current.Random.Next(AllRates);
        foreach (var (animal, rate) in RateDict)
        {
            if (drawn < rate) return animal;
            drawn -= rate;
        }
        throw new UnreachableException();
    }
}
