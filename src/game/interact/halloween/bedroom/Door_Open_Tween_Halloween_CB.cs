using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>A painting that slides away at a tap, and comes and goes with the magic bed's coach.</summary>
/// <remarks>The row has two sounds, then 1 for a painting that hangs there at first, or 2.</remarks>
[ReadsEach("sounds", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuAudioItem), typeof(tazuAudioItem))]
public sealed class Door_Open_Tween_Halloween_CB(ITazuUnit inner, int behaviourId) : Door_Open_Tween_CB(inner, behaviourId)
{
    const int Shown = 1, Hidden = 2;

    protected override void InitState()
    {
        base.InitState();
        View.Active = (State<DotweenDoorHalloweenDirty>().isactive is not 0 and var saved ? saved : Row.relatedIntVals[2]) == Shown;
        On(Events.SHOWHINDDEN_BED, AniMove);
    }

    void AniMove(int isactive)
    {
        View.Active = isactive != Hidden;
        State<DotweenDoorHalloweenDirty>().isactive = isactive;
        Remember();
    }
}

/// <summary>A door's state; also 1 while the painting hangs there, 2 while it is hidden, 0 when it never changed.</summary>
public class DotweenDoorHalloweenDirty(int behaviourID) : SwitchTriggerCustomDirty(behaviourID)
{
    public int isactive;
}
