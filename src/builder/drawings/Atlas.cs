using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using QuorrinWorld.Engine;
using SkiaSharp;

namespace QuorrinWorld.Builder;

/// <summary>
/// The pictures of one drawing, packed on pages of their own, so that a scene only loads its own drawings. The atlas's folder is
/// named by a hash of its shapes, so the same pictures are never painted twice.
/// </summary>
sealed class Atlas
{
    /// <summary>The version of the painting code. Raising it invalidates all existing pages.</summary>
    const int Version = 7;

    /// <summary>How wide or high a picture can be, in pixels.</summary>
    public const int Largest = Page.Side - 2 * Sheet.Rim;

    const string ListName = "list";

    /// <summary>How many earlier atlases of a drawing are kept: for an undo, and for a game that is still running.</summary>
    const int Kept = 3;

    readonly string folder;
    readonly Dictionary<string, PicturePlan> pictures = [];
    readonly List<SKSizeI> pageSizes = [];
    readonly ConcurrentDictionary<(int Page, int Density), Lazy<Sheet>> openSheets = [];

    Atlas(string folder) => this.folder = folder;

    /// <summary>Shapes that can't be painted.</summary>
    public ConcurrentBag<Shapes> Damaged { get; } = [];

    /// <summary>The pages, with file names relative to the folder of all pages.</summary>
    public IEnumerable<PagePlan> Pages => pageSizes.Select((size, number) =>
        new PagePlan($"{Path.GetFileName(Path.GetDirectoryName(folder))}/{Path.GetFileName(folder)}/{number}", size.Width, size.Height));

    /// <summary>The picture of some shapes, on a page counted from 0 in this atlas; null when they show nothing.</summary>
    public PicturePlan? Picture(Shapes shapes) =>
        pictures.TryGetValue(shapes.Key, out var picture) && picture.Width > 0 ? picture : null;

