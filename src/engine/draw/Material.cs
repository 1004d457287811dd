using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>How something is painted. All shaders read the settings of <see cref="MaterialSettings.Known"/>.</summary>
public enum Shader
{
    Sprite,
    Line,
    Eraser,
    Particle,
    Shade,
    Light,
}

/// <summary>
/// A shader with its settings. Many renderers share one; they are compared by reference and swapped whole. To change
/// a setting for one renderer only, use its <see cref="Renderer.Overrides"/> or give it a <see cref="Copy"/>.
/// </summary>
public sealed class Material(Shader shader)
{
    public static readonly Material Sprite = new(Shader.Sprite);
    public static readonly Material Line = new(Shader.Line);
    public static readonly Material Eraser = new(Shader.Eraser);
    public static readonly Material Particle = new(Shader.Particle);
    public static readonly Material Shade = new(Shader.Shade);
    public static readonly Material Light = new(Shader.Light);

    public Shader Shader { get; } = shader;

    public MaterialSettings Settings { get; private init; } = new();

    internal Blending Blending => Shader switch
    {
        Shader.Shade => Blending.Shade,
        Shader.Light => Blending.Light,
        _ => Blending.Over,
    };

    public Material Copy() => new(Shader) { Settings = Settings.Copy() };
}

/// <summary>
/// Named values for a shader: numbers, colours, 4-vectors, pictures and offsets of pictures. A value that no shader reads
/// is stored too, and logged as an error the first time, because it changes nothing on the screen.
/// </summary>
public sealed class MaterialSettings
{
    /// <summary>A colour that is multiplied with the picture.</summary>
    public const string Tint = "_Color";

    /// <summary>A picture that replaces the renderer's own. Its offset scrolls the picture.</summary>
    public const string Texture = "_MainTex";

    /// <summary>1 for a renderer that stands in water. Read from its own overrides only, like <see cref="WaterLine"/>.</summary>
    public const string IsInWater = "_IfMask";

    /// <summary>The height in the world below which such a renderer has the colour of water.</summary>
    public const string WaterLine = "_MaskThreshold";

    /// <summary>The colour of that water; that of a pond when there is none.</summary>
    public const string WaterColor = PaintSettings.Color;

    /// <summary>The colour in which a picture's <see cref="Engine.Picture.DyeMap"/> is painted, while its switch is 1.</summary>
    public const string Dye = "_DstColor", DyeSwitch = "_ColorReplaceEnabled";

    /// <summary>A picture that a sprite draws over its own, around the same pivot, while its switch is 1.</summary>
    public const string Overlay = "_TatooTex", OverlaySwitch = "_TatooEnabled";

    /// <summary>The settings that the shaders read. Whoever teaches them another one adds its name here.</summary>
    public static readonly IReadOnlyList<string> Known =
        [Tint, Texture, IsInWater, WaterLine, Dye, DyeSwitch, Overlay, OverlaySwitch, .. PaintSettings.All];

    readonly Dictionary<string, Vector4> values = [];
    readonly Dictionary<string, Picture?> pictures = [];
    readonly Dictionary<string, Vector2> offsets = [];

    public bool IsEmpty => values.Count + pictures.Count + offsets.Count == 0;

    public void Set(string name, float value) => Set(name, new Vector4(value, 0, 0, 0));
    public void Set(string name, Vector4 value) => Store(values, name, value);
    public void Set(string name, Color value) => Set(name, new Vector4(value.R, value.G, value.B, value.A));
    public void Set(string name, Picture? value) => Store(pictures, name, value);
    public void SetOffset(string name, Vector2 value) => Store(offsets, name, value);

    /// <summary>Whether one of the switches of <see cref="PaintSettings"/> was ever set.</summary>
    internal bool MayPaint { get; private set; }

    void Store<T>(Dictionary<string, T> settings, string name, T value)
    {
        MayPaint |= PaintSettings.Switches.Contains(name);
        if (!settings.ContainsKey(name) && !Known.Contains(name)) Log.Error($"no shader reads the material setting \"{name}\"");
        settings[name] = value;
    }

    /// <summary>Switches the dye on, in this colour.</summary>
    public void SetDye(Color dye)
    {
        Set(DyeSwitch, 1);
        Set(Dye, dye);
    }

    public float Float(string name) => Vector(name).X;
    public Vector4 Vector(string name) => values.GetValueOrDefault(name);
    public Color Color(string name) => Vector(name) is var v ? new Color(v.X, v.Y, v.Z, v.W) : default;
    public Picture? Picture(string name) => pictures.GetValueOrDefault(name);
    public Vector2 Offset(string name) => offsets.GetValueOrDefault(name);
    public bool Has(string name) => values.ContainsKey(name) || pictures.ContainsKey(name);
    public bool HasOffset(string name) => offsets.ContainsKey(name);

    public void Remove(string name)
    {
        values.Remove(name);
        pictures.Remove(name);
        offsets.Remove(name);
    }

    public void Clear()
    {
        values.Clear();
        pictures.Clear();
        offsets.Clear();
    }

    public MaterialSettings Copy()
    {
        var copy = new MaterialSettings { MayPaint = MayPaint };
        foreach (var (name, value) in values) copy.values[name] = value;
        foreach (var (name, picture) in pictures) copy.pictures[name] = picture;
        foreach (var (name, offset) in offsets) copy.offsets[name] = offset;
        return copy;
    }
}
