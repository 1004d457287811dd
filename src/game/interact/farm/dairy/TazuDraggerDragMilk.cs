using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Carries the jug. With milk in it and its "dragray" over the dairy, it is poured in and goes home.</summary>
[Needs("dragray", "milk", "drop")]
public sealed class TazuDraggerDragMilk(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    Particles? particle => Find("drop").Get<Particles>();

    protected override void DraggingHandle(TazuGesture gesture)
    {
        base.DraggingHandle(gesture);
        if (HoverProbe.IsDue && MakeMilkProduct_CB.instence is { } dairy) ExtarDraggingHandle(dairy);
    }

    protected override void DragEndHandle(TazuGesture gesture) => particle?.Stop();

    void ExtarDraggingHandle(MakeMilkProduct_CB dairy)
    {
        if (Find("milk").LocalScale.Y == 0) particle?.Stop();
        else if (HoverProbe.UnitAt(Find("dragray").Position, [dairy], _ => true) != null) Pour();
    }

    void Pour()
    {
        var finger = LatestGestureFingerIndex;
        Send(Events.TRY_TO_EMPTY_MILK, new(TazuUnitCfg.id, false));
        Send(Events.CREAT_PRODUCT, new(TazuUnitCfg.id, false));
        SendHome();
        Send(Events.FORCE_TO_END_DRAG_TARGET_DRAGGER, new(UnitIndex, finger));
    }
}
