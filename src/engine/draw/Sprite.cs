using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>Draws a picture at its node.</summary>
public sealed class Sprite : Renderer, IShowsPicture
{
    /// <summary>The alpha at which a shade has its full strength: used as it stands, so low a value would barely darken the room.</summary>
    public const float FullShade = 0.25f;

    public Picture? Picture { get; set; }

    public Color Color { get; set; } = Color.White;

    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>A height in units other than the picture's: the picture is cut off at the top, or tiled upwards.</summary>
    public float? DrawnHeight { get; set; }

    /// <summary>With a <see cref="DrawnHeight"/>, the top edge stays in place and the foot moves, as on a roller blind.</summary>
    public bool Hangs { get; set; }

    /// <summary>The share of the picture that is painted, from its top edge down. Has no effect with a <see cref="DrawnHeight"/>.</summary>
    public float FillAmount { get; set; } = 1;

    public override Box Bounds => Picture == null ? default : Place(Picture).Under(Node.ToWorld);

    public override void Read(Settings settings)
    {
        base.Read(settings);
        Color = settings.Color("color", Color.White);
        if (settings.Has("high")) DrawnHeight = settings.Length("high");
    }

    Box Place(Picture picture)
    {
        var place = picture.Place;
        if (DrawnHeight is not { } height) return place;
        var foot = Hangs ? place.Max.Y - height : place.Min.Y;
        return new Box(place.Min with { Y = foot }, place.Max with { Y = foot + height });
    }

    protected internal override void Paint(DrawList list)
    {
        if (Picture == null || Color.A <= 0) return;
        var color = Color;
        if (Material.Shader == Shader.Shade) color = color.WithAlpha(list.Shade = Math.Min(1, Color.A / FullShade));
        if (DrawnHeight is { } height) PaintUpwards(list, Picture, height);
        else if (FillAmount < 1) PaintTop(list, Picture, color);
        else list.Add(Picture, Picture.Place, Node.ToWorld, color);
        if (list.Overlay is { } overlay) list.Add(overlay, overlay.Place, Node.ToWorld, color);
    }

    void PaintTop(DrawList list, Picture picture, Color color)
    {
        var (place, cut) = (picture.Place, new Vector2(0, 1 - FillAmount));
        list.Add(picture, new Box(cut, Vector2.One), place with { Min = place.Min + place.Size * cut }, Node.ToWorld, color);
    }

    void PaintUpwards(DrawList list, Picture picture, float height)
    {
        var (tile, foot) = (picture.Place, Place(picture).Min);
        for (var done = 0f; done < height; done += tile.Size.Y)
        {
            var shown = Math.Min(1, (height - done) / tile.Size.Y);
            var low = foot + new Vector2(0, done);
            var place = new Box(low, low + tile.Size * new Vector2(1, shown));
            list.Add(picture, new Box(Vector2.Zero, new Vector2(1, shown)), place, Node.ToWorld, Color);
        }
    }
}
