using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>A picture on a canvas, stretched over its rectangle.</summary>
public sealed class Image : Graphic, ISized, IShowsPicture
{
    public Picture? Picture { get; set { field = value; WishChanged(); } }

    /// <summary>The fraction of the picture that is shown, from the left.</summary>
    public float FillAmount { get; set; } = 1;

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
    }

    protected internal override void Paint(DrawList list, in Matrix3x2 toWorld, Color color)
    {
        var shown = Math.Clamp(FillAmount, 0, 1);
        if (Picture == null || color.A <= 0 || shown == 0 || Node.Get<RectTransform>()?.Rect is not { } place) return;
        var part = new Vector2(shown, 1);
        list.Add(Picture, new Box(Vector2.Zero, part), new Box(place.Min, place.Min + place.Size * part), toWorld, color);
    }
}
