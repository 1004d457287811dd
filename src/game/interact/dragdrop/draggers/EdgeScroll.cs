namespace QuorrinWorld.Interact;

/// <summary>
/// Scrolls the scene while a finger carries a unit into the band at the left or right edge of the screen, faster the
/// deeper the finger is in the band. A unit that is picked up inside a band scrolls only once it is carried outwards.
/// </summary>
sealed class EdgeScroll
{
    /// <summary>Pixels towards the edge that count as carrying outwards.</summary>
    const float WayOutwards = 30;

    const int Band = TazuInteractManager.VIEWPORT_BORDER_THRESHOULD;

    float farthestFromEdge;

    static TazuInteractManager Manager => TazuInteractManager.Instance;

    /// <summary>Call at the pick-up, with the finger's screen x.</summary>
    public void Begin(float x) => farthestFromEdge = FromEdge(x);

    /// <summary>Call in every drag step, with the finger's screen x.</summary>
    public void Step(float x)
    {
        var fromEdge = FromEdge(x);
        farthestFromEdge = Math.Max(farthestFromEdge, fromEdge);
        var isCarriedOutwards = farthestFromEdge - fromEdge >= Math.Min(WayOutwards, farthestFromEdge / 2);
        if (fromEdge >= Band || !isCarriedOutwards) return;

        var depth = 1 - fromEdge / Band;
        var speed = depth * TazuInteractManager.CAM_INBORDER_ACCELERATE + TazuInteractManager.CAM_INBORDER_MOVE_VELOCITY;
        var step = speed * Manager.DragMoveRatio;
        var isLeft = x < Manager.CamBorderCheckRange.X;
        Manager.MoveCamera(new(isLeft ? step : -step, 0), TazuInteractManager.DRAG_OUTOFBORDER_RANGE);
    }

    /// <summary>Pixels to the nearer edge of the screen.</summary>
    static float FromEdge(float x) => Band - Math.Max(Manager.CamBorderCheckRange.X - x, x - Manager.CamBorderCheckRange.Y);
}
