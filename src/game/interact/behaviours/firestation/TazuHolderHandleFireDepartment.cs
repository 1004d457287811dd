using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The firefighters' pole: a character stays at the height where it is let go, with its head below the ceiling, and holds on from the
/// nearer side. Two hang at the very same place only at the foot, where there is no room below.
/// </summary>
[Needs("l", "r", "top")]
public sealed class TazuHolderHandleFireDepartment(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    /// <summary>How far below another a friend hangs who was let go at the very same place.</summary>
    const float Apart = 0.6f;

    float Left => Find("l").Position.X;

    float Right => Find("r").Position.X;

    protected override bool Wants(TazuPlacerDecoratorBase placer) => IfPlacerIsRole(placer);

    /// <summary>Saves the point of the release, from which the same grip follows at the next visit.</summary>
    protected override Node? Place(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        worldpos.Y = MathF.Min(worldpos.Y, Find("top").Position.Y);
        var lowest = View.Position.Y + Apart;
        while (IsTaken(worldpos) && worldpos.Y > lowest) worldpos.Y -= Apart;
        if (Take(placer, holdTypeId) is not { } holdRoot) return null;
        ApplyHeldPose(placer);
        placer.UnitView.TrsTazu.Position = worldpos;
        SetPlacerDirtyHandle(placer, worldpos);

        Send(Events.TRIGGER_ROLE_UNIT_TO_HANGUP, new(placer.UnitIndex, IsLeft(worldpos), Math.Clamp(worldpos.X, Left, Right)));
        return holdRoot;
    }

    bool IsTaken(Vector3 place) => !ifLoadDirtyState && HeldUnits.Select(friend => friend.UnitView.TrsTazu.Position)
        .Any(taken => IsLeft(taken) == IsLeft(place) && MathF.Abs(taken.Y - place.Y) < Apart / 2);

    bool IsLeft(Vector3 place) => Math.Abs(Left - place.X) < Math.Abs(Right - place.X);

    protected override void RemovePlacerExtraHandle(TazuIndex index)
    {
        base.RemovePlacerExtraHandle(index);
        Send(Events.INFORM_ROLEUNIT_QUIT_HANGUP_STATE, index);
    }
}

public class HandleFireDepartmentHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
