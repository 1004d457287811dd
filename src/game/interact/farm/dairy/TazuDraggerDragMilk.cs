using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Carries the jug. With milk in it and its "dragray" over the dairy, it is poured in and goes home.</summary>
[Needs("dragray", "milk", "drop")]
public sealed class TazuDraggerDragMilk(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    Particles? particle => Find("drop").Get<Particles>();

    protected override Vector3 ProbePoint => Find("dragray").Position;

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (Find("milk").LocalScale.Y == 0) particle?.Stop();
        else if (IsOver(MakeMilkProduct_CB.instence)) Pour();
    }

    protected override void ExtraEndDragHandle(TazuGesture gesture) => particle?.Stop();

    void Pour()
    {
        var finger = LatestGestureFingerIndex;
        Send(Events.TRY_TO_EMPTY_MILK, new(TazuUnitCfg.id, false));
        Send(Events.CREAT_PRODUCT, new(TazuUnitCfg.id, false));
        SendHome();
        Send(Events.FORCE_TO_END_DRAG_TARGET_DRAGGER, new(UnitIndex, finger));
    }
}
