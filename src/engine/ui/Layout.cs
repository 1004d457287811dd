using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>Room left free at the four sides.</summary>
public readonly record struct Edges(float Left, float Right, float Top, float Bottom)
{
    /// <summary>The left and the top margin.</summary>
    internal Vector2 Before => new(Left, Top);

    internal Vector2 Sum => new(Left + Right, Top + Bottom);

    internal static Edges From(Settings settings) =>
        settings.Numbers("margin") is [var left, var right, var top, var bottom] ? new Edges(left, right, top, bottom) : default;
}

/// <summary>A component with a preferred size for its rectangle.</summary>
public interface ISized
{
    Vector2 PreferredSize { get; }
}

/// <summary>
/// Base of components that place their node's child rectangles. A layout runs at once whenever a child changes, and once more at the
/// end of that tick; in between, other code may move the children. Inactive children leave no gap.
/// </summary>
public abstract class Layout : Component, ISized, IConfigurable
{
    bool isArranging, isStale, isDue;
    Vector2 wish;

    public Edges Padding { get; set => Change(out field, value); }

    public Alignment Alignment { get; set => Change(out field, value); }

    public abstract Vector2 PreferredSize { get; }

    /// <summary>Gives every child its place with <see cref="Lay"/>.</summary>
    protected abstract void Arrange(RectTransform own);

    public virtual void Read(Settings settings)
    {
        Alignment = settings.Choice("align", Alignment);
        Padding = Edges.From(settings);
    }

    protected override void OnLive()
    {
        World.LateTick.Add(Settle);
        Refresh();
    }

    protected override void OnRest() => World.LateTick.Remove(Settle);

    void Settle()
    {
        if (!isDue) return;
        Refresh();
        isDue = false;
    }

    /// <summary>Lays the children out again. A child that changes its size in response causes another pass.</summary>
    internal void Refresh()
    {
        isStale = isDue = true;
        if (isArranging || !Enabled || IsDestroyed || Node?.Get<RectTransform>() is not { } own) return;
        isArranging = true;
        for (var round = 0; isStale && round < 4; round++)
        {
            isStale = false;
            Node.Get<SizeFitter>()?.Fit();
            Arrange(own);
        }
        isArranging = false;
        if (own.LayoutAbove is not { } above || PreferredSize == wish) return;
        wish = PreferredSize;
        above.Refresh();
    }

    protected void Change<T>(out T setting, T value)
    {
        setting = value;
        Refresh();
    }

    /// <summary>The children that are laid out, in tree order.</summary>
    protected ChildRects Children => new(Node);

    /// <summary>Places a child at an offset from the upper left corner, counted rightwards and down.</summary>
    protected static void Lay(RectTransform own, RectTransform child, Vector2 corner, Vector2 scale)
    {
        var toPivot = new Vector2(child.Pivot.X, 1 - child.Pivot.Y) * child.Size * scale;
        var (x, y) = (corner.X + toPivot.X, corner.Y + toPivot.Y);
        child.PlaceInParent = new Vector2(own.Rect.Min.X + x, own.Rect.Max.Y - y);
    }

    /// <summary>Enumerates a node's active child rectangles without allocating.</summary>
    protected struct ChildRects(Node node)
    {
        int next;

        public RectTransform Current { get; private set; } = null!;

        public readonly ChildRects GetEnumerator() => this;

        public bool MoveNext()
        {
            while (next < node.Children.Count)
            {
                var child = node.Children[next++];
                if (!child.Active || child.Get<RectTransform>() is not { IgnoresLayout: false } rect) continue;
                Current = rect;
                return true;
            }
            return false;
        }

        public readonly int Count()
        {
            var count = 0;
            foreach (var _ in this) count++;
            return count;
        }
    }
}
