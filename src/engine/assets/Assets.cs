using System.IO.Compression;
using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>
/// Loads what the builder has made, by address and synchronously. A missing or damaged asset is null and one line in the log.
/// </summary>
/// <remarks>
/// Texts and materials are reference counted. Templates, pictures, clips and sounds are shared by countless users, so the
/// garbage collector counts for them: they stay until the next <see cref="Sweep"/>, then for as long as anything refers to them.
/// </remarks>
public sealed class Assets
{
    sealed class Loaded(string address, object asset)
    {
        public string Address => address;
        public object Asset => asset;
        public int References { get; set; }
    }

    /// <summary>Appended to the file name of a page at double density.</summary>
    public const string SharpEnding = "-sharp";

    readonly Dictionary<(Type, string), Loaded> loaded = [];
    readonly Dictionary<object, Loaded> byAsset = new(ReferenceEqualityComparer.Instance);
    readonly WeakCache<string, Template> templates = new();
    readonly WeakCache<string, ClipSet> clipSets = new();
    readonly WeakCache<string, SoundClip> sounds = new();
    readonly WeakCache<PagePlan, Page> pages = new();

    Catalogue catalogue = new();
    string folder = "";
    bool isSharp;
    byte[] pagePixels = [];

    /// <summary>How often <see cref="Sweep"/> has run. A change tells the painter that a scene or a window has gone.</summary>
    public int Sweeps { get; private set; }

    /// <summary>Opens a built folder. Until then every address is missing.</summary>
    /// <param name="sharp">Takes pages of double density, where they have been built.</param>
    /// <exception cref="CannotStartException">The catalogue is damaged. A world that is played without its tables loses things.</exception>
    public void Open(string builtFolder, bool sharp = false)
    {
        (folder, isSharp) = (builtFolder, sharp);
        var file = Path.Combine(folder, Catalogue.FileName);
        catalogue = Try(() => Catalogue.Read(File.ReadAllBytes(file)), "the catalogue") ?? throw new CannotStartException(
            $"Quorrin World's pictures and sounds are damaged: copy the whole game again, with its folder \"{Path.GetFileName(folder)}\".");
    }

    /// <summary>
    /// Loads a <see cref="Picture"/>, <see cref="Template"/>, <see cref="ClipSet"/>, <see cref="SoundClip"/>, <see cref="Material"/> or
    /// <see cref="TextAsset"/>. A picture's address is that of its drawing, or goes on to one of the drawing's nodes.
    /// </summary>
    public T? Load<T>(string address) where T : class
    {
        if (!loaded.TryGetValue((typeof(T), address), out var found))
        {
            if (Try(() => Read(typeof(T), address), address) is not { } asset)
            {
                Log.Error($"there is no {typeof(T).Name} at {address}");
                return null;
            }
            if (asset is Picture or ClipSet or Template or SoundClip) return (T)asset;
            found = new Loaded(address, asset);
            loaded.Add((typeof(T), address), found);
            byAsset.Add(asset, found);
        }
        found.References++;
        return (T)found.Asset;
    }

    /// <summary>Loads all assets of a type in a folder or below it.</summary>
    public List<T> LoadAll<T>(string folder) where T : class
    {
        var inside = folder.TrimEnd('/') + "/";
        return KindOf(typeof(T)) is not { } kind ? []
            : catalogue.Addresses(kind).Where(address => address.StartsWith(inside, StringComparison.Ordinal) && Exists(address, typeof(T)))
                .Select(address => Load<T>(address)!).ToList();
    }

    /// <summary>Makes a new root node from the template at an address.</summary>
    public Node? Instantiate(string address)
    {
        if (TemplateAt(address) is { } template) return template.Instantiate();
        Log.Error($"there is no template at {address}");
        return null;
    }

    /// <summary>Destroys a node that came from <see cref="Instantiate"/>.</summary>
    public void ReleaseInstance(Node node) => node.Destroy();

    /// <summary>Releases one reference. An object that isn't reference counted is ignored.</summary>
    public void Release(object asset)
    {
        if (byAsset.TryGetValue(asset, out var found) && found.References > 0) found.References--;
    }

    /// <summary>Frees every asset that nothing refers to. Called when a scene or a window has gone.</summary>
    public void Sweep()
    {
        foreach (var (key, found) in loaded)
        {
            if (found.References > 0) continue;
            loaded.Remove(key);
            byAsset.Remove(found.Asset);
        }
        templates.Sweep();
        clipSets.Sweep();
        sounds.Sweep();
        pages.Sweep();
        // A seeded game must play the same takes whether or not the collector frees a sound before its next use
        foreach (var (_, sound) in sounds.Living()) sound.ForgetLastTake();
        Sweeps++;
    }

    /// <summary>Switches loaded pages to the sharp ones that have been built since they were loaded.</summary>
    public void TakeSharpPages()
    {
        foreach (var (plan, page) in pages.Living())
        {
            var sharp = MakePage(plan);
            (page.Width, page.Height, page.Pixels, page.Plain) = (sharp.Width, sharp.Height, sharp.Pixels, sharp.Plain);
        }
    }

