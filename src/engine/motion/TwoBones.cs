using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>
/// An arm with an elbow: turns its two bones so that its tip comes as near to a target node as it can. The elbow bends to the
/// side to which it is drawn.
/// </summary>
/// <remarks>Written as <c>twobones tip=upper/lower/tip target=ik</c>: the tip's parent and grandparent are the bones.</remarks>
public sealed class TwoBones : Component, IConfigurable
{
    string tipPath = "", targetPath = "";
    Arm? arm;

    /// <param name="Bend">1 when the lower bone turns anticlockwise from the upper one, else -1.</param>
    sealed record Arm(Node Upper, Node Lower, Node Tip, Node Target, float Bend);

    public void Read(Settings settings) => (tipPath, targetPath) = (settings.Text("tip"), settings.Text("target"));

    /// <summary>Poses the arm for the target's present position. This also happens at the end of every tick.</summary>
    public void Solve()
    {
        var (upper, lower, tip, target, bend) = arm ??= FindArm();
        var (first, second) = (lower.LocalPosition.AsVector2(), tip.LocalPosition.AsVector2());
        var way = upper.Parent!.PointToLocal(target.Position.AsVector2()) - upper.LocalPosition.AsVector2();

        var cosine = (way.LengthSquared() - first.LengthSquared() - second.LengthSquared()) / (2 * first.Length() * second.Length());
        var elbow = bend * MathF.Acos(Math.Clamp(cosine, -1, 1)) + AngleOf(first) - AngleOf(second);
        var shoulder = AngleOf(way) - AngleOf(first + Turned(second, elbow));
        (upper.LocalAngle, lower.LocalAngle) = (float.RadiansToDegrees(shoulder), float.RadiansToDegrees(elbow));
    }

    Arm FindArm()
    {
        if ((Node.Find(tipPath), Node.Find(targetPath)) is not ({ Parent: { Parent: { } upper } lower } tip, { } target))
            throw new InvalidOperationException($"{Node} has no tip \"{tipPath}\" below two bones, or no target \"{targetPath}\"");
        var first = lower.LocalPosition.AsVector2();
        var second = Turned(tip.LocalPosition.AsVector2(), float.DegreesToRadians(lower.LocalAngle));
        return new Arm(upper, lower, tip, target, Vector2.Cross(first, second) < 0 ? -1 : 1);
    }

    static float AngleOf(Vector2 way) => MathF.Atan2(way.Y, way.X);

    static Vector2 Turned(Vector2 way, float radians) => Vector2.Transform(way, Matrix3x2.CreateRotation(radians));

    protected override void OnLive() => World.LateTick.Add(Solve);

    protected override void OnRest() => World.LateTick.Remove(Solve);

    protected internal override Component CopyFor(Node node)
    {
        var copy = (TwoBones)base.CopyFor(node);
        copy.arm = null;
        return copy;
    }
}
