namespace QuorrinWorld.Interact;

/// <summary>A spot on which one character poses for a photo, standing.</summary>
public sealed class TazuHolderLawnRolePhotographArea(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    protected override void SetRoleExtraPos(TazuIndex index) { }

    protected override void SetRoleExitExtraPos(TazuIndex index) { }
}
