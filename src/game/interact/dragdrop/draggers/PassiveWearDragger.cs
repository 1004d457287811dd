using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Something to wear that only its character gives away while it is worn.</summary>
public class PassiveWearDragger(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    TazuPlacerDecoratorBase? DraggerPlacer => field ??= Sibling<TazuPlacerDecoratorBase>();

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        CanBeDragged && (ActiveWearDrargger.CharacterWith(DraggerPlacer) is not { } character || !ActiveWearDrargger.LiesDown(character) && character.CheckItemOnRoleHandleType(UnitIndex) != EPlacerHandleType.Wear);
}
