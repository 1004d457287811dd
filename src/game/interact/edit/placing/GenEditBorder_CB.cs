namespace QuorrinWorld.Interact;

/// <summary>
/// The outline around a piece of furniture while the room is edited: white at rest, yellow in the hand, and red while the piece has no
/// place.
/// </summary>
public sealed class GenEditBorder_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId), ITazuEdit
{
    /// <summary>The number of outlined pieces in each scene, by the scene's number.</summary>
    public static Dictionary<int, int> BorderCountDict { get; private set; } = [];

    public override void InitBehaviour() { }

    /// <summary>The looks of an outline.</summary>
    public static class EditBorderData
    {
        public enum EBorderState
        {
            Invalid = 0,
            Normal = 1,
            Pressing = 2,
            Uavaliable = 3,
            Hide = 4,
        }
    }
}