    public bool Exists(string address, Type type) =>
        type == typeof(Picture) ? PictureAt(address) != null : KindOf(type) is { } kind && catalogue.Has(address, kind);

    static AssetKind? KindOf(Type type) =>
        type == typeof(Template) || type == typeof(Node) || type == typeof(Picture) ? AssetKind.Template
        : type == typeof(TextAsset) ? AssetKind.Text
        : type == typeof(SoundClip) ? AssetKind.Sound
        : type == typeof(Material) ? AssetKind.Material
        : type == typeof(ClipSet) ? AssetKind.Clips
        : null;

    object? Read(Type type, string name) => KindOf(type) switch
    {
        AssetKind.Template when type == typeof(Picture) => PictureAt(name),
        AssetKind.Template when type == typeof(Template) => TemplateAt(name),
        AssetKind.Text => catalogue.Text(name) is { } text ? new TextAsset(name, text) : null,
        AssetKind.Sound => sounds.Get(name, ReadSound),
        AssetKind.Material => catalogue.Material(name) is { } material ? ReadMaterial(material) : null,
        AssetKind.Clips => clipSets.Get(name, ReadClips),
        _ => null,
    };

    SoundClip? ReadSound(string name) => catalogue.Sound(name) is { } files ? SoundClip.Read(name, files.Select(SoundFile)) : null;

    Func<byte[]> SoundFile(string file) => () => File.ReadAllBytes(Path.Combine(folder, "sounds", file));

    ClipSet? ReadClips(string name) =>
        catalogue.Clips(name) is { } text ? ClipSet.Parse(text, (line, what) => Log.Error($"{name}.clips:{line}: {what}")) : null;

    Material ReadMaterial(ComponentPlan plan)
    {
        var material = new Material(Enum.Parse<Shader>(plan.Word, ignoreCase: true));
        var settings = new Settings(plan.Values, 1, plan.Place);
        foreach (var (name, value) in plan.Values)
        {
            if (value.StartsWith('#')) material.Settings.Set(name, settings.Color(name, Color.White));
            else if (value.Contains('/')) material.Settings.Set(name, Load<Picture>(value));
            else if (value.Contains(',')) material.Settings.Set(name, settings.Vector(name));
            else material.Settings.Set(name, settings.Number(name));
        }
        return material;
    }

    Picture? PictureAt(string address)
    {
        foreach (var (drawing, path) in Address.Readings(address))
            if (TemplateAt(drawing) is { } template) return template.PictureAt(path);
        return null;
    }

    Template? TemplateAt(string name) => templates.Get(name, ReadTemplate);

    Template? ReadTemplate(string name) =>
        Try(() => catalogue.Template(name) is { } plans ? new Template(name, plans, MakePicture) : null, name);

    Picture MakePicture(Template template, string address, int number)
    {
        var plan = catalogue.Pictures[number];
        var pageSize = new Vector2(catalogue.Pages[plan.Page].Width, catalogue.Pages[plan.Page].Height);
        return new Picture
        {
            Address = address,
            Page = pages.Get(catalogue.Pages[plan.Page], MakePage)!,
            Template = template,
            Area = new Box(new Vector2(plan.X, plan.Y) / pageSize, new Vector2(plan.X + plan.Width, plan.Y + plan.Height) / pageSize),
            Size = new Vector2(plan.Width, plan.Height),
            Pivot = new Vector2(plan.PivotX, plan.Height - plan.PivotY),
            Grain = plan.Grain,
            DyeMap = plan.ToDyeMap == 0 ? null : MakePicture(template, address, number + plan.ToDyeMap),
        };
    }

    Page MakePage(PagePlan plan)
    {
        var file = Path.Combine(folder, "pages", plan.File);
        var plain = PageIn(file, plan.Width, plan.Height);
        if (!isSharp || !File.Exists(file + SharpEnding)) return plain;
        var sharp = PageIn(file + SharpEnding, plan.Width * 2, plan.Height * 2);
        sharp.Plain = plain;
        return sharp;
    }

    Page PageIn(string file, int width, int height) =>
        new() { Width = width, Height = height, Pixels = () => ReadPixels(file, width * height * 4) };

    /// <summary>All pages are read into one buffer, because a page at double density has up to 85 MB.</summary>
    ReadOnlyMemory<byte> ReadPixels(string file, int length)
    {
        if (pagePixels.Length < length) pagePixels = GC.AllocateUninitializedArray<byte>(length);
        var isRead = Try(() =>
        {
            using var stream = new DeflateStream(File.OpenRead(file), CompressionMode.Decompress);
            stream.ReadExactly(pagePixels, 0, length);
            return file;
        }, file) != null;
        if (!isRead) Array.Clear(pagePixels);
        return pagePixels.AsMemory(0, length);
    }

    /// <summary>Runs a read that may throw on a damaged file; then the result is null and the fault is logged.</summary>
    static T? Try<T>(Func<T?> read, string what) where T : class
    {
        try
        {
            return read();
        }
        catch (Exception fault) when (fault is not OutOfMemoryException)
        {
            Log.Error($"{what} is damaged: {fault.Message}");
            return null;
        }
    }
}
