using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>A coconut cup: a character whose mouth is a little above the finger drinks from it, even when it is empty.</summary>
public sealed class TazuDraggerDrinkableWCShowhide(ITazuUnit inner, int behaviourId) : TazuDraggerWCShowhide(inner, behaviourId)
{
    /// <summary>From the finger to where a mouth is looked for, in pixels.</summary>
    public static readonly Vector2 ScreenOffset = new(0, 100);

    /// <summary>The head that has just drunk. It drinks again only after the cup has left its mouth.</summary>
    TazuRoleView.AbsRoleHead? drinker;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnMine(Events.TRIGGER_UNIT_BEEN_EATEN, _ => ContainerBeenDrunkHandle());
    }

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (View.LocalScale == Vector3.Zero) return;    // the cup is hidden while the character drinks
        var head = HoverProbe.MouthAt(cam.ScreenToWorld(gesture.ScreenPos + ScreenOffset), UnitInScene);
        if (head != null && head != drinker) Send(Events.START_DRINK, new(head.OrganBody, UnitIndex));
        drinker = head;
    }

    protected override void ExtraEndDragHandle(TazuGesture gesture) => drinker = null;

    void ContainerBeenDrunkHandle()
    {
        if (View.LocalScale == Vector3.Zero) Outermost.LoadDefUnitRotAndScaleData();    // it has shrunk into the mouth
        WaterState = EWaterState.Empty;
    }
}
