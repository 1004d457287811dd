using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>Which side of the reference resolution the canvas keeps when the screen has another shape.</summary>
public enum CanvasMatch
{
    Width,
    Height,
}

/// <summary>
/// The root of interface elements; it fills its camera's view. The elements are drawn in tree order, as one block at the canvas's
/// sorting layer and order. A nested canvas is part of the outer block unless it overrides the sorting.
/// </summary>
public sealed class Canvas : Renderer
{
    public Vector2 ReferenceResolution { get; set { field = value; Fit(); } } = new(Screen.StandardWidth, Screen.StandardHeight);

    public CanvasMatch Match { get; set { field = value; Fit(); } }

    /// <summary>Makes a nested canvas a block with its own draw order.</summary>
    public bool OverridesSorting { get; set; }

    /// <summary>The camera whose view the canvas fills: the last to draw among those that see its layer.</summary>
    public Camera? Camera
    {
        get
        {
            var cameras = World.Drawing.Cameras;
            for (var i = cameras.Count - 1; i >= 0; i--)
                if (cameras[i].Sees.Contains(Node.Layer)) return cameras[i];
            return null;
        }
    }

    public override Box Bounds => (Node.Get<RectTransform>()?.Rect ?? default).Under(Node.ToWorld);

    /// <summary>True when the canvas is drawn and hit-tested as a block of its own.</summary>
    internal bool IsBlock => OverridesSorting || IsRoot;

    bool IsRoot => Node.Parent?.GetAbove<Canvas>() == null;

    public override void Read(Settings settings)
    {
        base.Read(settings);
        Match = settings.Choice("match", Match);
        OverridesSorting = settings.Has("order") || settings.Has("sorting");
    }

    protected override void OnLive()
    {
        base.OnLive();
        World.Pointers.Add(this);
        World.Framing.Add(Fit);
        if (!OverridesSorting) Fit();    // a nested canvas may not have its parent yet
    }

    protected override void OnRest()
    {
        base.OnRest();
        World.Pointers.Remove(this);
        World.Framing.Remove(Fit);
    }

    /// <summary>Fits the canvas to its camera's view: one side has the reference length, the other follows from the aspect ratio.</summary>
    void Fit()
    {
        if (!IsLive || !IsRoot || Node.Get<RectTransform>() is not { } rect) return;
        var view = Camera?.View ?? Box.Around(Node.ToWorld.Translation, ScreenInUnits);
        var size = Match == CanvasMatch.Height
            ? new Vector2(ReferenceResolution.Y * view.Size.X / view.Size.Y, ReferenceResolution.Y)
            : new Vector2(ReferenceResolution.X, ReferenceResolution.X * view.Size.Y / view.Size.X);
        if (rect.Size != size) rect.Size = size;
        var scale = new Vector3(view.Size.Y / size.Y);
        if (Node.LocalScale != scale) Node.LocalScale = scale;
        var place = new Vector3(view.Center, Node.Position.Z);
        if (Node.Position != place) Node.Position = place;
    }

    static Vector2 ScreenInUnits => new Vector2(World.Screen.Width, World.Screen.Height) * Picture.UnitsPerPixel;

    // Drawing

    protected internal override float UnitsPerPixel => 1;

    protected internal override void Paint(DrawList list)
    {
        if (!IsBlock) return;
        Paint(list, Node, CanvasGroup.AlphaAbove(Node), Vector2.Zero);
    }

    void Paint(DrawList list, Node node, float alpha, Vector2 shift)
    {
        if (!node.Active) return;
        RectMask? crop = null;
        for (var i = 0; i < node.Components.Count; i++)
        {
            switch (node.Components[i])
            {
                case Canvas { OverridesSorting: true } other when other != this: return;
                case CanvasGroup { Enabled: true } group: alpha *= group.Alpha; break;
                case RectMask { Enabled: true } mask: crop = mask; break;
                case Pressable toy: shift += toy.Sunk; break;
            }
        }
        if (alpha <= 0) return;
        if (crop != null) list.PushClip(crop.Area);
        for (var i = 0; i < node.Components.Count; i++)
        {
            if (node.Components[i] is not Graphic { Enabled: true } graphic) continue;
            var toWorld = node.ToWorld * Matrix3x2.CreateTranslation(shift);
            list.Use(graphic.Material, null);
            if (list.IsPainted) list.Cover((node.Get<RectTransform>()?.Rect ?? default).Under(toWorld));
            graphic.Paint(list, toWorld, graphic.Color.WithAlpha(graphic.Alpha * alpha));
        }
        for (var i = 0; i < node.Children.Count; i++) Paint(list, node.Children[i], alpha, shift);
        if (crop != null) list.PopClip();
    }

    // Touching

    /// <summary>Adds the elements that take touches at a point of the world, from back to front.</summary>
    internal void GatherUnder(Vector2 worldPoint, List<Node> found)
    {
        if (CanvasGroup.AreTouchesTakenAbove(Node)) GatherUnder(Node, worldPoint, found);
    }

    void GatherUnder(Node node, Vector2 worldPoint, List<Node> found)
    {
        if (!node.Active) return;
        var isHit = false;
        foreach (var component in node.Components)
        {
            switch (component)
            {
                case Canvas { OverridesSorting: true } other when other != this:
                case CanvasGroup { Enabled: true, TakesTouches: false }:
                case RectMask { Enabled: true } mask when !mask.Area.Contains(worldPoint): return;
                case Graphic { Enabled: true, TakesTouches: true }: isHit |= node.Get<RectTransform>()?.Contains(worldPoint) == true; break;
            }
        }
        if (isHit) found.Add(node);
        foreach (var child in node.Children) GatherUnder(child, worldPoint, found);
    }
}
