using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>
/// The rectangle of an interface element. The rectangle is anchored in its parent's rectangle and sets its node's position. Sizes are
/// in canvas pixels. Every change takes effect at once, also on children and layouts.
/// </summary>
public sealed class RectTransform : Component, IConfigurable
{
    RectTransform? parent;
    Vector2? anchorMin, anchorMax;
    Vector2 pivot = new(0.5f);
    Vector2 anchoredPosition, sizeDelta, size;
    Vector2 placed;    // the position last given to the node; a difference means that other code has moved the node

    /// <summary>
    /// The two anchors, as fractions of the parent's rectangle: 0,0 is the lower left. By default both lie at the parent's pivot.
    /// </summary>
    public Vector2 AnchorMin
    {
        get => anchorMin ?? PivotAbove;
        set { anchorMin = value; Settle(); }
    }

    public Vector2 AnchorMax
    {
        get => anchorMax ?? PivotAbove;
        set { anchorMax = value; Settle(); }
    }

    /// <summary>The point that lies on the node, as a fraction of the rectangle.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set { pivot = value; Settle(isReshaped: true); }
    }

    /// <summary>The offset from the anchors to the pivot. Follows when the node itself is moved.</summary>
    public Vector2 AnchoredPosition
    {
        get
        {
            HeedMoves();
            return anchoredPosition;
        }
        set
        {
            anchoredPosition = value;
            Place();
        }
    }

    /// <summary>The pivot's position in the parent's pixels.</summary>
    internal Vector2 PlaceInParent
    {
        set => AnchoredPosition = value - AnchorPoint;
    }

    /// <summary>The size, less the distance between the anchors.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set { sizeDelta = value; Settle(); }
    }

    /// <summary>Width and height, wherever the anchors are.</summary>
    public Vector2 Size
    {
        get => size;
        set => SizeDelta = value - RoomBetweenAnchors;
    }

    /// <summary>The parent's layout neither places this rectangle nor leaves room for it.</summary>
    public bool IgnoresLayout { get; private set; }

    /// <summary>The rectangle around the pivot.</summary>
    public Box Rect => new(-pivot * size, (Vector2.One - pivot) * size);

    /// <summary>Whether a world point lies in the rectangle, however that is turned or scaled.</summary>
    public bool Contains(Vector2 worldPoint) =>
        Matrix3x2.Invert(Node.ToWorld, out var toLocal) && Rect.Contains(Vector2.Transform(worldPoint, toLocal));

    /// <summary>Anchors the rectangle at the corners of its parent, so that it fills the parent.</summary>
    public void Fill()
    {
        (anchorMin, anchorMax, pivot) = (Vector2.Zero, Vector2.One, new Vector2(0.5f));
        sizeDelta = Vector2.Zero;
        Settle(isReshaped: true);
        AnchoredPosition = Vector2.Zero;
    }

    public void Read(Settings settings)
    {
        if (settings.Has("anchor")) anchorMin = anchorMax = settings.Pair("anchor");
        if (settings.Has("to")) anchorMax = settings.Pair("to");
        if (settings.Has("fill")) (anchorMin, anchorMax) = (Vector2.Zero, Vector2.One);
        pivot = settings.Pair("pivot", pivot);
        anchoredPosition = settings.Point("at");
        sizeDelta = settings.Size("size");
        IgnoresLayout = settings.Text("laid") == "no";
    }

    Vector2 RoomBetweenAnchors => (AnchorMax - AnchorMin) * (parent?.size ?? Vector2.Zero);

    Vector2 PivotAbove => parent?.pivot ?? new Vector2(0.5f);

    protected override void OnAdded()
    {
        parent = Node.Parent?.Get<RectTransform>();
        foreach (var child in Node.Children)
            if (child.Get<RectTransform>() is { } rect) rect.parent = this;
        Settle(isReshaped: true);
    }

    protected override void OnLive() => LayoutAbove?.Refresh();

    protected override void OnRest() => LayoutAbove?.Refresh();

    protected override void OnDestroyed()
    {
        foreach (var child in Node.Children)
            if (child.Get<RectTransform>() is { } rect) rect.parent = null;
        LayoutAbove?.Refresh();
    }

    protected internal override void OnFamilyChanged(bool keptPose)
    {
        var (before, layoutBefore) = (parent, LayoutAbove);
        parent = Node.Parent?.Get<RectTransform>();
        if (keptPose && parent != before)
        {
            placed = Node.LocalPosition.AsVector2();
            anchoredPosition = placed - AnchorPoint;
        }
        Settle();
        LayoutAbove?.Refresh();
        if (parent != before) layoutBefore?.Refresh();
    }

    /// <summary>Tells the layouts that the preferred size of the picture or text has changed.</summary>
    internal void WishChanged()
    {
        Node.Get<SizeFitter>()?.Fit();
        LayoutAbove?.Refresh();
    }

    internal Layout? LayoutAbove => parent?.Node.Get<Layout>();

    /// <summary>Computes size and position, and those of the children when the size has changed.</summary>
    void Settle(bool isReshaped = false)
    {
        if (Node == null) return;    // not attached yet
        HeedMoves();
        var before = size;
        size = sizeDelta + RoomBetweenAnchors;
        Place();
        if (size == before && !isReshaped) return;
        for (var i = 0; i < Node.Children.Count; i++) Node.Children[i].Get<RectTransform>()?.Settle();
        Node.Get<Layout>()?.Refresh();
        LayoutAbove?.Refresh();
    }

    void Place()
    {
        if (Node == null) return;
        placed = AnchorPoint + anchoredPosition;
        Node.LocalPosition = new Vector3(placed, Node.LocalPosition.Z);
    }

    void HeedMoves()
    {
        var now = Node.LocalPosition.AsVector2();
        anchoredPosition += now - placed;
        placed = now;
    }

    /// <summary>The point in the parent's pixels that an anchored position of 0,0 means.</summary>
    Vector2 AnchorPoint
    {
        get
        {
            if (parent == null) return Vector2.Zero;
            var anchor = AnchorMin + (AnchorMax - AnchorMin) * pivot;
            return (anchor - parent.pivot) * parent.size;
        }
    }
}
