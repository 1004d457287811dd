using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Lets the picture of its node flow past, such as water or clouds. The picture has to repeat.</summary>
public sealed class TextureFlow : Script, IConfigurable
{
    Vector2 uvOffset;

    /// <summary>Widths and heights of the picture in a second.</summary>
    public Vector2 speed { get; set; } = new(0.05f, 0);

    public void Read(Settings settings) => speed = settings.Pair("speed", speed);

    protected override void Tick()
    {
        if (uvOffset.X >= 1) uvOffset.X = -1;
        if (uvOffset.Y >= 1) uvOffset.Y = 0;
        uvOffset += speed * World.Clock.Delta;
        Node.Get<Renderer>()?.Overrides.SetOffset("_MainTex", uvOffset);
    }
}
