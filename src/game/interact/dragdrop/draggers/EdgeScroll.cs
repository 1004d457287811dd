using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Lets the room glide by while a finger carries something at the edge of the screen: slowly at first, or a shelf that
/// stands there would be gone before it is reached.
/// </summary>
sealed class EdgeScroll
{
    const float SecondsToFullSpeed = 0.8f;

    /// <summary>Pixels that show that a finger wants to the edge, and not away from it with something that stood there.</summary>
    const float WayOutwards = 30;

    const int Band = TazuInteractManager.VIEWPORT_BORDER_THRESHOULD;

    static TazuInteractManager Game => TazuInteractManager.Instance;

    float farthestFromEdge;
    double? since;

    /// <summary>It moves the room, also under a finger that rests.</summary>
    public bool IsPulling => since != null;

    /// <summary>A finger has picked something up.</summary>
    public void Begin(float x) => (farthestFromEdge, since) = (FromEdge(x), null);

    /// <summary>Once a tick while the finger carries it.</summary>
    public void Pull(float x)
    {
        var fromEdge = FromEdge(x);
        farthestFromEdge = Math.Max(farthestFromEdge, fromEdge);
        if (fromEdge > farthestFromEdge - Math.Min(WayOutwards, farthestFromEdge / 2))
        {
            since = null;
            return;
        }

        since ??= World.Current.Clock.Real;
        var haste = Math.Min(1, (float)(World.Current.Clock.Real - since.Value) / SecondsToFullSpeed);
        var speed = (1 - fromEdge / Band) * TazuInteractManager.CAM_INBORDER_ACCELERATE + TazuInteractManager.CAM_INBORDER_MOVE_VELOCITY;
        var step = speed * haste * Game.DragMoveRatio;
        Game.MoveCamera(new(x < Game.CamBorderCheckRange.X ? step : -step, 0), TazuInteractManager.DRAG_OUTOFBORDER_RANGE);
    }

    /// <summary>Pixels to the nearer edge, as far as they count.</summary>
    static float FromEdge(float x) => Math.Min(Band, Band - Math.Max(Game.CamBorderCheckRange.X - x, x - Game.CamBorderCheckRange.Y));
}
