using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The firefighters' pole: a character stays at the height where it is let go, and holds on from the nearer side.</summary>
[Needs("l", "r")]
public sealed class TazuHolderHandleFireDepartment(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    float Left => Find("l").Position.X;

    float Right => Find("r").Position.X;

    protected override bool Wants(TazuPlacerDecoratorBase placer) => IfPlacerIsRole(placer);

    /// <summary>Saves the point of the release, from which the same grip follows at the next visit.</summary>
    protected override Node? Place(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        if (Take(placer, holdTypeId) is not { } holdRoot) return null;
        ApplyHeldPose(placer);
        placer.UnitView.TrsTazu.Position = worldpos;
        RememberAt(placer, worldpos);

        Send(Events.TRIGGER_ROLE_UNIT_TO_HANGUP, new(placer.UnitIndex, IsLeft(worldpos), Math.Clamp(worldpos.X, Left, Right)));
        return holdRoot;
    }

    /// <summary>Nobody hangs before another's face. There is room above, below, and on the other side.</summary>
    internal override bool IsCrowdedFor(TazuPlacerDecoratorBase character)
    {
        var place = character.UnitView.TrsTazu.Position;
        return HeldCharacters.Select(friend => friend.UnitView.TrsTazu.Position)
            .Any(taken => IsLeft(taken) == IsLeft(place) && MathF.Abs(taken.Y - place.Y) < Sights.HeadWidth);
    }

    bool IsLeft(Vector3 place) => Math.Abs(Left - place.X) < Math.Abs(Right - place.X);

    protected override void RemovePlacerExtraHandle(TazuIndex index)
    {
        base.RemovePlacerExtraHandle(index);
        Send(Events.INFORM_ROLEUNIT_QUIT_HANGUP_STATE, index);
    }
}

public class HandleFireDepartmentHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
