using System.Text;
using SkiaSharp;

namespace QuorrinWorld.Engine;

/// <summary>A glyph rasterised at one size: its picture, and that picture's box around the glyph's origin, y upwards.</summary>
readonly record struct Letter(Picture? Picture, Box Place);

/// <summary>The glyph cache. Glyphs are rasterised at run time in the sizes in which they are shown, so they are always sharp.</summary>
public sealed class Letters
{
    /// <summary>The line height when capitals are 100 high. Capitals are centred in the line.</summary>
    internal const float LineHeight = 150;
    internal const float Baseline = 125;

    /// <summary>Address of the drawn alphabet.</summary>
    public const string Address = "ui/letters";

    const int UsualSizes = 24;
    const int Margin = 1;    // so that the edges can fade out

    readonly Lazy<Handwriting> hand = new(Learn);
    readonly Dictionary<int, PaintedSize> sizes = [];

    static Handwriting Learn()
    {
        var hand = new Handwriting();
        if (World.Current.Assets.Load<TextAsset>(Address) is { } alphabet) hand.Learn(alphabet.Text);
        return hand;
    }

    internal float WidthOf(Rune sign) => hand.Value[sign].Width;

    /// <summary>The glyphs for a line height in pixels.</summary>
    internal PaintedSize AtSize(int pixels)
    {
        if (!sizes.TryGetValue(pixels, out var size))
        {
            if (sizes.Count >= UsualSizes) ForgetOldest();
            sizes[pixels] = size = new PaintedSize(hand.Value, pixels);
        }
        size.UsedAt = World.Current.Clock.Tick;
        return size;
    }

    /// <summary>Evicts the least recently used size, unless that size may still be on the screen.</summary>
    void ForgetOldest()
    {
        var (pixels, oldest) = sizes.MinBy(each => each.Value.UsedAt);
        if (oldest.UsedAt + 1 >= World.Current.Clock.Tick) return;
        sizes.Remove(pixels);
        oldest.Clear();
    }

    internal sealed class PaintedSize(Handwriting hand, int pixels)
    {
        readonly Dictionary<Rune, Letter> letters = [];

        public long UsedAt { get; set; }

        public Letter this[Rune sign] => letters.TryGetValue(sign, out var letter) ? letter : letters[sign] = Paint(sign);

        Letter Paint(Rune sign)
        {
            var strokes = hand[sign];
            if (strokes.Path.IsEmpty) return default;
            var scale = pixels / LineHeight;
            var bounds = strokes.Bounds;
            var scaled = new SKRect(bounds.Left * scale, bounds.Top * scale, bounds.Right * scale, bounds.Bottom * scale);
            var edges = SKRectI.Ceiling(scaled, outwards: true);
            edges.Inflate(Margin, Margin);

            using var bitmap = new SKBitmap(new SKImageInfo(edges.Width, edges.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
            using var canvas = new SKCanvas(bitmap);
            canvas.Clear();
            canvas.Translate(-edges.Left, -edges.Top);
            canvas.Scale(scale);
            strokes.Paint(canvas);

            var picture = World.Current.Drawing.LivePictures.Add($"letter {sign}", bitmap.GetPixelSpan(), edges.Width, edges.Height);
            var place = new Box(new(edges.Left / scale, -edges.Bottom / scale), new(edges.Right / scale, -edges.Top / scale));
            return new Letter(picture, place);
        }

        public void Clear()
        {
            foreach (var letter in letters.Values)
                if (letter.Picture != null) World.Current.Drawing.LivePictures.Remove(letter.Picture);
        }
    }
}
