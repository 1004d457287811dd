using System.Numerics;

namespace QuorrinWorld.Engine;

// Painted surfaces, and erasers that bring a surface back.
public sealed partial class DrawList
{
    Coat? coat;

    /// <summary>Lays a pattern over the next quads; null for none.</summary>
    void PutOn(Coat? next)
    {
        if (next == null && coat == null) return;
        CloseCommand();
        coat = next;
        if (next is { } one) NumberOf(one.Pattern.Page);
    }

    /// <summary>A renderer with two paints is painted twice, the second time within the disc of the next paint.</summary>
    void PaintCoated(Renderer renderer, MaterialSettings paint)
    {
        var (surface, before) = (SurfaceOf(paint, renderer), look);
        Cover(surface);
        renderer.Paint(this);
        if (paint.Float(PaintSettings.NextSwitch) != 1) return;

        var (center, radius) = (paint.Vector(PaintSettings.DiscCenter).AsVector2(), paint.Float(PaintSettings.DiscRadius));
        var pattern = paint.Picture(PaintSettings.NextPattern) ?? World.Current.Drawing.Brushes.White;
        look = before with { Tint = before.Tint * ColorOr(paint, PaintSettings.NextColor) };
        PutOn(Repeated(pattern, paint.Float(PaintSettings.NextScale), paint, surface) with { DiscCenter = center, DiscRadius = radius });
        PushClip(Box.Around(center, new Vector2(2 * radius)));
        renderer.Paint(this);
        PopClip();
    }

    /// <summary>Whether the present material has paint for <see cref="Cover"/>.</summary>
    internal bool IsPainted => look.Paint != null;

    /// <summary>Puts the present material's paint on the next quads.</summary>
    /// <param name="surface">Where the painted surface lies in the world.</param>
    internal void Cover(in Box surface)
    {
        if (look.Paint is not { } paint) return;
        if (paint.Float(PaintSettings.TEX_MASK_ENABLE_PROP) == 1 && paint.Picture(PaintSettings.TEX_MASK_PROP) is { } face)
            PutOn(new Coat(face, Coat.Over(surface, Matrix3x2.Identity)));
        if (paint.Float(PaintSettings.Switch) != 1) return;
        look = look with { Tint = look.Tint * ColorOr(paint, PaintSettings.Color) };
        if (paint.Picture(PaintSettings.Pattern) is { } pattern)
            PutOn(Repeated(pattern, paint.Float(PaintSettings.Scale), paint, surface));
    }

    /// <summary>An eraser shows the pictures of the masks that cut it, and so brings back what was there before the drawing.</summary>
    void Erase(Renderer eraser)
    {
        foreach (var mask in activeMasks)
        {
            if (mask.Picture is not { } picture || !mask.Bounds.Overlaps(eraser.Bounds)) continue;
            PutOn(new Coat(picture, Coat.Over(picture.Place, mask.Node.ToWorld)) { Grain = picture.Grain });
            eraser.Paint(this);
        }
    }

    static Box SurfaceOf(MaterialSettings paint, Renderer renderer) =>
        paint.Has(PaintSettings.SurfaceMax)
            ? new Box(paint.Vector(PaintSettings.SurfaceMin).AsVector2(), paint.Vector(PaintSettings.SurfaceMax).AsVector2())
            : renderer.Bounds;

    static Coat Repeated(Picture pattern, float scale, MaterialSettings paint, in Box surface) =>
        new(pattern, Coat.Over(surface, Matrix3x2.Identity))
        {
            Tiles = surface.Size / (pattern.Place.Size * (scale == 0 ? 1 : scale)),
            Focus = new Vector2(paint.Float(PaintSettings.FocusRatio), paint.Float(PaintSettings.FocusX)),
        };

    static Color ColorOr(MaterialSettings paint, string name) => paint.Has(name) ? paint.Color(name) : Color.White;
}
