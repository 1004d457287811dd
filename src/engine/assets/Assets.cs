using System.IO.Compression;
using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>A text or other file of the content, as it is.</summary>
public sealed record TextAsset(string Address, byte[] Bytes)
{
    public string Text => System.Text.Encoding.UTF8.GetString(Bytes);
}

/// <summary>
/// Everything that the builder has made of the content, by address, at once. What is missing or damaged is null and
/// one line in the log.
/// </summary>
public sealed class Assets
{
    sealed class Loaded(object asset)
    {
        public object Asset { get; } = asset;
        public int References { get; set; }
    }

    readonly Dictionary<(Type, string), Loaded> loaded = [];
    readonly Dictionary<object, Loaded> byAsset = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<string, Template> templates = [];
    readonly Dictionary<int, Page> pages = [];

    Catalogue catalogue = new();
    string folder = "";
    string root = "";

    /// <summary>The nearest built content, beside the program or above it; null when nothing has been built.</summary>
    public static string? FindBuiltFolder()
    {
        for (var above = new DirectoryInfo(AppContext.BaseDirectory); above != null; above = above.Parent)
            if (File.Exists(Path.Combine(above.FullName, "built", Catalogue.FileName))) return Path.Combine(above.FullName, "built");
        return null;
    }

    /// <summary>Opens a built folder. Until then every address is missing.</summary>
    /// <param name="mount">A beginning that addresses may have or not, such as "Assets/GameResources/".</param>
    public void Open(string builtFolder, string mount = "")
    {
        (folder, root) = (builtFolder, mount);
        try
        {
            catalogue = Catalogue.Read(File.ReadAllBytes(Path.Combine(folder, Catalogue.FileName)));
        }
        catch (Exception fault) when (fault is IOException or FormatException or ArgumentException or UnauthorizedAccessException)
        {
            Log.Error($"the built content can't be opened: {fault.Message}");
        }
    }

    /// <summary>Loads a <see cref="Picture"/>, <see cref="SoundClip"/>, <see cref="Material"/> or <see cref="TextAsset"/> and counts one reference.</summary>
    public T? Load<T>(string address) where T : class
    {
        if (!loaded.TryGetValue((typeof(T), address), out var asset))
        {
            if (Read(typeof(T), Local(address)) is not { } read)
            {
                Log.Error($"there is no {typeof(T).Name} at {address}");
                return null;
            }
            byAsset[read] = asset = loaded[(typeof(T), address)] = new Loaded(read);
        }
        asset.References++;
        return (T)asset.Asset;
    }

    object? Read(Type type, string address)
    {
        if (type == typeof(TextAsset) && catalogue.Text(address) is { } text) return new TextAsset(address, text);
        return null;
    }

    string Local(string address) => address.StartsWith(root, StringComparison.Ordinal) ? address[root.Length..] : address;

    public List<T> LoadAll<T>(string folder) where T : class => throw new NotImplementedException();

    /// <summary>A new node made from the template at an address, under no parent.</summary>
    public Node? Instantiate(string address)
    {
        if (!templates.TryGetValue(address, out var template))
        {
            if (catalogue.Template(Local(address)) is not { } plans)
            {
                Log.Error($"there is no template at {address}");
                return null;
            }
            templates[address] = template = new Template(Local(address), plans, MakePicture);
        }
        return template.Build();
    }

    Picture MakePicture(string address, int number)
    {
        var plan = catalogue.Pictures[number];
        var page = PageOf(plan.Page);
        var pageSize = new Vector2(page.Width, page.Height);
        return new Picture
        {
            Address = address,
            Page = page,
            Area = new Box(new Vector2(plan.X, plan.Y) / pageSize, new Vector2(plan.X + plan.Width, plan.Y + plan.Height) / pageSize),
            Size = new Vector2(plan.Width, plan.Height),
            Pivot = new Vector2(plan.PivotX, plan.Height - plan.PivotY),
        };
    }

    Page PageOf(int number)
    {
        if (pages.TryGetValue(number, out var page)) return page;
        var plan = catalogue.Pages[number];
        return pages[number] = new Page { Width = plan.Width, Height = plan.Height, Pixels = () => ReadPixels(plan) };
    }

    ReadOnlyMemory<byte> ReadPixels(PagePlan plan)
    {
        var pixels = new byte[plan.Width * plan.Height * 4];
        try
        {
            using var file = new DeflateStream(File.OpenRead(Path.Combine(folder, "pages", plan.File)), CompressionMode.Decompress);
            file.ReadExactly(pixels);
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException)
        {
            Log.Error($"page {plan.File} is damaged: {fault.Message}");
        }
        return pixels;
    }

    /// <summary>Gives one reference back.</summary>
    public void Release(object asset) => throw new NotImplementedException();

    /// <summary>Destroys a node that came from <see cref="Instantiate"/> and gives its references back.</summary>
    public void ReleaseInstance(Node node) => node.Destroy();

    public bool Exists(string address, Type type) => throw new NotImplementedException();

    /// <summary>Lets go of everything that nobody refers to any more.</summary>
    public void Sweep() => throw new NotImplementedException();
}
