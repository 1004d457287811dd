namespace QuorrinWorld.Interact;

/// <summary>A figure that wears things but is none itself: it gives them away and stays where it is.</summary>
public class TazuDraggerFakeRole(ITazuUnit inner, int behaviourId) : TazuDraggerRole(inner, behaviourId)
{
    public override void OnTouchStartUnit(TazuGesture gesture)
    {
        if (CanBeDragged && CheckDragActionTrigger(gesture)) HandOver(gesture);
    }
}

/// <summary>Only a head, for hats.</summary>
public sealed class TazuDraggerNoBodyEmptyHeadFakeRole(ITazuUnit inner, int behaviourId) : TazuDraggerFakeRole(inner, behaviourId);

/// <summary>Only a body, for clothes.</summary>
public sealed class TazuDraggerNoHeadEmptyBody(ITazuUnit inner, int behaviourId) : TazuDraggerFakeRole(inner, behaviourId);

/// <summary>Only a neck, for necklaces.</summary>
public sealed class TazuDraggerNeckOnlyFakeRole(ITazuUnit inner, int behaviourId) : TazuDraggerFakeRole(inner, behaviourId);
