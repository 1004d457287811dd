using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

public enum Eballoon
{
    DEFAULT = 0,
    FREE = 1,
    HOLD = 2,
}

/// <summary>Base of the balloons that know whether the seller holds them.</summary>
[Reads("state", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(Eballoon))]
public abstract class AbsChangeBalloon_CB(ITazuUnit inner, int behaviourId)
    : SavedSwitch<Eballoon>(inner, behaviourId, Events.TRY_TO_CHANGE_BALLOON)
{
    protected override ref int? Saved => ref State<BalloonBaseDirty>().State;

    protected override Action? WayTo(Eballoon wanted) => wanted switch
    {
        Eballoon.FREE => TryToFree,
        Eballoon.HOLD => TryToHold,
        _ => null,
    };

    protected virtual void TryToFree() { }

    protected virtual void TryToHold() { }
}

/// <summary>A balloon with two looks: leaning in the seller's bunch, and upright.</summary>
[Needs(Held, Free)]
public sealed class ChangeBalloon_CB(ITazuUnit inner, int behaviourId) : AbsChangeBalloon_CB(inner, behaviourId)
{
    const string Held = "img", Free = "free";

    protected override void TryToFree() => Show(isHeld: false);

    protected override void TryToHold() => Show(isHeld: true);

    void Show(bool isHeld) => (Find(Held).Active, Find(Free).Active) = (isHeld, !isHeld);
}

/// <summary>A balloon's look, as an <see cref="Eballoon"/>.</summary>
public class BalloonBaseDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? State;
}

public class BalloonDirty(int behaviourID) : BalloonBaseDirty(behaviourID);
