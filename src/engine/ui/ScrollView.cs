using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>How a scrolled content behaves at its ends.</summary>
public enum ScrollMovement
{
    /// <summary>The content can be pushed out of sight.</summary>
    Free,

    /// <summary>The content gives way a little and springs back.</summary>
    Elastic,

    /// <summary>The content follows the finger anywhere, and springs back when it is let go.</summary>
    Loose,

    Clamped,
}

/// <summary>Lets a finger scroll a content that is larger than the view.</summary>
public class ScrollView : Component, IPointerListener, IConfigurable
{
    const float SpringBackTime = 0.1f;
    const float GlideLeftAfterASecond = 0.135f;
    const float AtRest = 1;    // pixels a second, too slow to be seen
    const float Stretch = 0.55f;

    RectTransform? content, viewport;
    string? contentPath;    // null once the content has been found or replaced
    Vector2 contentAtGrab, fingerAtGrab, lastFinger, previous;
    int? finger;

    /// <summary>Raised with the new normalised position when the content has moved.</summary>
    public event Action<Vector2>? Changed;

    /// <summary>The scrolled rectangle, a child of the viewport. May be replaced at any time, also during a drag.</summary>
    public RectTransform? Content
    {
        get
        {
            if (contentPath != null && Node.Find(contentPath)?.Get<RectTransform>() is { } found) Content = found;
            return content;
        }
        set
        {
            contentPath = null;
            if (content == value) return;
            content = value;
            Velocity = Vector2.Zero;
            previous = contentAtGrab = content?.AnchoredPosition ?? Vector2.Zero;
            fingerAtGrab = lastFinger;
        }
    }

    /// <summary>The rectangle through which the content is seen: the child "Viewport", or the view's own.</summary>
    public RectTransform? Viewport
    {
        get => viewport ??= Node.Find("Viewport")?.Get<RectTransform>() ?? Node.Get<RectTransform>();
        set => viewport = value;
    }

    /// <summary>The edges of the view that other elements cover. The ends of the content come to rest beside them.</summary>
    public Edges Margin { get; set; }

    public bool Horizontal { get; set; } = true;
    public bool Vertical { get; set; } = true;

    public ScrollMovement Movement { get; set; } = ScrollMovement.Elastic;

    /// <summary>The content glides on when the finger lets go.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>Pixels of the canvas a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>The finger that moves the content: of several, the one whose drag began last. Null while there is none.</summary>
    public int? DraggingFinger => finger;

    /// <summary>Whether the content is larger than the view, or may be pushed out of it.</summary>
    public bool CanScroll
    {
        get
        {
            if (Content is not { } seen || Viewport == null) return false;
            var hidden = OnFreeAxes(Shown(seen).Size - View.Size);
            return Movement is ScrollMovement.Free or ScrollMovement.Loose || Math.Max(hidden.X, hidden.Y) > AtRest;
        }
    }

