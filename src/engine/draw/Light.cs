using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>
/// The shine of a lamp or a fire: it takes back the shade around its node, and is invisible without shade. The picture gives its
/// reach and colour. Directly below an emitter it is the shine of those flames, and goes out with them.
/// </summary>
public sealed class Light : Renderer, IShowsPicture
{
    public Light() => SortingLayer = SortingLayer.Light;

    public Picture? Picture { get; set; }

    protected override Material DefaultMaterial => Material.Light;

    /// <summary>Empty: the shine doesn't count as part of the lamp.</summary>
    public override Box Bounds => default;

    public override void Read(Settings settings)
    {
        base.Read(settings);
        SortingLayer = SortingLayer.Light;
    }

    protected override void OnLive()
    {
        base.OnLive();
        World.Drawing.Lights.Add(this);
    }

    protected override void OnRest()
    {
        base.OnRest();
        World.Drawing.Lights.Remove(this);
    }

    protected internal override void Paint(DrawList list)
    {
        if (Picture == null || list.Shade == 0 || IsOut) return;
        // Full shade halves colours, and full light doubles them; in between it may not make them brighter than by day
        var strength = list.Shade / (2 - list.Shade) * (1 - Outshone());
        list.Add(Picture, Picture.Place, Node.ToWorld, Color.White.WithAlpha(strength));
    }

    /// <summary>How much larger lights already brighten this place, from 0 to 1: a candle under a lamp adds little.</summary>
    float Outshone()
    {
        var most = 0f;
        foreach (var other in World.Drawing.Lights)
        {
            if (other.Size <= Size || other.IsOut || other.Picture is not { } picture) continue;
            if (!Matrix3x2.Invert(other.Node.ToWorld, out var toOther)) continue;
            var distance = (Vector2.Transform(Node.ToWorld.Translation, toOther) / (picture.Place.Size / 2)).Length();
            most = Math.Max(most, 1 - distance);
        }
        return most;
    }

    bool IsOut => Node.Parent?.Get<Particles>() is { IsPlaying: false };

    float Size => Math.Abs(Node.ToWorld.GetDeterminant());
}
