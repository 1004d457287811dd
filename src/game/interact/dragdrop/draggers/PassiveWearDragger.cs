using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The dragger of an item that, while worn, can only be pulled off through its character's dragger.</summary>
public class PassiveWearDragger(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    public override EDraggerType DraggerType => EDraggerType.PassiveDragger;

    TazuPlacerDecoratorBase? DraggerPlacer => field ??= Sibling<TazuPlacerDecoratorBase>();

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits)
    {
        if (ActiveWearDrargger.CharacterWith(DraggerPlacer) is not { } character) return CanBeDragged;
        var isWorn = character.CheckItemOnRoleHandleType(UnitIndex) == EPlacerHandleType.Wear;
        return CanBeDragged && !isWorn && !ActiveWearDrargger.LiesDown(character);
    }
}
