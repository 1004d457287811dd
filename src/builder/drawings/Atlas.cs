using System.IO.Compression;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using QuorrinWorld.Engine;
using SkiaSharp;

namespace QuorrinWorld.Builder;

/// <summary>
/// The pictures of one place, laid out on pages of their own, so that a scene loads few pages. It lies in a folder
/// named after what is on it: the same pictures are never painted twice.
/// </summary>
sealed class Atlas
{
    /// <summary>Each picture's edge is repeated around it by so much, so that no neighbour shines through when it is scaled.</summary>
    const int Rim = 2;

    /// <summary>Counts the ways in which pictures were painted; a new one makes old pages worthless.</summary>
    const int Manner = 1;

    const string ListName = "list";

    readonly string folder;
    readonly Dictionary<string, PicturePlan> pictures = [];
    readonly List<int> pageHeights = [];
    readonly Dictionary<int, byte[]> openPages = [];

    Atlas(string folder) => this.folder = folder;

    /// <summary>Shapes that can't be painted.</summary>
    public List<Shapes> Damaged { get; } = [];

    /// <summary>Files are named from the folder of all pages.</summary>
    public IEnumerable<PagePlan> Pages => pageHeights.Select((height, number) =>
        new PagePlan($"{Path.GetFileName(Path.GetDirectoryName(folder))}/{Path.GetFileName(folder)}/{number}", Page.Side, height));

    /// <summary>The picture of some shapes, on a page counted from 0 in this atlas; null when they show nothing.</summary>
    public PicturePlan? Picture(Shapes shapes) =>
        pictures.TryGetValue(shapes.Key, out var picture) && picture.Width > 0 ? picture : null;

    /// <param name="placeFolder">Holds the atlas that was made of this place before, if any.</param>
    public static Atlas Make(string placeFolder, IEnumerable<Shapes> wanted)
    {
        var shapes = wanted.DistinctBy(each => each.Key).OrderBy(each => each.Key, StringComparer.Ordinal).ToList();
        var name = Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes($"{Manner} " + string.Concat(shapes.Select(each => each.Key)))));
        var atlas = new Atlas(Path.Combine(placeFolder, name[..12]));
        if (atlas.TryOpen()) return atlas;

        atlas.Paint(shapes, Previous(placeFolder));
        if (atlas.Damaged.Count == 0) atlas.SaveList();
        return atlas;
    }

    static Atlas? Previous(string placeFolder)
    {
        if (!Directory.Exists(placeFolder)) return null;
        var newest = Directory.GetDirectories(placeFolder).Where(each => File.Exists(Path.Combine(each, ListName))).MaxBy(Directory.GetLastWriteTimeUtc);
        return newest != null && new Atlas(newest) is var atlas && atlas.TryOpen() ? atlas : null;
    }

    void Paint(List<Shapes> shapes, Atlas? previous)
    {
        var painted = new (SKRectI Box, byte[] Pixels)[shapes.Count];
        Parallel.For(0, shapes.Count, i =>
        {
            if (previous?.Cut(shapes[i].Key) is { } cut) painted[i] = cut;
            else if (!TryPaint(shapes[i], out painted[i])) lock (Damaged) Damaged.Add(shapes[i]);
        });

        var pages = new List<(PageLayout Layout, byte[] Pixels)>();
        foreach (var i in Enumerable.Range(0, shapes.Count).OrderByDescending(i => painted[i].Box.Height))
        {
            var (box, pixels) = painted[i];
            var (page, x, y) = (0, 0, 0);
            while (!box.IsEmpty)
            {
                if (page == pages.Count) pages.Add((new PageLayout(Page.Side, Page.Side), new byte[Page.Side * Page.Side * 4]));
                if (pages[page].Layout.TryPlace(box.Width + 2 * Rim, box.Height + 2 * Rim, out x, out y)) break;
                page++;
            }
            pictures[shapes[i].Key] = new PicturePlan(page, x + Rim, y + Rim, box.Width, box.Height, -box.Left, -box.Top);
            if (!box.IsEmpty) Paste(pixels, pictures[shapes[i].Key], pages[page].Pixels);
        }

        Directory.CreateDirectory(folder);
        pageHeights.AddRange(pages.Select(page => page.Layout.Used));
        Parallel.For(0, pages.Count, i =>
        {
            using var stream = new DeflateStream(File.Create(Path.Combine(folder, $"{i}")), CompressionLevel.Fastest);
            stream.Write(pages[i].Pixels, 0, Page.Side * pageHeights[i] * 4);
        });
    }

    static bool TryPaint(Shapes shapes, out (SKRectI Box, byte[] Pixels) painted)
    {
        painted = default;
        try
        {
            using var painter = new Painter(shapes.Markup);
            var box = painter.Box(shapes.Frame);
            painted = (box, box.IsEmpty ? [] : painter.Paint(box, 1));
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }

    static void Paste(byte[] pixels, PicturePlan place, byte[] page)
    {
        var from = MemoryMarshal.Cast<byte, uint>(pixels.AsSpan());
        var to = MemoryMarshal.Cast<byte, uint>(page.AsSpan());
        for (var y = -Rim; y < place.Height + Rim; y++)
        {
            var row = from.Slice(Math.Clamp(y, 0, place.Height - 1) * place.Width, place.Width);
            var target = to.Slice((place.Y + y) * Page.Side + place.X - Rim, place.Width + 2 * Rim);
            target[..Rim].Fill(row[0]);
            row.CopyTo(target[Rim..]);
            target[(Rim + place.Width)..].Fill(row[^1]);
        }
    }

    (SKRectI Box, byte[] Pixels)? Cut(string key)
    {
        if (!pictures.TryGetValue(key, out var place)) return null;
        var pixels = new byte[place.Width * place.Height * 4];
        if (place.Width > 0)
        {
            var page = OpenPage(place.Page);
            for (var y = 0; y < place.Height; y++)
                page.AsSpan(((place.Y + y) * Page.Side + place.X) * 4, place.Width * 4).CopyTo(pixels.AsSpan(y * place.Width * 4));
        }
        return (SKRectI.Create(-(int)place.PivotX, -(int)place.PivotY, place.Width, place.Height), pixels);
    }

    byte[] OpenPage(int number)
    {
        lock (openPages)
        {
            if (openPages.TryGetValue(number, out var pixels)) return pixels;
            using var file = new DeflateStream(File.OpenRead(Path.Combine(folder, $"{number}")), CompressionMode.Decompress);
            file.ReadExactly(pixels = new byte[Page.Side * pageHeights[number] * 4]);
            return openPages[number] = pixels;
        }
    }

    void SaveList()
    {
        using var writer = new BinaryWriter(File.Create(Path.Combine(folder, ListName)));
        writer.Write7BitEncodedInt(pageHeights.Count);
        foreach (var height in pageHeights) writer.Write(height);
        writer.Write7BitEncodedInt(pictures.Count);
        foreach (var (key, picture) in pictures)
        {
            writer.Write(key);
            writer.Write(MemoryMarshal.AsBytes(new ReadOnlySpan<PicturePlan>(in picture)));
        }
    }

    bool TryOpen()
    {
        var file = Path.Combine(folder, ListName);
        if (!File.Exists(file)) return false;
        using var reader = new BinaryReader(File.OpenRead(file));
        pageHeights.AddRange(reader.ReadList(each => each.ReadInt32()));
        for (var left = reader.ReadCount(); left > 0; left--)
            pictures[reader.ReadString()] = MemoryMarshal.Read<PicturePlan>(reader.ReadBytes(Marshal.SizeOf<PicturePlan>()));
        return true;
    }
}