    /// <summary>0,0 shows the content's lower left corner, 1,1 the upper right one.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            if (Content is not { } seen || Viewport == null) return Vector2.Zero;
            var (view, shown) = (View, Shown(seen));
            var hidden = shown.Size - view.Size;
            return new Vector2(
                hidden.X <= 0 ? 0 : (view.Min.X - shown.Min.X) / hidden.X,
                hidden.Y <= 0 ? 0 : (view.Min.Y - shown.Min.Y) / hidden.Y);
        }
        set
        {
            if (Content is not { } moved || Viewport == null) return;
            var (view, shown) = (View, Shown(moved));
            moved.AnchoredPosition += OnFreeAxes(view.Min - value * (shown.Size - view.Size) - shown.Min);
            Velocity = Vector2.Zero;
        }
    }

    // Drags, also those that another listener forwards

    public void BeginDrag(PointerEvent pointer)
    {
        if (Content is not { } moved) return;
        finger = pointer.FingerIndex;
        fingerAtGrab = lastFinger = OnView(pointer.ScreenPosition - pointer.Delta);
        contentAtGrab = moved.AnchoredPosition;
        Velocity = Vector2.Zero;
    }

    public void Drag(PointerEvent pointer)
    {
        if (Content is not { } moved || Viewport == null || finger != pointer.FingerIndex) return;
        lastFinger = OnView(pointer.ScreenPosition);
        var place = contentAtGrab + OnFreeAxes(lastFinger - fingerAtGrab);
        if (Movement is ScrollMovement.Elastic or ScrollMovement.Clamped)
        {
            var excess = Excess(moved, place - moved.AnchoredPosition);
            place += excess;
            if (Movement == ScrollMovement.Elastic) place -= Yielding(excess, Viewport.Size);
        }
        moved.AnchoredPosition = place;
    }

    public void EndDrag(PointerEvent pointer)
    {
        if (finger == pointer.FingerIndex) finger = null;
    }

    public virtual bool OnPointer(PointerPhase phase, PointerEvent pointer)
    {
        switch (phase)
        {
            case PointerPhase.Down: Velocity = Vector2.Zero; return false;
            case PointerPhase.BeginDrag when !CanScroll: return false;    // so a tap that slips a little is still a tap
            case PointerPhase.BeginDrag: BeginDrag(pointer); return true;
            case PointerPhase.Drag: Drag(pointer); return true;
            case PointerPhase.EndDrag: EndDrag(pointer); return true;
            default: return false;
        }
    }

    public void Read(Settings settings)
    {
        contentPath = settings.Text("content", "Viewport/Content");
        Movement = settings.Choice("ends", Movement);
        Margin = Edges.From(settings);
        if (settings.Has("across")) Vertical = false;
        if (settings.Has("down")) Horizontal = false;
    }

    /// <summary>The viewport less the margins.</summary>
    Box View => new(Viewport!.Rect.Min + new Vector2(Margin.Left, Margin.Bottom),
        Viewport.Rect.Max - new Vector2(Margin.Right, Margin.Top));

    Vector2 OnView(Vector2 screenPosition)
    {
        if (Node.GetAbove<Canvas>()?.Camera is not { } eye || Viewport == null) return screenPosition;
        var inWorld = eye.ScreenToWorld(screenPosition);
        return Viewport.Node.PointToLocal(inWorld.AsVector2());
    }

    /// <summary>The damped offset of a content that is pulled past its end.</summary>
    static Vector2 Yielding(Vector2 excess, Vector2 view)
    {
        var over = Vector2.Abs(excess);
        var gone = (Vector2.One - Vector2.One / (over * Stretch / Vector2.Max(view, Vector2.One) + Vector2.One)) * view;
        return new Vector2(MathF.CopySign(gone.X, excess.X), MathF.CopySign(gone.Y, excess.Y));
    }

    // Inertia and springing back

    protected override void OnLive() => World.LateTick.Add(Glide);

    protected override void OnRest()
    {
        World.LateTick.Remove(Glide);
        finger = null;
        Velocity = Vector2.Zero;
    }

    void Glide()
    {
        if (Content is not { } moved || Viewport == null) return;
        if (finger == null) GlideOn(moved);
        else if (Inertia) Velocity = Vector2.Lerp(Velocity, (moved.AnchoredPosition - previous) / Clock.TickLength, 10 * Clock.TickLength);

        if (moved.AnchoredPosition == previous) return;
        previous = moved.AnchoredPosition;
        Changed?.Invoke(NormalizedPosition);
    }

    void GlideOn(RectTransform moved)
    {
        var excess = Movement == ScrollMovement.Free ? Vector2.Zero : Excess(moved, Vector2.Zero);
        if (excess == Vector2.Zero && Velocity == Vector2.Zero) return;
        var (place, velocity) = (moved.AnchoredPosition, Velocity);
        for (var axis = 0; axis < 2; axis++)
        {
            var speed = velocity[axis];
            if (Movement != ScrollMovement.Clamped && excess[axis] != 0)
            {
                var end = place[axis] + excess[axis];
                place[axis] = Smooth.Damp(place[axis], end, ref speed, SpringBackTime, Clock.TickLength);
                if (Math.Abs(speed) < AtRest) (place[axis], speed) = (end, 0);
            }
            else
            {
                speed = Inertia ? speed * MathF.Pow(GlideLeftAfterASecond, Clock.TickLength) : 0;
                if (Math.Abs(speed) < AtRest) speed = 0;
                place[axis] += speed * Clock.TickLength;
            }
            velocity[axis] = speed;
        }
        if (Movement == ScrollMovement.Clamped) place += Excess(moved, place - moved.AnchoredPosition);
        moved.AnchoredPosition = place;
        Velocity = velocity;
    }

    /// <summary>The correction that would bring the content back within its ends after a given move.</summary>
    Vector2 Excess(RectTransform moved, Vector2 way)
    {
        var (view, shown) = (View, Shown(moved));
        var (min, max) = (shown.Min + way, shown.Max + way);
        return OnFreeAxes(new Vector2(
            min.X > view.Min.X ? view.Min.X - min.X : max.X < view.Max.X ? view.Max.X - max.X : 0,
            min.Y > view.Min.Y ? view.Min.Y - min.Y : max.Y < view.Max.Y ? view.Max.Y - max.Y : 0));
    }

    /// <summary>
    /// The content's box in the viewport. A smaller content is padded to the view's size, and so rests at its pivot's side.
    /// </summary>
    Box Shown(RectTransform seen)
    {
        var scale = seen.Node.LocalScale.AsVector2();
        var place = seen.Node.LocalPosition.AsVector2();
        var lacking = Vector2.Max(Vector2.Zero, View.Size - seen.Size * scale);
        var min = place + seen.Rect.Min * scale - lacking * seen.Pivot;
        var max = place + seen.Rect.Max * scale + lacking * (Vector2.One - seen.Pivot);
        return new Box(min, max);
    }

    protected internal override Component CopyFor(Node node)
    {
        var copy = (ScrollView)base.CopyFor(node);
        (copy.Changed, copy.viewport, copy.finger) = (null, null, null);
        return copy;
    }

    protected internal override void Relink(IReadOnlyDictionary<Node, Node> twins)
    {
        if (content != null && twins.TryGetValue(content.Node, out var twin)) content = twin.Get<RectTransform>();
    }

    Vector2 OnFreeAxes(Vector2 way) => new(Horizontal ? way.X : 0, Vertical ? way.Y : 0);
}
