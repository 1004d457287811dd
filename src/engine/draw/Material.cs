using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>How something is painted. The property names of each are listed at its shader.</summary>
public enum Shader
{
    Sprite,
    Line,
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

/// <summary>Named values for a shader: numbers, colours, 4-vectors, pictures and offsets of pictures.</summary>
public sealed class MaterialSettings
{
    readonly Dictionary<string, Vector4> values = [];
    readonly Dictionary<string, Picture?> pictures = [];
    readonly Dictionary<string, Vector2> offsets = [];

    public bool IsEmpty => values.Count + pictures.Count + offsets.Count == 0;

    public void Set(string name, float value) => values[name] = new Vector4(value, 0, 0, 0);
    public void Set(string name, Vector4 value) => values[name] = value;
    public void Set(string name, Color value) => values[name] = new Vector4(value.R, value.G, value.B, value.A);
    public void Set(string name, Picture? value) => pictures[name] = value;
    public void SetOffset(string name, Vector2 value) => offsets[name] = value;

    public float Float(string name) => Vector(name).X;
    public Vector4 Vector(string name) => values.GetValueOrDefault(name);
    public Color Color(string name) => Vector(name) is var v ? new Color(v.X, v.Y, v.Z, v.W) : default;
    public Picture? Picture(string name) => pictures.GetValueOrDefault(name);
    public Vector2 Offset(string name) => offsets.GetValueOrDefault(name);
    public bool Has(string name) => values.ContainsKey(name) || pictures.ContainsKey(name);
    public bool HasOffset(string name) => offsets.ContainsKey(name);

    public void Clear()
    {
        values.Clear();
        pictures.Clear();
        offsets.Clear();
    }

    public MaterialSettings Copy()
    {
        var copy = new MaterialSettings();
        foreach (var (name, value) in values) copy.values[name] = value;
        foreach (var (name, picture) in pictures) copy.pictures[name] = picture;
        foreach (var (name, offset) in offsets) copy.offsets[name] = offset;
        return copy;
    }
}
