using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>A sofa, a bench: whoever is let go over it comes to sit on the line from "min" to "max", beside the others.</summary>
public class TazuHolderFloorBasedLongBench_EditMode(ITazuUnit inner, int behaviourId)
    : TazuHolderAreaDropper_EditMode_WallBased(inner, behaviourId)
{
    /// <summary>A character's seat comes to lie on the line, not its feet.</summary>
    protected override Vector2 GetDropTargetWorldPos(TazuPlacerDecoratorBase placer, Vector2 crossPoint) =>
        crossPoint + GetDropOffset(placer).AsVector2();

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        SetPlacerExtraHandle(placer);
    }

    protected virtual void SetPlacerExtraHandle(TazuPlacerDecoratorBase placer) =>
        Send(Events.TRY_SET_ROLE_AS_SEATED_STATE, placer.UnitIndex);

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        Send(Events.TRY_SET_ROLE_STAND_FROM_SEATED_STATE, placer.UnitIndex);
    }

    /// <summary>Characters sit in front of the cushions and toys, and small ones in front of tall ones, who would hide them.</summary>
    protected override List<ITazuUnit> GetOrderedPlacers() =>
        [.. base.GetOrderedPlacers().OrderBy(unit =>
            unit.GetTargetBehaviourDecorator<TazuPlacerRole>()?.RestingPlace.Y ?? float.NegativeInfinity)];
}

public class FloorBasedLongEditModeHolderDirty(int behaviourID) : WallBasedAreaDropperEditModeHolderDirty(behaviourID);
