namespace QuorrinWorld.Interact;

/// <summary>A shop dummy: a touch pulls off what it wears, and the dummy itself stays where it is.</summary>
public class TazuDraggerFakeRole(ITazuUnit inner, int behaviourId) : TazuDraggerRole(inner, behaviourId)
{
    public override EDraggerType DraggerType => EDraggerType.FakeRoleDragger;

    public override void OnTouchStartUnit(TazuGesture gesture)
    {
        if (!CheckDragActionTrigger(gesture)) return;
        LatestGestureFingerIndex = gesture.FingerIndex;
        if (CanBeDragged && RoleHolder is { } holder && Body is { } body && holder.CanRemoveWearByGesture(body, gesture, out var wear))
            PullOff(holder.RoleWears[wear].UnitIndex, gesture);
    }
}

/// <summary>A dummy that is only a head, for hats.</summary>
public sealed class TazuDraggerNoBodyEmptyHeadFakeRole(ITazuUnit inner, int behaviourId) : TazuDraggerFakeRole(inner, behaviourId)
{
    public override EDraggerType DraggerType => EDraggerType.EmptyHeadNoBodyFakeRole;
}

/// <summary>A dummy that is only a body, for clothes.</summary>
public sealed class TazuDraggerNoHeadEmptyBody(ITazuUnit inner, int behaviourId) : TazuDraggerFakeRole(inner, behaviourId)
{
    public override EDraggerType DraggerType => EDraggerType.EmptyBodyNoHeadFakeRole;
}

/// <summary>A dummy that is only a neck, for necklaces.</summary>
public sealed class TazuDraggerNeckOnlyFakeRole(ITazuUnit inner, int behaviourId) : TazuDraggerFakeRole(inner, behaviourId)
{
    public override EDraggerType DraggerType => EDraggerType.NeckOnlyFakeRoleDragger;
}
