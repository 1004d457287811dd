using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>A picture on a canvas, stretched over its rectangle.</summary>
public sealed class Image : Graphic, ISized, IShowsPicture
{
    public Picture? Picture { get; set { field = value; WishChanged(); } }

    /// <summary>The fraction of the picture that is shown, from the left.</summary>
    public float FillAmount { get; set; } = 1;

    /// <summary>So many pixels at each edge of the picture keep their size: only its middle is stretched.</summary>
    public float Border { get; set; }

    public Vector2 PreferredSize => Picture?.Size ?? Vector2.Zero;

    /// <summary>Gives the rectangle the picture's own size.</summary>
    public void SetNativeSize()
    {
        if (Picture != null && Node.Get<RectTransform>() is { } rect) rect.Size = Picture.Size;
    }

    /// <summary>A rectangle without a size takes the size and pivot of the picture.</summary>
    protected override void OnAdded()
    {
        if (Picture == null || Node.Get<RectTransform>() is not { } rect || rect.Size != Vector2.Zero) return;
        rect.Pivot = Picture.Pivot / Picture.Size;
        rect.Size = Picture.Size;
    }

    public override void Read(Settings settings)
    {
        base.Read(settings);
        FillAmount = settings.Number("filled", 1);
        Border = settings.Number("border");
    }

    protected internal override void Paint(DrawList list, in Matrix3x2 toWorld, Color color)
    {
        var shown = Math.Clamp(FillAmount, 0, 1);
        if (Picture == null || color.A <= 0 || shown == 0 || Node.Get<RectTransform>()?.Rect is not { } place) return;
        var part = new Vector2(shown, 1);
        var filled = new Box(place.Min, place.Min + place.Size * part);
        if (Border > 0) PaintInNine(list, Picture, filled, toWorld, color);
        else list.Add(Picture, new Box(Vector2.Zero, part), filled, toWorld, color);
    }

    void PaintInNine(DrawList list, Picture picture, Box place, in Matrix3x2 toWorld, Color color)
    {
        var border = Vector2.Min(new Vector2(Border), Vector2.Min(picture.Size - Vector2.One, place.Size) / 2);
        ReadOnlySpan<Vector2> from = [Vector2.Zero, border / picture.Size, Vector2.One - border / picture.Size, Vector2.One];
        ReadOnlySpan<Vector2> to = [place.Min, place.Min + border, place.Max - border, place.Max];
        for (var i = 0; i < 9; i++) list.Add(picture, Piece(from, i % 3, i / 3), Piece(to, i % 3, i / 3), toWorld, color);

        static Box Piece(ReadOnlySpan<Vector2> cuts, int x, int y) => new(new(cuts[x].X, cuts[y].Y), new(cuts[x + 1].X, cuts[y + 1].Y));
    }
}
