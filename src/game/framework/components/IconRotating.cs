using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Turns its node by steps, like the hand of a clock: so many degrees each so many ticks.</summary>
public sealed class IconRotating : Script, IConfigurable
{
    public int _Speed { get; set; }

    public float _Angle { get; set; }

    public void Read(Settings settings) => (_Speed, _Angle) = (settings.Int("speed"), settings.Number("angle"));

    protected override void Tick()
    {
        if (_Speed != 0 && World.Clock.Tick % _Speed == 0) Node.LocalAngle = (Node.LocalAngle + _Angle) % 360;
    }
}
