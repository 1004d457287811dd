using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>What a content file says about a cloud of particles. Where two numbers stand, each particle gets one in between.</summary>
sealed class ParticleRecipe
{
    /// <summary>New ones a second.</summary>
    public float Rate { get; init; }

    /// <summary>New ones at once, when it begins to play.</summary>
    public int Burst { get; init; }

    /// <summary>Seconds until no more new ones come by themselves.</summary>
    public float Seconds { get; init; } = float.PositiveInfinity;

    public Vector2 Life { get; init; } = Vector2.One;

    /// <summary>The rectangle around the node in which they start.</summary>
    public Vector2 Area { get; init; }

    /// <summary>In units a second.</summary>
    public Vector2 Speed { get; init; }

    /// <summary>Where they fly: degrees clockwise from straight up, and how far to both sides of that.</summary>
    public float Angle { get; init; }
    public float Spread { get; init; }

    /// <summary>How much faster they fall each second, in units a second.</summary>
    public float Gravity { get; init; }

    /// <summary>Degrees clockwise a second.</summary>
    public Vector2 Turn { get; init; }

    /// <summary>Over its life, in even steps.</summary>
    public float[] Sizes { get; init; } = [1];
    public Color[] Colors { get; init; } = [Color.White];

    /// <summary>Each looks like one of these; when there are none, like the picture of the node.</summary>
    public Lazy<Picture[]> Looks { get; init; } = new([]);

    /// <summary>It plays only when somebody says so.</summary>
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
        Looks = new(() => [.. settings.List("draw").Select(address => World.Current.Assets.Load<Picture>(address)).OfType<Picture>()]),
        Waits = settings.Has("waits"),
    };
}
