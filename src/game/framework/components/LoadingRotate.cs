using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Turns its node by an angle in every so many ticks, counted from the start of the game.</summary>
public sealed class LoadingRotate : Script, IConfigurable
{
    public float Angle { get; set; }

    /// <summary>The ticks between two steps; 0 for a node that stands still.</summary>
    public int Velocity { get; set; }

    public void Read(Settings settings) => (Angle, Velocity) = (settings.Number("angle"), settings.Int("each"));

    protected override void Tick()
    {
        if (Velocity != 0 && World.Clock.Tick % Velocity == 0) Node.LocalAngle += Angle;
    }
}
