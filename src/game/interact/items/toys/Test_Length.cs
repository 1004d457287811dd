using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A height gauge: its bar slides up and down under the finger, and the gauge stays where it is. Nothing is saved.</summary>
[Needs(Bar)]
public sealed class Test_Length(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    const string Bar = "cover";

    /// <summary>The bar's lowest and highest local y.</summary>
    public static readonly Vector2 X_MOVE_RANGE = new(-2.1f, 0.4f);

    Node trsCover => field ??= Find(Bar);

    /// <summary>Empty, so that the gauge isn't picked up.</summary>
    protected override void TouchStartHandle(TazuGesture gesture) { }

    protected override void DraggingHandle(TazuGesture gesture) => RedirectPos(new Vector3(View.PointToLocal(gesture.WorldPos), 0));

    /// <summary>Slides the bar as near as it goes to a point in the gauge's own space.</summary>
    public void RedirectPos(Vector3 localPos) =>
        trsCover.LocalPosition = new Vector3(0, Math.Clamp(localPos.Y, X_MOVE_RANGE.X, X_MOVE_RANGE.Y), 0);
}
