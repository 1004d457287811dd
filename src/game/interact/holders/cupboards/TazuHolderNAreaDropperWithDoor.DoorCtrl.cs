using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public partial class TazuHolderNAreaDropperWithDoor
{
    /// <summary>The door of one area.</summary>
    public class DoorCtrl(int index, TouchShape on, TouchShape off, TazuHolderNAreaDropperWithDoor holder) : LeafDoor(on, off)
    {
        /// <summary>The index of the door's area.</summary>
        public int Index { get; } = index;

        public TazuHolderNAreaDropperWithDoor Instance { get; } = holder;

        public Sprite[] AllSps { get; } =
            [.. on.Node.GetAllBelow<Sprite>(inactiveToo: true), .. off.Node.GetAllBelow<Sprite>(inactiveToo: true)];

        protected override void ChangeState(bool state)
        {
            base.ChangeState(state);
            Send(Events.NAREADROPPER_WITH_DOOR_STATE_CHANGED, new(Instance.Listener, state));
            foreach (var unit in Instance.HeldUnits.Where(unit => Instance.AreaOf(unit) == Index)) unit.UnitView.TrsTazu.Active = state;
        }

        /// <summary>Numbers the leaves' sprites, and returns the last order given.</summary>
        public int Reorder(int baseorder)
        {
            var order = baseorder + 1;
            foreach (var sprite in AllSps) sprite.Order = ++order;
            return order;
        }
    }
}
