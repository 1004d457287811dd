using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The dragger of an item that, while worn, can only be pulled off through its character's dragger.</summary>
public class PassiveWearDragger(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    public override EDraggerType DraggerType => EDraggerType.PassiveDragger;

    TazuPlacerDecoratorBase? DraggerPlacer => field ??= Sibling<TazuPlacerDecoratorBase>();

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        CanBeDragged && CanBeTaken(DraggerPlacer);

    /// <summary>False for what a character wears, and for all that a character who lies down has.</summary>
    internal static bool CanBeTaken(TazuPlacerDecoratorBase? item)
    {
        if (ActiveWearDrargger.CharacterWith(item) is not { } character) return true;
        var isWorn = character.CheckItemOnRoleHandleType(item!.UnitIndex) == EPlacerHandleType.Wear;
        return !isWorn && !ActiveWearDrargger.LiesDown(character);
    }
}
