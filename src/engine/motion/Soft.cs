using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>
/// Makes a part such as an ear lag behind its moving parent like a spring, and swing out when the parent stops.
/// </summary>
/// <remarks>Written as <c>soft</c>, or <c>soft swing=40</c> for how many degrees it can be bent.</remarks>
public sealed class Soft : Script, IConfigurable
{
    const float Spring = 160, Drag = 9;    // per degree, and per degree a second: about two swings until rest
    const float Stream = 2.2f;             // degrees for each unit a second
    const float Jump = 3;                  // a move of more units in one tick is a jump, and is ignored
    const float RoundAbout = 0.05f;        // a part centred nearer to its joint looks the same at any angle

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

    /// <summary>The node's position, relative to its canvas if it has one: a canvas follows the camera.</summary>
    Vector2 Place => Node.ToWorld.Translation - (Node.GetAbove<Canvas>()?.Node.ToWorld.Translation ?? default);
}
