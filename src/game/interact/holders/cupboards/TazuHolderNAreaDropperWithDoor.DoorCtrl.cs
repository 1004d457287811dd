using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public partial class TazuHolderNAreaDropperWithDoor
{
    /// <summary>The door of one area, with an open and a shut leaf.</summary>
    public class DoorCtrl(int index, TouchShape on, TouchShape off, TazuHolderNAreaDropperWithDoor holder) : IDisposable
    {
        bool? doorState;

        /// <summary>The index of the door's area.</summary>
        public int Index { get; } = index;

        public TazuHolderNAreaDropperWithDoor Instance { get; } = holder;

        public TouchShape ColOn { get; } = on;

        public TouchShape ColOff { get; } = off;

        public Sprite[] AllSps { get; } =
            [.. on.Node.GetAllBelow<Sprite>(inactiveToo: true), .. off.Node.GetAllBelow<Sprite>(inactiveToo: true)];

        /// <summary>Whether the door is open.</summary>
        public bool DoorState
        {
            get => doorState ?? false;
            set
            {
                if (value != doorState) ChangeState(value);
            }
        }

        protected virtual void ChangeState(bool state)
        {
            doorState = state;
            (ColOn.Node.Active, ColOff.Node.Active) = (state, !state);
            Send(Events.NAREADROPPER_WITH_DOOR_STATE_CHANGED, new(Instance.Listener, state));
            foreach (var unit in Instance.HeldUnits.Where(unit => Instance.AreaOf(unit) == Index)) unit.UnitView.TrsTazu.Active = state;
        }

        /// <summary>Whether a touch shape is one of this door's leaves.</summary>
        public bool CheckInputValid(TouchShape? collider) => collider == ColOn || collider == ColOff;

        /// <summary>Numbers the leaves' sprites, and returns the last order given.</summary>
        public int Reorder(int baseorder)
        {
            var order = baseorder + 1;
            foreach (var sprite in AllSps) sprite.Order = ++order;
            return order;
        }

        public virtual void Dispose() { }
    }
}
