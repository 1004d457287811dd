using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

public enum Eballoon
{
    DEFAULT = 0,
    FREE = 1,
    HOLD = 2,
}

/// <summary>Base of the balloons that know whether the seller holds them. It keeps and saves the state; a derived class shows it.</summary>
[Reads("state", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(Eballoon))]
public abstract class AbsChangeBalloon_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public Eballoon state { get; protected set; }

    public override void InitBehaviour()
    {
        InitState();
        OnMine(Events.TRY_TO_CHANGE_BALLOON, TriggerDoorStateHandle);
    }

    protected virtual void InitState() => Become(state = (Eballoon)(State<BalloonBaseDirty>().State ?? Row.relatedIntVal));

    protected virtual void TriggerDoorStateHandle(Eballoon wanted)
    {
        Become(wanted);
        State<BalloonBaseDirty>().State = (int)state;
        Save();
    }

    void Become(Eballoon wanted)
    {
        if (wanted == Eballoon.FREE) TryToFree();
        if (wanted == Eballoon.HOLD) TryToHold();
    }

    protected virtual void TryToFree() { }

    protected virtual void TryToHold() { }
}

/// <summary>A balloon with two looks: leaning in the seller's bunch, and upright.</summary>
[Needs(Held, Free)]
public sealed class ChangeBalloon_CB(ITazuUnit inner, int behaviourId) : AbsChangeBalloon_CB(inner, behaviourId)
{
    const string Held = "img", Free = "free";

    protected override void TryToFree() => Show(Eballoon.FREE);

    protected override void TryToHold() => Show(Eballoon.HOLD);

    void Show(Eballoon look)
    {
        state = look;
        (Find(Held).Active, Find(Free).Active) = (look == Eballoon.HOLD, look == Eballoon.FREE);
    }
}

/// <summary>A balloon's look, as an <see cref="Eballoon"/>.</summary>
public class BalloonBaseDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? State;
}

public class BalloonDirty(int behaviourID) : BalloonBaseDirty(behaviourID);
