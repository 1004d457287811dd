using System.Runtime.InteropServices;

namespace QuorrinWorld.Engine;

/// <summary>The kinds of assets. Several kinds may share an address: a cup has a drawing and a sound.</summary>
public enum AssetKind : byte
{
    Template,
    Text,
    Sound,
    Material,
    Clips,
}

/// <summary>A page of pictures: the name of its file, and its size at single density.</summary>
public readonly record struct PagePlan(string File, int Width, int Height)
{
    public static PagePlan Read(BinaryReader reader) => new(reader.ReadString(), reader.ReadInt32(), reader.ReadInt32());

    public static void Write(BinaryWriter writer, PagePlan page)
    {
        writer.Write(page.File);
        writer.Write(page.Width);
        writer.Write(page.Height);
    }
}

/// <summary>A picture's rectangle on its page, and its pivot in that rectangle: logical pixels, y downwards.</summary>
/// <param name="ToDyeMap">How many pictures further on its <see cref="Picture.DyeMap"/> stands; 0 when it takes no dye.</param>
public readonly record struct PicturePlan(
    int Page, int X, int Y, int Width, int Height, float PivotX, float PivotY, float Grain, int ToDyeMap = 0);

/// <summary>
/// The index of all built assets, by address. It contains the small assets; pages and sounds are files beside it. An asset is only
/// parsed when it is asked for.
/// </summary>
public sealed class Catalogue
{
    public const string FileName = "catalogue";

    internal const int Mark = 0x33435751;    // "QWC3"

    readonly Dictionary<string, ReadOnlyMemory<byte>>[] byKind = [[], [], [], [], []];

    public IReadOnlyList<PagePlan> Pages { get; private init; } = [];
    public IReadOnlyList<PicturePlan> Pictures { get; private init; } = [];

    /// <remarks>The file has the pages, the pictures, the contents of all addresses, and then the index into those.</remarks>
    public static Catalogue Read(byte[] file)
    {
        using var reader = new BinaryReader(new MemoryStream(file));
        var catalogue = ReadPictures(reader);
        var length = reader.ReadCount();
        var contents = file.AsMemory((int)reader.BaseStream.Position, length);
        reader.BaseStream.Position += length;
        foreach (var addresses in catalogue.byKind)
            for (var left = reader.ReadCount(); left > 0; left--)
                addresses[reader.ReadString()] = contents.Slice(reader.ReadInt32(), reader.ReadInt32());
        return catalogue;
    }

    internal static Catalogue ReadPictures(BinaryReader reader) => reader.ReadInt32() == Mark
        ? new Catalogue { Pages = reader.ReadList(PagePlan.Read), Pictures = reader.ReadBlock<PicturePlan>() }
        : throw new FormatException("another version of the builder has written it");

    public IEnumerable<string> Addresses(AssetKind kind) => byKind[(int)kind].Keys;

    public bool Has(string address, AssetKind kind) => byKind[(int)kind].ContainsKey(address);

    /// <summary>The nodes of a template. Null when the address has none, as in the methods below.</summary>
    public NodePlan[]? Template(string address) => Open(address, AssetKind.Template) is { } reader ? NodePlan.ReadAll(reader) : null;

    public byte[]? Text(string address) =>
        byKind[(int)AssetKind.Text].TryGetValue(address, out var bytes) ? bytes.ToArray() : null;

    /// <summary>The names of a sound's files, one for each take.</summary>
    public List<string>? Sound(string address) => Open(address, AssetKind.Sound)?.ReadList(each => each.ReadString());

    /// <summary>A shader's name and the settings for it, as they were written.</summary>
    public ComponentPlan? Material(string address) => Open(address, AssetKind.Material) is { } reader ? ComponentPlan.Read(reader) : null;

    /// <summary>Clips, as they were written.</summary>
    public string? Clips(string address) => Open(address, AssetKind.Clips)?.ReadString();

    internal IReadOnlyDictionary<string, ReadOnlyMemory<byte>> All(AssetKind kind) => byKind[(int)kind];

    BinaryReader? Open(string address, AssetKind kind)
    {
        if (!byKind[(int)kind].TryGetValue(address, out var bytes)) return null;
        MemoryMarshal.TryGetArray(bytes, out var part);
        return new BinaryReader(new MemoryStream(part.Array!, part.Offset, part.Count, writable: false));
    }
}

/// <summary>Collects what the builder has made and serialises it as a <see cref="Catalogue"/>.</summary>
public sealed class CatalogueWriter
{
    readonly OrderedDictionary<string, ReadOnlyMemory<byte>>[] byKind = [[], [], [], [], []];

    public List<PagePlan> Pages { get; } = [];
    public List<PicturePlan> Pictures { get; } = [];

    public void AddTemplate(string address, IReadOnlyList<NodePlan> nodes) =>
        Add(address, AssetKind.Template, writer => NodePlan.WriteAll(writer, nodes));

    public void AddText(string address, byte[] bytes) => Add(address, AssetKind.Text, writer => writer.Write(bytes));

    public void AddSound(string address, List<string> files) =>
        Add(address, AssetKind.Sound, writer => writer.WriteList(files, (to, file) => to.Write(file)));

    public void AddMaterial(string address, ComponentPlan material) => Add(address, AssetKind.Material, material.Write);

    public void AddClips(string address, string text) => Add(address, AssetKind.Clips, writer => writer.Write(text));

    public void AddAllButTemplatesOf(Catalogue other)
    {
        foreach (var kind in Enum.GetValues<AssetKind>().Where(kind => kind != AssetKind.Template))
            foreach (var (address, bytes) in other.All(kind)) byKind[(int)kind][address] = bytes;
    }

    public bool Has(string address, AssetKind kind) => byKind[(int)kind].ContainsKey(address);

    void Add(string address, AssetKind kind, Action<BinaryWriter> write)
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        write(writer);
        byKind[(int)kind][address] = bytes.ToArray();
    }

    public byte[] ToBytes() => AfterPictures(writer =>
    {
        var contents = byKind.SelectMany(addresses => addresses.Values).ToList();
        writer.Write7BitEncodedInt(contents.Sum(bytes => bytes.Length));
        foreach (var bytes in contents) writer.Write(bytes.Span);
        var start = 0;
        foreach (var addresses in byKind)
        {
            writer.Write7BitEncodedInt(addresses.Count);
            foreach (var (address, bytes) in addresses)
            {
                writer.Write(address);
                writer.Write(start);
                writer.Write(bytes.Length);
                start += bytes.Length;
            }
        }
    });

    /// <summary>An existing catalogue with this writer's pages and pictures in place of its own.</summary>
    public byte[] ReplacePicturesIn(byte[] file)
    {
        using var reader = new BinaryReader(new MemoryStream(file));
        Catalogue.ReadPictures(reader);
        return AfterPictures(writer => writer.Write(file.AsSpan((int)reader.BaseStream.Position)));
    }

    byte[] AfterPictures(Action<BinaryWriter> writeRest)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(Catalogue.Mark);
        writer.WriteList(Pages, PagePlan.Write);
        writer.WriteBlock(CollectionsMarshal.AsSpan(Pictures));
        writeRest(writer);
        return bytes.ToArray();
    }
}
