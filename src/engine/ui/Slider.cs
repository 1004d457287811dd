using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>Lets a finger choose a number: the child "handle" travels along the node's rectangle.</summary>
public class Slider : Pressable
{
    /// <summary>From the finger to the handle's middle, as a fraction of the length; 0 after a press beside the handle.</summary>
    float grip;

    /// <summary>Raised with the new value, after a move by a finger or by code.</summary>
    public event Action<float>? Changed;

    /// <summary>Runs from the bottom to the top instead of from left to right.</summary>
    public bool IsUpright { get; set; }

    public float Min { get; set; }

    public float Max { get; set; } = 1;

    public bool WholeNumbers { get; set; }

    public float Value
    {
        get;
        set
        {
            var before = field;
            field = Math.Clamp(WholeNumbers ? MathF.Round(value) : value, Min, Max);
            PlaceHandle();
            if (field != before) Changed?.Invoke(field);
        }
    }

    /// <summary>The index of the coordinate along which the handle travels.</summary>
    protected int Axis => IsUpright ? 1 : 0;

    /// <summary>The fraction of the length that the handle is stretched over; at 0 the handle keeps its own size.</summary>
    protected virtual float HandleShare => 0;

    protected override bool ShowsPressBySinking => false;

    RectTransform? Handle => Node?.Find("handle")?.Get<RectTransform>();

    /// <summary>The handle's middle, as a fraction of the length.</summary>
    float HandleMiddle => HandleShare / 2 + (1 - HandleShare) * (Max > Min ? (Value - Min) / (Max - Min) : 0);

    public override void Read(Settings settings)
    {
        var range = settings.Pair("range", new Vector2(Min, Max));
        (Min, Max) = (Math.Min(range.X, range.Y), Math.Max(range.X, range.Y));
        IsUpright = settings.Has("upright");
        WholeNumbers = settings.Has("whole");
        Value = settings.Number("value", Min);
    }

    public override bool OnPointer(PointerPhase phase, PointerEvent pointer)
    {
        base.OnPointer(phase, pointer);
        if (Interactable && phase is (PointerPhase.Down or PointerPhase.Drag)) Follow(phase, pointer);
        return true;
    }

    public override void Click(PointerEvent pointer) { }

    protected override void OnLive() => PlaceHandle();

    void PlaceHandle()
    {
        if (Handle is not { } handle) return;
        var (from, to) = (handle.AnchorMin, handle.AnchorMax);
        from[Axis] = HandleMiddle - HandleShare / 2;
        to[Axis] = HandleMiddle + HandleShare / 2;
        (handle.AnchorMin, handle.AnchorMax) = (from, to);
    }

    void Follow(PointerPhase phase, PointerEvent pointer)
    {
        if (HandleShare >= 1 || Node.GetAbove<Canvas>()?.Camera is not { } camera || Node.Get<RectTransform>() is not { } track) return;
        var point = camera.ScreenToWorld(pointer.ScreenPosition).AsVector2();
        var along = (Node.PointToLocal(point) - track.Rect.Min)[Axis] / track.Size[Axis];
        if (phase == PointerPhase.Down) grip = Handle?.Contains(point) == true ? HandleMiddle - along : 0;
        Value = float.Lerp(Min, Max, (along + grip - HandleShare / 2) / (1 - HandleShare));
    }

    protected internal override Component CopyFor(Node node)
    {
        var copy = (Slider)base.CopyFor(node);
        copy.Changed = null;
        return copy;
    }
}
