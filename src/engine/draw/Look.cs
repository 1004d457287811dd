using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>The settings of a material, resolved for one renderer.</summary>
/// <param name="Tint">"_Color" is multiplied with the picture's own.</param>
/// <param name="Texture">"_MainTex" takes the place of the picture.</param>
/// <param name="Shift">The offset of "_MainTex", from 0 to 1: it scrolls the picture, which wraps around.</param>
readonly record struct Look(Color Tint, Picture? Texture, Vector2 Shift)
{
    const string TintName = MaterialSettings.Tint, TextureName = MaterialSettings.Texture;

    /// <summary>The colour in which drawings have what takes a dye. They keep it until they get another.</summary>
    public static readonly Color Undyed = new(0xC0 / 255f, 0x80 / 255f, 0x50 / 255f);

    static readonly Look plain = new(Color.White, null, Vector2.Zero);

    public Color Dye { get; init; } = Undyed;

    public Picture? Overlay { get; init; }

    /// <summary>The settings that have the paint of <see cref="PaintSettings"/>; null without paint.</summary>
    public MaterialSettings? Paint { get; init; }

    /// <param name="own">One renderer's overrides, which win over the material's settings.</param>
    public static Look Of(Material material, MaterialSettings? own)
    {
        var shared = material.Settings;
        if (own == null && shared.IsEmpty) return plain;
        own ??= shared;
        var tint = own.Has(TintName) ? own.Color(TintName) : shared.Has(TintName) ? shared.Color(TintName) : Color.White;
        var texture = own.Has(TextureName) ? own.Picture(TextureName) : shared.Picture(TextureName);
        var shift = own.HasOffset(TextureName) ? own.Offset(TextureName) : shared.Offset(TextureName);
        return new Look(tint, texture, new Vector2(shift.X - MathF.Floor(shift.X), shift.Y - MathF.Floor(shift.Y)))
        {
            Dye = own.Float(MaterialSettings.DyeSwitch) == 1 && own.Has(MaterialSettings.Dye) ? own.Color(MaterialSettings.Dye) : Undyed,
            Overlay = own.Float(MaterialSettings.OverlaySwitch) == 1 ? own.Picture(MaterialSettings.Overlay) : null,
            Paint = own.MayPaint ? own : shared.MayPaint ? shared : null,
        };
    }
}
