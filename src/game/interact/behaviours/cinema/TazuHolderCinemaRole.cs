using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A stage: characters stay on their feet. One that is put on its single point sets the clip "bubble" going.</summary>
public sealed class TazuHolderCinemaRole(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    public const string IDLE_ANIM_NAME = "idle", BUBBLE_ANIM_NAME = "bubble";

    /// <summary>Found before anything is held, or it might be the animator of a held thing.</summary>
    Animator? animator;

    protected override void InitHolderNodes() => animator = View.GetBelow<Animator>();

    protected override void SetRoleExtraHandle(TazuPlacerDecoratorBase placer) => animator?.SetTrigger(BUBBLE_ANIM_NAME);

    protected override void RemovePlacerExtraHandle(TazuIndex index) => animator?.SetTrigger(IDLE_ANIM_NAME);
}

public class CinemaCPHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
