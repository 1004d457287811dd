using System.Text;
using SkiaSharp;

namespace QuorrinWorld.Engine;

/// <summary>A sign painted at one size: its picture, and where that lies around the sign's 0,0, y upwards.</summary>
readonly record struct Letter(Picture? Picture, Box Place);

/// <summary>The game's alphabet. Signs are painted while it runs, at the sizes in which they are seen, so they are always sharp.</summary>
public sealed class Letters
{
    /// <summary>From one line to the next, where capitals are 100 high. They stand in its middle.</summary>
    internal const float LineHeight = 150;
    internal const float Baseline = 125;

    /// <summary>Where the content keeps the signs that somebody has drawn.</summary>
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

    /// <summary>The signs as they look when a line is so many pixels high.</summary>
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

    /// <summary>What may still be on the screen is kept.</summary>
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
            var edges = SKRectI.Ceiling(new SKRect(bounds.Left * scale, bounds.Top * scale, bounds.Right * scale, bounds.Bottom * scale), outwards: true);
            edges.Inflate(Margin, Margin);

            using var bitmap = new SKBitmap(new SKImageInfo(edges.Width, edges.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
            using var canvas = new SKCanvas(bitmap);
            canvas.Clear();
            canvas.Translate(-edges.Left, -edges.Top);
            canvas.Scale(scale);
            strokes.Paint(canvas);

            var picture = World.Current.Drawing.LivePictures.Add($"letter {sign}", bitmap.GetPixelSpan(), edges.Width, edges.Height);
            return new Letter(picture, new Box(new(edges.Left / scale, -edges.Bottom / scale), new(edges.Right / scale, -edges.Top / scale)));
        }

        public void Clear()
        {
            foreach (var letter in letters.Values)
                if (letter.Picture != null) World.Current.Drawing.LivePictures.Remove(letter.Picture);
        }
    }
}
