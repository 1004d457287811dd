using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>The settings of a particle emitter. A <see cref="Vector2"/> is a range from which each particle draws a value.</summary>
sealed record ParticleRecipe
{
    /// <summary>Particles emitted a second.</summary>
    public float Rate { get; init; }

    /// <summary>Particles emitted at once when the emitter starts.</summary>
    public int Burst { get; init; }

    /// <summary>How long the emitter emits.</summary>
    public float Seconds { get; init; } = float.PositiveInfinity;

    public Vector2 Life { get; init; } = Vector2.One;

    /// <summary>The size of the rectangle around the node in which particles start.</summary>
    public Vector2 Area { get; init; }

    /// <summary>In units a second.</summary>
    public Vector2 Speed { get; init; }

    /// <summary>The direction in degrees clockwise from straight up; <see cref="Spread"/> is the deviation to each side.</summary>
    public float Angle { get; init; }
    public float Spread { get; init; }

    /// <summary>Downward acceleration, in units a second squared.</summary>
    public float Gravity { get; init; }

    /// <summary>Degrees clockwise a second.</summary>
    public Vector2 Turn { get; init; }

    /// <summary>A particle's scale over its life, in even steps.</summary>
    public float[] Sizes { get; init; } = [1];
    public Color[] Colors { get; init; } = [Color.White];

    /// <summary>The pictures that particles choose from; without any, they use the node's picture.</summary>
    public Lazy<Picture[]> Looks { get; init; } = new([]);

    /// <summary>The emitter waits for <see cref="Particles.Play"/> instead of starting when it is activated.</summary>
    public bool Waits { get; init; }

    public static ParticleRecipe Read(Settings settings) => new()
    {
        Rate = settings.Number("rate"),
        Burst = settings.Int("burst"),
        Seconds = settings.Number("seconds", float.PositiveInfinity),
        Life = settings.Range("life", Vector2.One),
        Area = settings.Size("area"),
        Speed = settings.Range("speed") * settings.UnitsPerPixel,
        Angle = settings.Number("angle"),
        Spread = settings.Number("spread"),
        Gravity = settings.Length("gravity"),
        Turn = settings.Range("turn"),
        Sizes = settings.Has("size") ? settings.Numbers("size") : [1],
        Colors = settings.Has("color") ? settings.Colors("color") : [Color.White],
        Looks = LoadedLater(settings.List("draw")),
        Waits = settings.Has("waits"),
    };

    /// <summary>The builder reads recipes too, and has no world to load pictures from.</summary>
    static Lazy<Picture[]> LoadedLater(string[] addresses) =>
        new(() => [.. addresses.Select(address => World.Current.Assets.Load<Picture>(address)).OfType<Picture>()]);
}
