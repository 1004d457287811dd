using System.Numerics;
using System.Runtime.InteropServices;

namespace QuorrinWorld.Engine;

/// <summary>
/// A particle emitter: stars, crumbs, steam, bubbles. Particles fly in world space. Their random numbers are seeded with the tick,
/// so a repeated game looks the same.
/// </summary>
public sealed class Particles : Renderer, IShowsPicture
{
    const float WidthWithoutPicture = 16;

    struct Particle
    {
        public Picture Look;
        public Vector2 Position, Speed;
        public float Angle, Turn, Scale, Age, Life;

        public readonly float Part => Age / Life;
    }

    ParticleRecipe recipe = new();
    List<Particle> flying = [];
    bool isGiving;
    float played, owed;
    uint chance;

    public Picture? Picture { get; set; }

    /// <summary>Tints all particles.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Particles emitted a second.</summary>
    public float Rate
    {
        get => recipe.Rate;
        set => recipe = recipe with { Rate = value };
    }

    /// <summary>For how long the emitter emits once it plays.</summary>
    public float Seconds
    {
        get => recipe.Seconds;
        set => recipe = recipe with { Seconds = value };
    }

    /// <summary>The size of the rectangle around the node in which particles start, in the node's units.</summary>
    public Vector2 Area
    {
        get => recipe.Area;
        set => recipe = recipe with { Area = value };
    }

    /// <summary>Whether the emitter emits, or particles are still alive.</summary>
    public bool IsPlaying => isGiving || flying.Count > 0;

    protected override Material DefaultMaterial => Material.Particle;

    public override Box Bounds
    {
        get
        {
            Box? all = null;
            foreach (ref readonly var one in CollectionsMarshal.AsSpan(flying))
                if (one.Look.Place.Under(PoseOf(one)) is var box) all = all?.Union(box) ?? box;
            return all ?? new Box(Node.ToWorld.Translation, Node.ToWorld.Translation);
        }
    }

    public override void Read(Settings settings)
    {
        base.Read(settings);
        recipe = ParticleRecipe.Read(settings);
    }

    public void Play()
    {
        if (!IsLive) return;
        (isGiving, played, owed) = (true, 0, recipe.Burst);
        chance = (uint)World.Clock.Tick * 2654435769 + 1;
    }

    /// <summary>Stops emitting; living particles fly on.</summary>
    public void Stop() => isGiving = false;

    protected override void OnLive()
    {
        base.OnLive();
        World.LateTick.Add(Step);
        if (!recipe.Waits) Play();
    }

    protected override void OnRest()
    {
        base.OnRest();
        World.LateTick.Remove(Step);
        Stop();
        flying.Clear();
    }

    protected internal override Component CopyFor(Node node)
    {
        var copy = (Particles)base.CopyFor(node);
        (copy.flying, copy.isGiving) = ([], false);
        return copy;
    }

    void Step()
    {
        var delta = World.Clock.Delta;
        MoveAll(delta);
        if (!isGiving) return;
        owed += recipe.Rate * delta;
        for (; owed >= 1; owed--) flying.Add(NewOne());
        played += delta;
        if (played >= recipe.Seconds || recipe.Rate == 0) Stop();
    }

    void MoveAll(float delta)
    {
        var left = 0;
        var all = CollectionsMarshal.AsSpan(flying);
        foreach (ref var one in all)
        {
            one.Age += delta;
            if (one.Age >= one.Life) continue;
            one.Speed.Y -= recipe.Gravity * one.Scale * delta;
            one.Position += one.Speed * delta;
            one.Angle -= one.Turn * delta;
            all[left++] = one;
        }
        CollectionsMarshal.SetCount(flying, left);
    }

    Particle NewOne()
    {
        var scale = MathF.Abs(Node.Scale.X);
        var direction = float.DegreesToRadians(90 - recipe.Angle + Between(-recipe.Spread, recipe.Spread));
        var start = new Vector2(Between(-0.5f, 0.5f), Between(-0.5f, 0.5f)) * recipe.Area;
        return new Particle
        {
            Look = NextLook(),
            Position = Node.PointToWorld(start),
            Speed = Vector2.TransformNormal(new Vector2(MathF.Cos(direction), MathF.Sin(direction)), Node.ToWorld) * Between(recipe.Speed),
            Angle = Node.Angle,
            Turn = Between(recipe.Turn),
            Scale = scale,
            Life = Between(recipe.Life),
        };
    }

    Picture NextLook() => recipe.Looks.Value is { Length: > 0 } looks
        ? looks[(int)(Chance() * looks.Length)]
        : Picture ?? World.Drawing.Brushes.Dot(WidthWithoutPicture);

    float Between(Vector2 range) => Between(range.X, range.Y);

    float Between(float least, float most) => float.Lerp(least, most, Chance());

    /// <summary>From 0 to just below 1.</summary>
    float Chance()
    {
        chance = chance * 1664525 + 1013904223;
        return (chance >> 8) / (float)(1 << 24);
    }

    Matrix3x2 PoseOf(in Particle one) =>
        Matrix3x2.CreateScale(one.Scale * Over(recipe.Sizes, one.Part, float.Lerp))
        * Matrix3x2.CreateRotation(float.DegreesToRadians(one.Angle))
        * Matrix3x2.CreateTranslation(one.Position);

    static T Over<T>(T[] steps, float part, Func<T, T, float, T> between)
    {
        var at = part * (steps.Length - 1);
        var step = Math.Min((int)at, steps.Length - 1);
        return between(steps[step], steps[Math.Min(step + 1, steps.Length - 1)], at - step);
    }

    protected internal override void Paint(DrawList list)
    {
        foreach (ref readonly var one in CollectionsMarshal.AsSpan(flying))
            list.Add(one.Look, one.Look.Place, PoseOf(one), Over(recipe.Colors, one.Part, Engine.Color.Lerp) * Color);
    }
}
