using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>
/// Keeps a node's own pose apart from the offsets that clips add. Other code may move, turn or scale the node at any time: that sets
/// the own pose, and the clips are applied on top of it.
/// </summary>
sealed class AnimatedNode
{
    struct Held(float own)
    {
        float own = own, shown = own;

        /// <summary>The value to show: the node's own value, recovered from what is shown now, with the clips' offset applied.</summary>
        public float Show(float seen, float factor, float shift)
        {
            if (seen != shown) own = seen;
            return shown = own * factor + shift;
        }

        /// <summary>The node's own value, recovered from what is shown now.</summary>
        public readonly float Own(float seen) => seen == shown ? own : seen;
    }

    readonly Node node;
    readonly float unitsPerPixel;
    Held x, y, angle, width, height, alpha;
    bool fades;
    Slot? slot;
    InFront? inFront;
    bool? ownActive;

    // Offsets collected from the clips in this tick
    Vector2 shift;
    float turn;
    Vector2 scale = Vector2.One;
    float fade = 1;
    string? look, show, front;
    bool isAsked;

    AnimatedNode(Node node)
    {
        this.node = node;
        unitsPerPixel = node.Get<RectTransform>() == null ? Picture.UnitsPerPixel : 1;
        var (place, size) = (node.LocalPosition, node.LocalScale);
        (x, y, angle) = (new(place.X), new(place.Y), new(node.LocalAngle));
        (width, height) = (new(size.X), new(size.Y));
    }

    public static AnimatedNode Of(Node node) => node.AnimatedNode ??= new AnimatedNode(node);

    /// <summary>While true, clips don't move this node.</summary>
    public bool IsSpared { get; set; }

    public Slot Slot => slot ??= new Slot(node);

    public float OwnAngle => angle.Own(node.LocalAngle);

    public void Add(Channel channel, float value)
    {
        isAsked = true;
        switch (channel)
        {
            case Channel.X: shift.X += value * unitsPerPixel; break;
            case Channel.Y: shift.Y -= value * unitsPerPixel; break;
            case Channel.Turn: turn -= value; break;
            case Channel.Scale: scale *= value; break;
            case Channel.Wide: scale.X *= value; break;
            case Channel.Tall: scale.Y *= value; break;
            case Channel.Alpha: Fade(value); break;
        }
    }

    void Fade(float part)
    {
        if (!fades) alpha = new Held(Alpha);
        fades = true;
        fade *= part;
    }

    public void Add(Channel channel, string? word)
    {
        isAsked = true;
        switch (channel)
        {
            case Channel.Look: look = word ?? look; break;
            case Channel.Show: show = word ?? show; break;
            case Channel.Front: front = word ?? front; break;
        }
    }

    /// <summary>Applies the offsets collected since the last call.</summary>
    public void Apply()
    {
        if (!isAsked) return;
        if (!IsSpared && !node.IsDestroyed)
        {
            Pose();
            if (look != null || slot != null) Slot.Borrow(look);
            if (show != null || ownActive != null) Show();
            if (front == "yes" || inFront != null) Lift();
        }
        (shift, turn, scale, fade, look, show, front, isAsked) = (default, 0, Vector2.One, 1, null, null, null, false);
    }

    void Pose()
    {
        var place = node.LocalPosition;
        var to = place with { X = x.Show(place.X, 1, shift.X), Y = y.Show(place.Y, 1, shift.Y) };
        if (to != place) node.LocalPosition = to;

        var toAngle = angle.Show(node.LocalAngle, 1, turn);
        if (toAngle != node.LocalAngle) node.LocalAngle = toAngle;

        var size = node.LocalScale;
        var toSize = size with { X = width.Show(size.X, scale.X, 0), Y = height.Show(size.Y, scale.Y, 0) };
        if (toSize != size) node.LocalScale = toSize;

        if (fades) Alpha = alpha.Show(Alpha, fade, 0);
    }

    void Show()
    {
        ownActive ??= node.Active;
        node.Active = show == null ? ownActive.Value : show == "yes";
        if (show == null) ownActive = null;
    }

    void Lift()
    {
        inFront ??= new InFront(node);
        if (front == "yes") inFront.Keep();
        else
        {
            inFront.End();
            inFront = null;
        }
    }

    /// <summary>Gives a copy of the node this node's own pose, without the clips' offsets.</summary>
    public void Relax(Node copy)
    {
        var (place, size) = (node.LocalPosition, node.LocalScale);
        copy.LocalPosition = place with { X = x.Own(place.X), Y = y.Own(place.Y) };
        copy.LocalAngle = angle.Own(node.LocalAngle);
        copy.LocalScale = size with { X = width.Own(size.X), Y = height.Own(size.Y) };
        if (ownActive is { } active) copy.Active = active;
        if (fades) Of(copy).Alpha = alpha.Own(Alpha);
        if (slot != null) Of(copy).Slot.Index = slot.Index;
    }

    /// <summary>The opacity of the node's group, or else of its picture.</summary>
    float Alpha
    {
        get => node.Get<CanvasGroup>()?.Alpha ?? node.Get<Graphic>()?.Alpha ?? node.Get<Sprite>()?.Alpha ?? 1;
        set
        {
            if (node.Get<CanvasGroup>() is { } group) group.Alpha = value;
            else if (node.Get<Graphic>() is { } graphic) graphic.Alpha = value;
            else if (node.Get<Sprite>() is { } sprite) sprite.Alpha = value;
        }
    }
}
