using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The pane of a claw machine. In play it keeps fingers off the toys, and tells every machine that stands on the same floor or board
/// where it was tapped. It can be a part of the machine.
/// </summary>
[Needs<TouchShape>(Pane)]
public sealed class EditToyVendingMachineCover_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId), ITazuEdit
{
    const string Pane = "pane";

    public override void InitBehaviour() => OnTap(OnClickHandle, on: Find(Pane));

    void OnClickHandle(TazuGesture gesture) =>
        Send(Events.TRIGGER_SAME_LAYER_TOY_VENDINGMACHINE, new(UnitIndex, HeldBy, gesture.ScreenPos));
}
