using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The firefighters' pole: a character stays at the height where it is let go, and holds on from the nearer side.</summary>
[Needs("l", "r")]
public sealed class TazuHolderHandleFireDepartment(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    protected override bool Wants(TazuPlacerDecoratorBase placer) => IfPlacerIsRole(placer);

    /// <summary>Saves the point of the release, from which the same grip follows at the next visit.</summary>
    protected override Node? Place(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        if (Take(placer, holdTypeId) is not { } holdRoot) return null;
        ApplyHeldPose(placer);
        placer.UnitView.TrsTazu.Position = worldpos;
        RememberAt(placer, worldpos);

        var (l, r) = (Find("l").Position.X, Find("r").Position.X);
        var isLeft = Math.Abs(l - worldpos.X) < Math.Abs(r - worldpos.X);
        Send(Events.TRIGGER_ROLE_UNIT_TO_HANGUP, new(placer.UnitIndex, isLeft, Math.Clamp(worldpos.X, l, r)));
        return holdRoot;
    }

    protected override void RemovePlacerExtraHandle(TazuIndex index)
    {
        base.RemovePlacerExtraHandle(index);
        Send(Events.INFORM_ROLEUNIT_QUIT_HANGUP_STATE, index);
    }
}

public class HandleFireDepartmentHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
