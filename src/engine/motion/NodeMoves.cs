/*
 * Builds the tweens that move, turn, scale, shake, resize and recolour nodes and what is attached
 * to them. Each static Property pairs a getter with a setter and carries its value as a Vector4,
 * so the same tween classes serve positions, angles and colours alike. The extension methods pick
 * a property, pack the target value in the same layout and return a new tween. The properties hold
 * no node of their own, as the target is passed to both lambdas, so one instance serves all nodes.
 */
using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>Tweens of a node's position, angle and scale. Each reads its start value when it begins to run.</summary>
public static class NodeMoves
{
    /// <summary>
    /// The fourth number is only padding: the getter fills it with 0 and AsVector3 drops it again.
    /// </summary>
    static readonly Property<Node> InWorld = new(n => new(n.Position, 0), (n, v) => n.Position = v.AsVector3());
    /// <summary>
    /// The position is read afresh at each write and only X is replaced: from (3, 7, 0), writing 4
    /// gives (4, 7, 0). A tween of X can so run beside one of Y without undoing it.
    /// </summary>
    static readonly Property<Node> InWorldX = new(n => new(n.Position.X), (n, v) => n.Position = n.Position with { X = v.X });
    /// <summary>
    /// A single number fills all four components of the Vector4, and setters take it from X, even
    /// where it is meant for Y.
    /// </summary>
    static readonly Property<Node> InWorldY = new(n => new(n.Position.Y), (n, v) => n.Position = n.Position with { Y = v.X });
    static readonly Property<Node> Local = new(n => new(n.LocalPosition, 0), (n, v) => n.LocalPosition = v.AsVector3());
    static readonly Property<Node> LocalX = new(n => new(n.LocalPosition.X), (n, v) => n.LocalPosition = n.LocalPosition with { X = v.X });
    static readonly Property<Node> LocalY = new(n => new(n.LocalPosition.Y), (n, v) => n.LocalPosition = n.LocalPosition with { Y = v.X });
    static readonly Property<Node> Scale = new(n => new(n.LocalScale, 0), (n, v) => n.LocalScale = v.AsVector3());
    /// <summary>
    /// Angles travel as one plain number; going the shortest way or by an amount is chosen with the
    /// Aim that the turning methods pass.
    /// </summary>
    static readonly Property<Node> Angle = new(n => new(n.Angle), (n, v) => n.Angle = v.X);
    static readonly Property<Node> LocalAngle = new(n => new(n.LocalAngle), (n, v) => n.LocalAngle = v.X);

    /// <summary>
    /// A Vector2 needs two padding numbers, and AsVector2 drops them.
    /// </summary>
    static readonly Property<RectTransform> Anchored =
        new(r => new(r.AnchoredPosition, 0, 0), (r, v) => r.AnchoredPosition = v.AsVector2());
    static readonly Property<RectTransform> AnchoredX =
        new(r => new(r.AnchoredPosition.X), (r, v) => r.AnchoredPosition = r.AnchoredPosition with { X = v.X });
    static readonly Property<RectTransform> AnchoredY =
        new(r => new(r.AnchoredPosition.Y), (r, v) => r.AnchoredPosition = r.AnchoredPosition with { Y = v.X });
    static readonly Property<RectTransform> Size = new(r => new(r.SizeDelta, 0, 0), (r, v) => r.SizeDelta = v.AsVector2());

    /// <summary>
    /// All four components are in use here, so a colour tween also changes alpha and would compete
    /// with a fade of the same sprite.
    /// </summary>
    static readonly Property<Sprite> SpriteColor = new(s => Numbers(s.Color), (s, v) => s.Color = ToColor(v));
    static readonly Property<Sprite> SpriteAlpha = new(s => new(s.Alpha), (s, v) => s.Alpha = v.X);
    static readonly Property<Graphic> GraphicColor = new(g => Numbers(g.Color), (g, v) => g.Color = ToColor(v));
    static readonly Property<Graphic> GraphicAlpha = new(g => new(g.Alpha), (g, v) => g.Alpha = v.X);
    static readonly Property<CanvasGroup> GroupAlpha = new(g => new(g.Alpha), (g, v) => g.Alpha = v.X);

    extension(Node node)
    {
        // The first argument is the node that the tween belongs to, the second the object whose
        // property changes. Here they are the same; for sprites, graphics and interface elements
        // they differ.
        public Tween Move(Vector3 to, float seconds) => new Change<Node>(node, node, InWorld, new(to, 0), seconds);
        public Tween MoveX(float to, float seconds) => new Change<Node>(node, node, InWorldX, new(to), seconds);
        public Tween MoveY(float to, float seconds) => new Change<Node>(node, node, InWorldY, new(to), seconds);
        // The target is in the parent's space, so the node still follows a parent that moves
        // meanwhile.
        public Tween MoveLocal(Vector3 to, float seconds) => new Change<Node>(node, node, Local, new(to, 0), seconds);
        public Tween MoveLocalX(float to, float seconds) => new Change<Node>(node, node, LocalX, new(to), seconds);
        public Tween MoveLocalY(float to, float seconds) => new Change<Node>(node, node, LocalY, new(to), seconds);

        /// <summary>Along a path through world points, ending at the last.</summary>
        public Tween MoveAlong(Vector3[] points, float seconds, PathKind kind = PathKind.CatmullRom) =>
            new Walk(node, InWorld, points, kind, seconds);

