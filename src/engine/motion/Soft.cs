using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>
/// Something soft that hangs on what moves, such as an ear: it stays behind, streams, and swings out when the rest has
/// come to a stop.
/// </summary>
/// <remarks>Written as <c>soft</c>, or <c>soft swing=40</c> for how many degrees it can be bent.</remarks>
public sealed class Soft : Script, IConfigurable
{
    const float Spring = 160, Drag = 9;    // for a degree, and for a degree a second: some two swings until it is still
    const float Stream = 2.2f;             // degrees for each unit a second
    const float Jump = 3;                  // a way of so many units in a tick is no movement
    const float RoundAbout = 0.05f;        // what hangs nearer to its joint looks the same however it is turned

    float swing = 25, rest, turn, speed;
    Vector2 along, last;

    void IConfigurable.Read(Settings settings) => swing = settings.Number("swing", swing);

    protected override void Start()
    {
        rest = Node.OwnAngle;
        var middle = Node.GetAllBelow<Renderer>() is [var first, ..] ? first.Bounds.Center : Node.PointToWorld(Vector2.UnitY);
        along = Node.PointToLocal(middle);
        last = Place;
        if (along.Length() < RoundAbout) Enabled = false;    // nobody would see it turn
    }

    protected override void Tick()
    {
        var place = Place;
        var way = place - last;
        last = place;
        if (way.LengthSquared() > Jump * Jump) way = default;

        var to = Vector2.TransformNormal(along, Node.ToWorld);
        var bend = (way.X * to.Y - way.Y * to.X) / to.Length() / Clock.TickLength * Stream;
        if (bend == 0 && turn == 0) return;
        speed += (Spring * (Math.Clamp(bend, -swing, swing) - turn) - Drag * speed) * Clock.TickLength;
        turn += speed * Clock.TickLength;
        if (Math.Abs(turn) + Math.Abs(speed) < 0.01f) turn = speed = 0;
        Node.LocalAngle = rest + turn;
    }

    /// <summary>On a canvas, which follows the camera, only moving about on the canvas counts.</summary>
    Vector2 Place => Node.ToWorld.Translation - (Node.GetAbove<Canvas>()?.Node.ToWorld.Translation ?? default);
}
