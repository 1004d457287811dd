using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>A sofa, a bench: whoever is let go over it comes to sit on the line from "min" to "max", beside the others.</summary>
public class TazuHolderFloorBasedLongBench_EditMode(ITazuUnit inner, int behaviourId)
    : TazuHolderAreaDropper_EditMode_WallBased(inner, behaviourId)
{
    /// <summary>The place that each sitter needs. On a full sofa they sit closer.</summary>
    const float Lap = 1.5f;

    /// <summary>A character that is let go on another's lap comes to sit beside it.</summary>
    protected override Vector2 GetDropPoint(TazuPlacerDecoratorBase placer, Vector3 worldpos)
    {
        var wanted = base.GetDropPoint(placer, worldpos);
        if (!TazuHolderRoleNew.IsCharacter(placer.UnitIndex.InsId)) return wanted;
        var others = HeldCharacters.Where(role => role.UnitIndex != placer.UnitIndex);
        float[] taken = [.. others.Select(role => role.UnitView.TrsTazu.Position.X)];
        return taken.SelectMany(sitter => new[] { sitter - Lap, sitter + Lap }).Prepend(wanted.X)
            .Select(x => GetDropPoint_Internal(wanted with { X = x }, trsMin, trsMax))
            .OrderBy(point => MathF.Abs(point.X - wanted.X))
            .MaxBy(point => taken.Select(sitter => MathF.Abs(sitter - point.X)).Append(Lap).Min());
    }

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
            unit.GetTargetBehaviourDecorator<TazuPlacerRole>() != null ? unit.UnitView.TrsTazu.Position.Y : float.NegativeInfinity)];
}

public class FloorBasedLongEditModeHolderDirty(int behaviourID) : WallBasedAreaDropperEditModeHolderDirty(behaviourID);
