using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The firefighters' pole: a character stays at the height where it is let go, with its head below the ceiling, and holds on from the
/// nearer side, or from the other one if a friend hangs there already.
/// </summary>
[Needs("l", "r", "top")]
public sealed class TazuHolderHandleFireDepartment(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    float Left => Find("l").Position.X;

    float Right => Find("r").Position.X;

    protected override bool Wants(TazuPlacerDecoratorBase placer) => IfPlacerIsRole(placer);

    /// <summary>Saves the point of the release, from which the same grip follows at the next visit.</summary>
    protected override Node? Place(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        worldpos = BelowCeiling(worldpos);
        if (IsTaken(worldpos)) worldpos = AcrossFrom(worldpos);
        if (Take(placer, holdTypeId) is not { } holdRoot) return null;
        ApplyHeldPose(placer);
        placer.UnitView.TrsTazu.Position = worldpos;
        SetPlacerDirtyHandle(placer, worldpos);

        Send(Events.TRIGGER_ROLE_UNIT_TO_HANGUP, new(placer.UnitIndex, IsLeft(worldpos), Math.Clamp(worldpos.X, Left, Right)));
        return holdRoot;
    }

    /// <summary>Nobody hangs before another's face. There is room above and below.</summary>
    protected override bool IsCrowdedFor(TazuPlacerDecoratorBase friend)
    {
        var place = BelowCeiling(friend.UnitView.TrsTazu.Position);
        return IsTaken(place) && IsTaken(AcrossFrom(place));
    }

    bool IsTaken(Vector3 place) => HeldCharacters.Select(friend => friend.UnitView.TrsTazu.Position)
        .Any(taken => IsLeft(taken) == IsLeft(place) && MathF.Abs(taken.Y - place.Y) < FriendSize.HeadHeight);

    Vector3 BelowCeiling(Vector3 place) => place with { Y = MathF.Min(place.Y, Find("top").Position.Y) };

    Vector3 AcrossFrom(Vector3 place) => place with { X = Left + Right - place.X };

    bool IsLeft(Vector3 place) => Math.Abs(Left - place.X) < Math.Abs(Right - place.X);

    protected override void RemovePlacerExtraHandle(TazuIndex index)
    {
        base.RemovePlacerExtraHandle(index);
        Send(Events.INFORM_ROLEUNIT_QUIT_HANGUP_STATE, index);
    }
}

public class HandleFireDepartmentHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
