using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>The medicine box: its lid slides sideways under the finger and stays there. The box itself isn't carried.</summary>
[Needs(Lid)]
public sealed class TazuDraggerMedicaseCover(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    const string Lid = "cover";

    [Sound] const int Sliding = 1720;

    /// <summary>The lid's least and greatest local x.</summary>
    public static readonly Vector2 X_MOVE_RANGE = new(0, 2.88f);

    /// <summary>Where the finger last was, in the box's space.</summary>
    Vector3? localPos;

    public override void InitBehaviour()
    {
        if (State<MedicaseCoverDraggerDirty>().localpos is { } saved) RedirectPos(saved);
    }

    protected override void TouchStartHandle(TazuGesture gesture) => PlaySound(Sliding);

    protected override void DraggingHandle(TazuGesture gesture) => RedirectPos(new Vector3(View.PointToLocal(gesture.WorldPos), 0));

    protected override void DragEndHandle(TazuGesture gesture)
    {
        State<MedicaseCoverDraggerDirty>().localpos = localPos;
        Save();
    }

    /// <summary>Slides the lid as near as it goes to a point in the box's own space.</summary>
    public void RedirectPos(Vector3 point)
    {
        localPos = point;
        Find(Lid).LocalPosition = new Vector3(Math.Clamp(point.X, X_MOVE_RANGE.X, X_MOVE_RANGE.Y), 0, 0);
    }
}

/// <summary>Where the finger left a sliding lid.</summary>
public class MedicaseCoverDraggerDirty(int behaviourID) : AbsDraggerDirty(behaviourID)
{
    public Vector3? localpos;
}
