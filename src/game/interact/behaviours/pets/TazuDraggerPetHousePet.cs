namespace QuorrinWorld.Interact;

/// <summary>A pet: each touch makes it call with one of its row's sounds, which cuts the last call short.</summary>
public class TazuDraggerPetHousePet(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    protected override void PlayDraggingAudioHandle() { }

    public override void OnTouchStartUnit(TazuGesture gesture)
    {
        base.OnTouchStartUnit(gesture);
        if (gesture.IsOn(UnitIndex) && Row.relatedIntVals is [_, ..] calls) HoldSound(Chance.OneOf(calls));
    }

    public override void StateReset()
    {
        base.StateReset();
        EndLoopSound();
    }
}