        /// <summary>Along a path through points in the parent's space, ending at the last.</summary>
        public Tween MoveLocalAlong(Vector3[] points, float seconds, PathKind kind = PathKind.CatmullRom) =>
            new Walk(node, Local, points, kind, seconds);

        public Tween ScaleTo(Vector3 to, float seconds) => new Change<Node>(node, node, Scale, new(to, 0), seconds);
        // One number scales all three axes alike: 2 becomes (2, 2, 2).
        public Tween ScaleTo(float to, float seconds) => node.ScaleTo(new Vector3(to), seconds);

        /// <summary>The shortest way to an angle in the world.</summary>
        public Tween TurnTo(float angle, float seconds) => new Change<Node>(node, node, Angle, new(angle), seconds, Aim.TurnTo);

        /// <summary>The shortest way to a local angle.</summary>
        public Tween TurnLocalTo(float angle, float seconds) => new Change<Node>(node, node, LocalAngle, new(angle), seconds, Aim.TurnTo);

        /// <summary>By so many degrees, which may be more than a full turn.</summary>
        public Tween TurnBy(float degrees, float seconds) => new Change<Node>(node, node, LocalAngle, new(degrees), seconds, Aim.By);

        /// <summary>Shakes the node about its position, less and less.</summary>
        public Tween Shake(float seconds, Vector2 strength, float swingsPerSecond = 10) =>
            new Shake<Node>(node, node, Local, strength, seconds, swingsPerSecond);

        // Rect runs when the tween is made, so a node without a RectTransform throws here, at the
        // caller, and not later while the tween runs.
        public Tween MoveAnchored(Vector2 to, float seconds) =>
            new Change<RectTransform>(node, Rect(node), Anchored, new(to, 0, 0), seconds);
        public Tween MoveAnchoredX(float to, float seconds) => new Change<RectTransform>(node, Rect(node), AnchoredX, new(to), seconds);
        public Tween MoveAnchoredY(float to, float seconds) => new Change<RectTransform>(node, Rect(node), AnchoredY, new(to), seconds);

        /// <summary>Shakes an element of the interface; the strength is in the canvas's pixels.</summary>
        public Tween ShakeAnchored(float seconds, Vector2 strength, float swingsPerSecond = 10) =>
            new Shake<RectTransform>(node, Rect(node), Anchored, strength, seconds, swingsPerSecond);

        /// <summary>The node's local angle without the clips' offset. Set <see cref="Node.LocalAngle"/> to turn the node.</summary>
        public float OwnAngle => node.AnimatedNode?.OwnAngle ?? node.LocalAngle;

        /// <summary>While true, clips don't move this node.</summary>
        public bool IgnoresClips
        {
            // False as well for a node that has no AnimatedNode yet; reading doesn't ask for one,
            // while setting goes through AnimatedNode.Of, even for false.
            get => node.AnimatedNode is { IsSpared: true };
            set => AnimatedNode.Of(node).IsSpared = value;
        }

        /// <summary>Tweens the <see cref="RectTransform.SizeDelta"/> of an interface element.</summary>
        public Tween SizeTo(Vector2 to, float seconds) => new Change<RectTransform>(node, Rect(node), Size, new(to, 0, 0), seconds);
    }

    extension(Sprite sprite)
    {
        // Goes through the sprite's Alpha alone, so a fade passes no red, green or blue along.
        public Tween FadeTo(float alpha, float seconds) => new Change<Sprite>(sprite.Node, sprite, SpriteAlpha, new(alpha), seconds);
        // The target is packed by Numbers just as the getter packs the present colour, so that
        // start and end agree component by component.
        public Tween ColorTo(Color to, float seconds) => new Change<Sprite>(sprite.Node, sprite, SpriteColor, Numbers(to), seconds);
    }

    extension(Graphic graphic)
    {
        public Tween FadeTo(float alpha, float seconds) => new Change<Graphic>(graphic.Node, graphic, GraphicAlpha, new(alpha), seconds);
        public Tween ColorTo(Color to, float seconds) => new Change<Graphic>(graphic.Node, graphic, GraphicColor, Numbers(to), seconds);
    }

    extension(CanvasGroup group)
    {
        // A group has only its alpha to tween here; the tween belongs to the group's node but
        // writes to the group.
        public Tween FadeTo(float alpha, float seconds) => new Change<CanvasGroup>(group.Node, group, GroupAlpha, new(alpha), seconds);
    }

    /// <summary>
    /// Throws instead of returning null, so that the methods for interface elements can pass the
    /// result straight on as their target.
    /// </summary>
    static RectTransform Rect(Node node) =>
        node.Get<RectTransform>() ?? throw new ArgumentException($"{node} is no element of the interface");

    /// <summary>
    /// The order red, green, blue, alpha must match ToColor, or each write of a tween would swap
    /// channels.
    /// </summary>
    static Vector4 Numbers(Color color) => new(color.R, color.G, color.B, color.A);

    /// <summary>
    /// Undoes Numbers: (1, 0.5, 0, 1) becomes red 1, green 0.5, blue 0 and alpha 1 again.
    /// </summary>
    static Color ToColor(Vector4 numbers) => new(numbers.X, numbers.Y, numbers.Z, numbers.W);
}
