using System.IO.Compression;
using System.Runtime.InteropServices;
using QuorrinWorld.Engine;
using SkiaSharp;

namespace QuorrinWorld.Builder;

/// <summary>The pictures of one place, laid out on pages of their own, so that a scene loads few pages.</summary>
sealed class Atlas
{
    /// <summary>Each picture's edge is repeated around it by so much, so that no neighbour shines through when it is scaled.</summary>
    const int Rim = 2;

    readonly record struct Painted(SKRectI Box, byte[] Pixels);

    /// <summary>Pages are counted from 0 in this atlas.</summary>
    public Dictionary<Shapes, PicturePlan> Pictures { get; } = [];

    public List<PagePlan> Pages { get; } = [];

    public static Atlas Make(string name, IReadOnlyCollection<Shapes> wanted, string pagesFolder)
    {
        var painted = new Painted[wanted.Count];
        var shapes = wanted.ToArray();
        Parallel.For(0, shapes.Length, i =>
        {
            using var painter = new Painter(shapes[i].Markup);
            var box = painter.Box(shapes[i].Frame);
            painted[i] = new Painted(box, box.IsEmpty ? [] : painter.Paint(box, 1));
        });

        var atlas = new Atlas();
        var layouts = new List<PageLayout>();
        var pages = new List<byte[]>();
        foreach (var i in Enumerable.Range(0, shapes.Length).OrderByDescending(i => painted[i].Box.Height))
        {
            var (box, pixels) = painted[i];
            if (box.IsEmpty) continue;
            var (page, x, y) = (0, 0, 0);
            while (true)
            {
                if (page == layouts.Count)
                {
                    layouts.Add(new PageLayout(Page.Side, Page.Side));
                    pages.Add(new byte[Page.Side * Page.Side * 4]);
                }
                if (layouts[page].TryPlace(box.Width + 2 * Rim, box.Height + 2 * Rim, out x, out y)) break;
                page++;
            }
            Copy(pixels, box.Width, box.Height, pages[page], x, y);
            atlas.Pictures[shapes[i]] = new PicturePlan(page, x + Rim, y + Rim, box.Width, box.Height, -box.Left, -box.Top);
        }
        for (var i = 0; i < pages.Count; i++)
        {
            var file = $"{name.Replace('/', '-')}-{i}";
            atlas.Pages.Add(new PagePlan(file, Page.Side, layouts[i].Used));
            using var stream = new DeflateStream(File.Create(Path.Combine(pagesFolder, file)), CompressionLevel.Fastest);
            stream.Write(pages[i], 0, Page.Side * layouts[i].Used * 4);
        }
        return atlas;
    }

    static void Copy(byte[] pixels, int width, int height, byte[] page, int left, int top)
    {
        var from = MemoryMarshal.Cast<byte, uint>(pixels);
        var to = MemoryMarshal.Cast<byte, uint>(page.AsSpan());
        for (var y = -Rim; y < height + Rim; y++)
        {
            var row = from.Slice(Math.Clamp(y, 0, height - 1) * width, width);
            var target = to.Slice((top + Rim + y) * Page.Side + left, width + 2 * Rim);
            target[..Rim].Fill(row[0]);
            row.CopyTo(target[Rim..]);
            target[(Rim + width)..].Fill(row[^1]);
        }
    }
}
