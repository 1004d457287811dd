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

    const int MostSizes = 24;
    const int Margin = 1;    // so that the edges can fade out

    readonly Handwriting hand = new();
    readonly Dictionary<int, PaintedSize> sizes = [];

    /// <summary>Takes over the signs of a drawing; all others come from the fonts of the system.</summary>
    public void Learn(string drawing) => hand.Learn(drawing);

    internal float WidthOf(Rune sign) => hand[sign].Width;

    /// <summary>The signs as they look when a line is so many pixels high.</summary>
    internal PaintedSize AtSize(int pixels)
    {
        if (!sizes.TryGetValue(pixels, out var size))
        {
            if (sizes.Count == MostSizes) Forget(sizes.MinBy(each => each.Value.UsedAt).Key);
            sizes[pixels] = size = new PaintedSize(hand, pixels);
        }
        size.UsedAt = World.Current.Clock.Tick;
        return size;
    }

    void Forget(int pixels)
    {
        sizes.Remove(pixels, out var size);
        size!.Clear();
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
