using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The curtain of a bed or a shower: the node "on" of the drawing is the open one, "off" the drawn one.</summary>
sealed class Curtain(Node view, Action<bool>? hasMoved = null) : LeafDoor(ShapeOf(view, Open), ShapeOf(view, Drawn), hasMoved)
{
    public const string Open = "on", Drawn = "off";

    [Sound] const int Opens = 6419, Closes = 6420;

    static TouchShape ShapeOf(Node view, string look) => view.Find(look)!.Get<TouchShape>()!;

    /// <summary>A child pulls it to the other side.</summary>
    public void Pull()
    {
        DoorState = !DoorState;
        Extensions.PlaySound(DoorState ? Opens : Closes);
    }
}
