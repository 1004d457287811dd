using System.Globalization;
using System.Text;
using System.Xml.Linq;
using SkiaSharp;

namespace QuorrinWorld.Engine;

/// <summary>A sign as a brush draws it: capitals are 100 high, 0,0 is its left end on the baseline, y grows downwards.</summary>
/// <param name="Width">Where the next sign begins.</param>
sealed record Sign(SKPath Path, float Brush, bool IsFilled, float Width)
{
    public SKRect Bounds => SKRect.Inflate(Path.TightBounds, Brush / 2, Brush / 2);

    public void Paint(SKCanvas canvas)
    {
        using var paint = new SKPaint
        {
            Color = SKColors.White, IsAntialias = true, StrokeWidth = Brush, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
            Style = IsFilled ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Stroke,
        };
        canvas.DrawPath(Path, paint);
    }
}

/// <summary>
/// How every sign is written: as somebody has drawn it, or, where nobody has, with a font of the system, thickened until
/// it looks like the work of the same brush.
/// </summary>
sealed class Handwriting
{
    const float Blank = 38;
    const float Thickening = 5;
    const float CapitalHeight = 100;
    const float IdeographSize = 125;

    readonly Dictionary<Rune, Sign> signs = [];
    readonly List<SKTypeface> fonts = [];

    public Sign this[Rune rune] => signs.TryGetValue(rune, out var sign) ? sign : signs[rune] = Borrow(rune);

    /// <summary>Takes over the signs of a drawing: a node each, named after the sign, with strokes and the node "next".</summary>
    public void Learn(string drawing)
    {
        var root = XElement.Parse(drawing);
        var brush = Number(root.Attribute("stroke-width")!.Value);
        foreach (var node in root.Elements().Where(element => NameOf(element) != null))
        {
            var strokes = string.Join(' ', node.Elements().Attributes("d").Select(strokes => strokes.Value));
            var next = node.Elements().Single(element => NameOf(element) == "next").Attribute("transform")!.Value;
            var width = Number(next["translate(".Length..next.IndexOfAny([' ', ')'])]);
            signs[Rune.GetRuneAt(NameOf(node)!, 0)] = new Sign(SKPath.ParseSvgPathData(strokes), brush, IsFilled: false, width);
        }
    }

    static string? NameOf(XElement element) =>
        element.Attributes().FirstOrDefault(attribute => attribute.Name.LocalName == "label")?.Value;

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    Sign Borrow(Rune rune)
    {
        if (Rune.IsWhiteSpace(rune)) return new Sign(new SKPath(), 0, IsFilled: false, Blank);
        if (FontWith(rune) is not { } typeface)
        {
            Log.Error($"no font of this system can write {rune}");
            return new Sign(new SKPath(), 0, IsFilled: false, Blank);
        }
        using var font = new SKFont(typeface, CapitalHeight) { Hinting = SKFontHinting.None };
        font.Size = rune.Value >= 0x2E80 ? IdeographSize : CapitalHeight * CapitalHeight / font.Metrics.CapHeight;
        var glyph = font.GetGlyph(rune.Value);
        return new Sign(font.GetGlyphPath(glyph) ?? new SKPath(), Thickening, IsFilled: true, font.MeasureText([glyph]) + Thickening);
    }

    SKTypeface? FontWith(Rune rune)
    {
        if (fonts.Find(CanWrite) is { } known) return known;
        var manager = SKFontManager.Default;
        var found = manager.MatchCharacter(rune.Value) ?? manager.FontFamilies.Select(manager.MatchFamily).FirstOrDefault(CanWrite);
        if (found != null) fonts.Add(found);
        return found;

        bool CanWrite(SKTypeface typeface)
        {
            using var font = new SKFont(typeface);
            return font.ContainsGlyph(rune.Value);
        }
    }
}