    /// <param name="ownFolder">Holds the atlas that was made of this drawing before, if any.</param>
    /// <param name="isSharp">Makes pages of double density too.</param>
    public static Atlas Make(string ownFolder, IEnumerable<Shapes> wanted, bool isSharp)
    {
        var shapes = wanted.DistinctBy(each => each.Key).OrderBy(each => each.Key, StringComparer.Ordinal).ToList();
        var keys = string.Concat(shapes.Select(each => each.Key));
        var name = Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes($"{Version} {keys}")));
        var atlas = new Atlas(Path.Combine(ownFolder, name[..12]));
        var earlier = Earlier(atlas.folder);
        var previous = new Lazy<Atlas?>(() => earlier.Select(folder => new Atlas(folder)).FirstOrDefault(each => each.TryOpen()));
        if (!atlas.TryOpen())
        {
            atlas.Paint(shapes, previous.Value);
            if (atlas.Damaged.IsEmpty) atlas.SaveList();
        }
        if (isSharp && atlas.Damaged.IsEmpty) atlas.PaintSharp(shapes, previous);
        DeleteOld(earlier);
        return atlas;
    }

    /// <summary>The folders of other atlases of the same drawing, the newest first.</summary>
    public static List<string> Earlier(string folder) => Directory.Exists(Path.GetDirectoryName(folder))
        ? [.. Directory.GetDirectories(Path.GetDirectoryName(folder)!).Where(other => other != folder)
            .OrderByDescending(Directory.GetLastWriteTimeUtc)]
        : [];

    public static void DeleteOld(List<string> earlier)
    {
        foreach (var old in earlier.Skip(Kept)) Directory.Delete(old, recursive: true);
    }

    void Paint(List<Shapes> shapes, Atlas? previous)
    {
        var painted = new (SKRectI Box, byte[] Pixels)[shapes.Count];
        Parallel.For(0, shapes.Count, i =>
            painted[i] = previous?.Box(shapes[i]) is { } box ? (box, previous.Cut(shapes[i], 1)!) : Paint(shapes[i]));

        var packing = Packing.Smallest(Array.ConvertAll(painted, each => WithRim(each.Box.Size)));
        foreach (var (i, (page, x, y)) in packing.Places.Index())
        {
            var box = painted[i].Box;
            pictures[shapes[i].Key] =
                new PicturePlan(page, x + Sheet.Rim, y + Sheet.Rim, box.Width, box.Height, -box.Left, -box.Top, GrainOf(shapes[i]));
        }

        Directory.CreateDirectory(folder);
        pageSizes.AddRange(packing.PageSizes);
        var sheets = pageSizes.ConvertAll(size => new Sheet(size, 1));
        for (var i = 0; i < shapes.Count; i++)
            if (Picture(shapes[i]) is { } place) sheets[place.Page].Paste(painted[i].Pixels, place);
        for (var page = 0; page < sheets.Count; page++) sheets[page].Save(PageFile(page, 1));
    }

    public static SKSizeI WithRim(SKSizeI size) =>
        size.IsEmpty ? size : new SKSizeI(size.Width + 2 * Sheet.Rim, size.Height + 2 * Sheet.Rim);

    /// <summary>A room is as wide as the screen and has less paper grain than the things in it.</summary>
    static float GrainOf(Shapes shapes) => shapes.Frame is { Width: >= Screen.StandardWidth } ? 0.2f : Engine.Picture.UsualGrain;

    (SKRectI, byte[]) Paint(Shapes shapes)
    {
        try
        {
            using var painter = new Painter(shapes.Markup);
            var box = painter.Box(shapes.Frame);
            if (Math.Max(box.Width, box.Height) > Largest) throw new FormatException("no page has room for it");
            return (box, box.IsEmpty ? [] : painter.Paint(box, 1));
        }
        catch (FormatException)
        {
            Damaged.Add(shapes);
            return default;
        }
    }

    /// <summary>A picture's rectangle relative to its node; null when this atlas doesn't have the picture.</summary>
    SKRectI? Box(Shapes shapes) => pictures.TryGetValue(shapes.Key, out var place) ? Box(place) : null;

    static SKRectI Box(PicturePlan place) => SKRectI.Create(-(int)place.PivotX, -(int)place.PivotY, place.Width, place.Height);

    /// <summary>A picture's pixels; null when this atlas doesn't have them at this density.</summary>
    byte[]? Cut(Shapes shapes, int density)
    {
        if (!pictures.TryGetValue(shapes.Key, out var place)) return null;
        if (place.Width == 0) return [];
        var file = PageFile(place.Page, density);
        return File.Exists(file)
            ? openSheets.GetOrAdd((place.Page, density), _ => new(() => Sheet.Open(file, pageSizes[place.Page], density))).Value.Cut(place)
            : null;
    }

    string PageFile(int page, int density) => Path.Combine(folder, $"{page}{(density > 1 ? Assets.SharpEnding : "")}");

    /// <summary>Paints the missing pages of double density.</summary>
    void PaintSharp(List<Shapes> shapes, Lazy<Atlas?> previous)
    {
        for (var page = 0; page < pageSizes.Count; page++)
        {
            var file = PageFile(page, 2);
            if (File.Exists(file)) continue;
            var sheet = new Sheet(pageSizes[page], 2);
            Parallel.ForEach(shapes.Where(each => Picture(each)?.Page == page), each =>
                sheet.Paste(previous.Value?.Cut(each, 2) ?? PaintSharp(each, Box(pictures[each.Key])), pictures[each.Key]));
            sheet.Save(file + ".new");
            File.Move(file + ".new", file);
        }
    }

    static byte[] PaintSharp(Shapes shapes, SKRectI box)
    {
        using var painter = new Painter(shapes.Markup);
        return painter.Paint(box, 2);
    }

    void SaveList()
    {
        using var writer = new BinaryWriter(File.Create(Path.Combine(folder, ListName)));
        writer.Write(Version);
        writer.Write7BitEncodedInt(pageSizes.Count);
        foreach (var size in pageSizes)
        {
            writer.Write(size.Width);
            writer.Write(size.Height);
        }
        writer.Write7BitEncodedInt(pictures.Count);
        foreach (var (key, picture) in pictures)
        {
            writer.Write(key);
            foreach (var number in new[] { picture.Page, picture.X, picture.Y, picture.Width, picture.Height }) writer.Write(number);
            foreach (var number in new[] { picture.PivotX, picture.PivotY, picture.Grain }) writer.Write(number);
        }
    }

    /// <summary>Reads the atlas's list. False when the list is missing, damaged, or of another version.</summary>
    bool TryOpen()
    {
        var file = Path.Combine(folder, ListName);
        if (!File.Exists(file)) return false;
        try
        {
            using var reader = new BinaryReader(File.OpenRead(file));
            if (reader.ReadInt32() != Version) return false;
            pageSizes.AddRange(reader.ReadList(each => new SKSizeI(each.ReadInt32(), each.ReadInt32())));
            for (var left = reader.ReadCount(); left > 0; left--)
                pictures[reader.ReadString()] = ReadPicture(reader);
            return true;
        }
        catch (Exception fault) when (fault is IOException or FormatException or ArgumentException)
        {
            pageSizes.Clear();
            pictures.Clear();
            return false;
        }
    }

    static PicturePlan ReadPicture(BinaryReader list) => new(list.ReadInt32(), list.ReadInt32(), list.ReadInt32(), list.ReadInt32(),
        list.ReadInt32(), list.ReadSingle(), list.ReadSingle(), list.ReadSingle());
}
