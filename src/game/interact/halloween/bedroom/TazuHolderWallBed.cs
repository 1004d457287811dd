using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>A bed in the wall that comes with the magic bed's coach, and somebody new sleeps in it. It goes when the cot is back.</summary>
[Reads("look", nameof(tazuHolderBehaviourItem.relatedIntVal))]
public sealed class TazuHolderWallBed(ITazuUnit inner, int behaviourId) : TazuHolderBed(inner, behaviourId)
{
    const int Shown = 1, Hidden = 2;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        View.Active = (State<TazuHolderWallBedDirty>().bedState is not 0 and var saved ? saved : Row.relatedIntVal) == Shown;
        On(Events.SHOWHINDDEN_BED, ComeOrGo);
        On(Events.TRIGGER_EVENT_UNLOCK_ROLE_UNLOCK_FINISHED, (found, arrivals) =>
        {
            if (found == Events.UNLOCK_HALLOWEEN_UP_ROLE.Id.Number) LetSleep(arrivals);
        });
    }

    /// <summary>At once: the sleeper is a surprise behind the picture, and would be seen beside it while lying down.</summary>
    void LetSleep(List<int> arrivals)
    {
        FoundCharacters.Welcome(this, HoldId.Point, View.Position, arrivals);
        foreach (var sleeper in HeldUnits) TazuInteractManager.Instance.ClearUnitTween(sleeper.UnitIndex, ifFinish: true);
    }

    void ComeOrGo(int bedState)
    {
        if (bedState == Hidden) WakeSleeper();
        View.Active = bedState != Hidden;
        State<TazuHolderWallBedDirty>().bedState = bedState;
        Save();
        if (bedState != Hidden) Send(Events.UNLOCK_HALLOWEEN_UP_ROLE);
    }

    /// <summary>Puts the sleeper out of the bed, which is about to be hidden with its contents.</summary>
    void WakeSleeper()
    {
        foreach (var sleeper in HeldUnits.ToArray())
            sleeper.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!.FallOff();
    }
}

/// <summary>1 while the bed is there, 2 while it is hidden; 0 when it was never changed.</summary>
public class TazuHolderWallBedDirty(int behaviourID) : RoleBedHolderDirty(behaviourID)
{
    public int bedState;
}
