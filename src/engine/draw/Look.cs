using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>The settings of a material, resolved for one renderer.</summary>
/// <param name="Tint">"_Color" is multiplied with the picture's own.</param>
/// <param name="Texture">"_MainTex" takes the place of the picture.</param>
/// <param name="Shift">The offset of "_MainTex", from 0 to 1: it scrolls the picture, which wraps around.</param>
readonly record struct Look(Color Tint, Picture? Texture, Vector2 Shift)
{
    const string TintName = MaterialSettings.Tint, TextureName = MaterialSettings.Texture;

    static readonly Look plain = new(Color.White, null, Vector2.Zero);

    /// <param name="own">One renderer's overrides, which win over the material's settings.</param>
    public static Look Of(Material material, MaterialSettings? own)
    {
        var shared = material.Settings;
        if (own == null && shared.IsEmpty) return plain;
        var tint = own?.Has(TintName) == true ? own.Color(TintName) : shared.Has(TintName) ? shared.Color(TintName) : Color.White;
        var texture = own?.Has(TextureName) == true ? own.Picture(TextureName) : shared.Picture(TextureName);
        var shift = own?.HasOffset(TextureName) == true ? own.Offset(TextureName) : shared.Offset(TextureName);
        return new Look(tint, texture, new Vector2(shift.X - MathF.Floor(shift.X), shift.Y - MathF.Floor(shift.Y)));
    }
}
