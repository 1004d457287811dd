using System.Globalization;
using System.Text;
using SkiaSharp;

namespace QuorrinWorld.Engine;

/// <summary>A glyph as brush strokes: capitals are 100 high, 0,0 is the left end of the baseline, y grows downwards.</summary>
/// <param name="Width">The advance to the next glyph.</param>
sealed record Sign(SKPath Path, float Brush, bool IsFilled, float Width)
{
    public SKRect Bounds => SKRect.Inflate(Path.TightBounds, Brush / 2, Brush / 2);

    public void Paint(SKCanvas canvas)
    {
        using var paint = new SKPaint
        {
            Color = SKColors.White,
            IsAntialias = true,
            StrokeWidth = Brush,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
            Style = IsFilled ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Stroke,
        };
        canvas.DrawPath(Path, paint);
    }
}

/// <summary>
/// Supplies the glyph for each character: from the game's drawn alphabet, or else from a system font, thickened to match. A character
/// that no font has is an empty box.
/// </summary>
sealed class Handwriting
{
    const float Blank = 38;
    const float Thickening = 5;
    const float CapitalHeight = 100;
    const float IdeographSize = 125;

    static readonly Sign box = new(SKPath.ParseSvgPathData("M14 -96 L72 -96 L72 -2 L14 -2Z"), 8, IsFilled: false, 86);

    readonly Dictionary<Rune, Sign> signs = [];
    readonly List<SKTypeface> fonts = [];

    public Sign this[Rune rune] => signs.TryGetValue(rune, out var sign) ? sign : signs[rune] = Borrow(rune);

    /// <summary>Parses an alphabet: the brush's width, then one line for each glyph with its advance and its strokes.</summary>
    public void Learn(string alphabet)
    {
        var lines = alphabet.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        var brush = Number(lines[0]);
        foreach (var line in lines.Skip(1))
            if (line.Split(' ', 3) is [var name, var width, var strokes])
                signs[Rune.GetRuneAt(name, 0)] = new Sign(SKPath.ParseSvgPathData(strokes), brush, IsFilled: false, Number(width));
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    Sign Borrow(Rune rune)
    {
        if (Rune.IsWhiteSpace(rune)) return new Sign(new SKPath(), 0, IsFilled: false, Blank);
        if (FontWith(rune) is not { } typeface)
        {
            Log.Error($"no font of this system can write {rune} (U+{rune.Value:X4})");
            return box;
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
        var found = manager.MatchCharacter(null, SKFontStyle.Normal, ["zh-Hans"], rune.Value)
            ?? PlainestFirst(manager).FirstOrDefault(CanWrite);
        if (found != null) fonts.Add(found);
        return found;

        bool CanWrite(SKTypeface typeface)
        {
            using var font = new SKFont(typeface);
            return font.ContainsGlyph(rune.Value);
        }
    }

    /// <summary>The fallback for systems that can't match a font to a character. Sans-serif fonts suit the round brush best.</summary>
    static IEnumerable<SKTypeface> PlainestFirst(SKFontManager manager) => manager.FontFamilies
        .OrderByDescending(name => name.Contains("Sans")).ThenBy(name => name.Contains("Mono"))
            .ThenByDescending(name => name.EndsWith(" SC"))
        .Select(manager.MatchFamily);
}
