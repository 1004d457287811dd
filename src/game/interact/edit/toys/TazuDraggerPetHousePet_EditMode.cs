namespace QuorrinWorld.Interact;

/// <summary>A pet that lives in the furnished house. Each touch makes it call, which cuts the last call short.</summary>
public sealed class TazuDraggerPetHousePet_EditMode(ITazuUnit inner, int behaviourId)
    : TazuDraggerNormalInheritOrigin_EditMode(inner, behaviourId)
{
    protected override void PlayDraggingAudioHandle() { }

    protected override void PlayPickUpSound(int sound) => HoldSound(sound);

    public override void StateReset()
    {
        base.StateReset();
        EndLoopSound();
    }
}
