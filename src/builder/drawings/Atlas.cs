using System.Collections.Concurrent;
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
    /// <summary>Counts the ways in which pictures were painted; a new one makes old pages worthless.</summary>
    const int Manner = 3;

    const string ListName = "list";

    readonly string folder;
    readonly Dictionary<string, PicturePlan> pictures = [];
    readonly List<int> pageHeights = [];
    readonly ConcurrentDictionary<int, Lazy<Sheet>> openSheets = [];

    Atlas(string folder) => this.folder = folder;

    /// <summary>Shapes that can't be painted.</summary>
    public ConcurrentBag<Shapes> Damaged { get; } = [];

    /// <summary>Files are named from the folder of all pages.</summary>
    public IEnumerable<PagePlan> Pages => pageHeights.Select((height, number) =>
        new PagePlan($"{Path.GetFileName(Path.GetDirectoryName(folder))}/{Path.GetFileName(folder)}/{number}", Page.Side, height));

    /// <summary>The picture of some shapes, on a page counted from 0 in this atlas; null when they show nothing.</summary>
    public PicturePlan? Picture(Shapes shapes) =>
        pictures.TryGetValue(shapes.Key, out var picture) && picture.Width > 0 ? picture : null;

    /// <param name="placeFolder">Holds the atlas that was made of this place before, if any.</param>
    /// <param name="isSharp">Makes pages of double density too.</param>
    public static Atlas Make(string placeFolder, IEnumerable<Shapes> wanted, bool isSharp)
    {
        var shapes = wanted.DistinctBy(each => each.Key).OrderBy(each => each.Key, StringComparer.Ordinal).ToList();
        var name = Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes($"{Manner} " + string.Concat(shapes.Select(each => each.Key)))));
        var atlas = new Atlas(Path.Combine(placeFolder, name[..12]));
        if (!atlas.TryOpen())
        {
            atlas.Paint(shapes, Previous(placeFolder));
            if (atlas.Damaged.IsEmpty) atlas.SaveList();
        }
        if (isSharp && atlas.Damaged.IsEmpty) atlas.PaintSharp(shapes);
        return atlas;
    }

    static Atlas? Previous(string placeFolder)
    {
        if (!Directory.Exists(placeFolder)) return null;
        var newest = Directory.GetDirectories(placeFolder).MaxBy(Directory.GetLastWriteTimeUtc);
        return newest != null && new Atlas(newest) is var atlas && atlas.TryOpen() ? atlas : null;
    }

    void Paint(List<Shapes> shapes, Atlas? previous)
    {
        var painted = new (SKRectI Box, byte[] Pixels)[shapes.Count];
        Parallel.For(0, shapes.Count, i => painted[i] = previous?.Cut(shapes[i]) ?? Paint(shapes[i]));

        var pages = new List<(PageLayout Layout, Sheet Sheet)>();
        foreach (var i in Enumerable.Range(0, shapes.Count).OrderByDescending(i => painted[i].Box.Height))
        {
            var (box, pixels) = painted[i];
            var (page, x, y) = (0, 0, 0);
            while (!box.IsEmpty)
            {
                if (page == pages.Count) pages.Add((new PageLayout(Page.Side, Page.Side), new Sheet(Page.Side, 1)));
                if (pages[page].Layout.TryPlace(box.Width + 2 * Sheet.Rim, box.Height + 2 * Sheet.Rim, out x, out y)) break;
                page++;
            }
            var place = new PicturePlan(page, x + Sheet.Rim, y + Sheet.Rim, box.Width, box.Height, -box.Left, -box.Top, GrainOf(shapes[i]));
            pictures[shapes[i].Key] = place;
            if (!box.IsEmpty) pages[page].Sheet.Paste(pixels, place);
        }

        Directory.CreateDirectory(folder);
        pageHeights.AddRange(pages.Select(page => page.Layout.Used));
        Parallel.For(0, pages.Count, i => pages[i].Sheet.Save(Path.Combine(folder, $"{i}"), pageHeights[i]));
    }

    /// <summary>A room is as wide as the screen and has less paper grain than the things in it.</summary>
    static float GrainOf(Shapes shapes) => shapes.Frame is { Width: >= Screen.StandardWidth } ? 0.2f : Engine.Picture.UsualGrain;

    (SKRectI, byte[]) Paint(Shapes shapes)
    {
        try
        {
            using var painter = new Painter(shapes.Markup);
            var box = painter.Box(shapes.Frame);
            return (box, box.IsEmpty ? [] : painter.Paint(box, 1));
        }
        catch (FormatException)
        {
            Damaged.Add(shapes);
            return default;
        }
    }

    /// <summary>What an earlier atlas already has.</summary>
    (SKRectI, byte[])? Cut(Shapes shapes)
    {
        if (!pictures.TryGetValue(shapes.Key, out var place)) return null;
        var box = SKRectI.Create(-(int)place.PivotX, -(int)place.PivotY, place.Width, place.Height);
        return (box, box.IsEmpty ? [] : openSheets.GetOrAdd(place.Page, OpenSheet).Value.Cut(place));
    }

    Lazy<Sheet> OpenSheet(int page) => new(() => Sheet.Open(Path.Combine(folder, $"{page}"), pageHeights[page], 1));

    /// <summary>The same pages once more, with four pixels for each.</summary>
    void PaintSharp(List<Shapes> shapes)
    {
        for (var page = 0; page < pageHeights.Count; page++)
        {
            var file = Path.Combine(folder, $"{page}{Assets.SharpEnding}");
            if (File.Exists(file)) continue;
            var sheet = new Sheet(pageHeights[page], 2);
            Parallel.ForEach(shapes.Where(each => Picture(each)?.Page == page), each =>
            {
                var place = pictures[each.Key];
                using var painter = new Painter(each.Markup);
                sheet.Paste(painter.Paint(SKRectI.Create(-(int)place.PivotX, -(int)place.PivotY, place.Width, place.Height), 2), place);
            });
            sheet.Save(file + ".new", pageHeights[page]);
            File.Move(file + ".new", file);
        }
    }

    void SaveList()
    {
        using var writer = new BinaryWriter(File.Create(Path.Combine(folder, ListName)));
        writer.Write(Manner);
        writer.Write7BitEncodedInt(pageHeights.Count);
        foreach (var height in pageHeights) writer.Write(height);
        writer.Write7BitEncodedInt(pictures.Count);
        foreach (var (key, picture) in pictures)
        {
            writer.Write(key);
            writer.Write(MemoryMarshal.AsBytes(new ReadOnlySpan<PicturePlan>(in picture)));
        }
    }

    /// <summary>False when there is nothing, or nothing whole, or something of another time.</summary>
    bool TryOpen()
    {
        var file = Path.Combine(folder, ListName);
        if (!File.Exists(file)) return false;
        try
        {
            using var reader = new BinaryReader(File.OpenRead(file));
            if (reader.ReadInt32() != Manner) return false;
            pageHeights.AddRange(reader.ReadList(each => each.ReadInt32()));
            for (var left = reader.ReadCount(); left > 0; left--)
                pictures[reader.ReadString()] = MemoryMarshal.Read<PicturePlan>(reader.ReadBytes(Marshal.SizeOf<PicturePlan>()));
            return true;
        }
        catch (Exception fault) when (fault is IOException or FormatException or ArgumentException)
        {
            pageHeights.Clear();
            pictures.Clear();
            return false;
        }
    }
}
