using System.Numerics;
using System.Runtime.InteropServices;
using QuorrinWorld.Engine;
using Silk.NET.OpenGL;

namespace QuorrinWorld.Desktop;

/// <summary>The shader for all quads: picture, tint and paper grain, and in its variants masks or a coat of paint.</summary>
sealed class SpriteShader
{
    /// <summary>The most masks that apply to one quad; further ones are ignored.</summary>
    public const int MostMasks = 8;

    readonly GL gl;
    readonly ShaderProgram program;
    readonly int view, layerSide, maskCount, maskTurn, maskShift, maskArea;
    readonly int coatTurn, coatShift, coatTiles, coatFocus, coatArea, coatLayer, coatDisc, coatGrain;

    /// <param name="masks">The most masks that this variant can apply, up to <see cref="MostMasks"/>.</param>
    /// <param name="hasCoat">Whether this variant covers its quads with a <see cref="Coat"/>.</param>
    public SpriteShader(GL gl, int masks = 0, bool hasCoat = false)
    {
        this.gl = gl;
        program = new ShaderProgram(gl, "sprite", hasCoat ? "#define COAT" : masks > 0 ? $"#define MASKS {masks}" : "");
        (view, layerSide) = (program.Place("view"), program.Place("layerSide"));
        (maskCount, maskTurn) = (program.Place("maskCount"), program.Place("maskTurn"));
        (maskShift, maskArea) = (program.Place("maskShift"), program.Place("maskArea"));
        (coatTurn, coatShift) = (program.Place("coatTurn"), program.Place("coatShift"));
        (coatTiles, coatFocus) = (program.Place("coatTiles"), program.Place("coatFocus"));
        (coatArea, coatLayer) = (program.Place("coatArea"), program.Place("coatLayer"));
        (coatDisc, coatGrain) = (program.Place("coatDisc"), program.Place("coatGrain"));
        program.Use();
        gl.Uniform1(program.Place("grain"), 1);
    }

    public void Use() => program.Use();

    /// <summary>Selects this shader for the next draws, with the view of this list.</summary>
    public void Use(DrawList list, PageStore pages, bool isUpsideDown)
    {
        program.Use();
        var scale = new Vector2(2, isUpsideDown ? -2 : 2) / list.View.Size;
        var offset = -list.View.Center * scale;
        gl.Uniform4(view, scale.X, scale.Y, offset.X, offset.Y);
        gl.Uniform1(layerSide, (float)pages.LayerSide);
    }

    public void Cover(in Coat coat, PageStore pages)
    {
        var (page, turn, place) = (coat.Pattern.Page, coat.ToSurface, pages.PlaceOf(coat.Pattern.Page));
        var pageSize = new Vector2(page.Width, page.Height);
        var (min, max) = (place.Corner + coat.Pattern.Area.Min * pageSize, place.Corner + coat.Pattern.Area.Max * pageSize);
        gl.Uniform4(coatTurn, turn.M11, turn.M12, turn.M21, turn.M22);
        gl.Uniform2(coatShift, turn.M31, turn.M32);
        gl.Uniform2(coatTiles, coat.Tiles.X, coat.Tiles.Y);
        gl.Uniform2(coatFocus, coat.Focus.X, coat.Focus.Y);
        gl.Uniform4(coatArea, min.X, min.Y, max.X, max.Y);
        gl.Uniform1(coatLayer, (float)place.Layer);
        gl.Uniform3(coatDisc, coat.DiscCenter.X, coat.DiscCenter.Y, coat.DiscRadius);
        gl.Uniform1(coatGrain, coat.Grain);
    }

    /// <summary>
    /// Finds the masks that may cover a part of a command's quads. Every pixel looks at every mask, so the others are left out.
    /// </summary>
    public static int FindMasks(DrawList list, in DrawCommand command, Span<MaskShape> found)
    {
        var corners = list.Vertices.Slice(command.FirstQuad * 4, command.QuadCount * 4);
        var count = 0;
        foreach (ref readonly var mask in list.Masks.Slice(command.FirstMask, command.MaskCount))
            if (count < found.Length && Touches(mask, corners)) found[count++] = mask;
        return count;
    }

    public void CutTo(DrawList list, ReadOnlySpan<MaskShape> masks, PageStore pages)
    {
        Span<Vector4> turns = stackalloc Vector4[masks.Length], areas = stackalloc Vector4[masks.Length];
        Span<Vector3> shifts = stackalloc Vector3[masks.Length];
        for (var i = 0; i < masks.Length; i++)
        {
            var (turn, area, place) = (masks[i].ToTexel, masks[i].Area, pages.PlaceOf(list.Pages[masks[i].Page]));
            turns[i] = new Vector4(turn.M11, turn.M12, turn.M21, turn.M22);
            shifts[i] = new Vector3(turn.Translation + place.Corner, place.Layer);
            areas[i] = new Vector4(area.Min + place.Corner, area.Max.X + place.Corner.X, area.Max.Y + place.Corner.Y);
        }
        gl.Uniform1(maskCount, masks.Length);
        gl.Uniform4(maskTurn, (uint)masks.Length, MemoryMarshal.Cast<Vector4, float>(turns));
        gl.Uniform3(maskShift, (uint)masks.Length, MemoryMarshal.Cast<Vector3, float>(shifts));
        gl.Uniform4(maskArea, (uint)masks.Length, MemoryMarshal.Cast<Vector4, float>(areas));
    }

    /// <summary>Whether a mask may cover a part of the box around these corners.</summary>
    static bool Touches(in MaskShape mask, ReadOnlySpan<Vertex> corners)
    {
        var (min, max) = (new Vector2(float.PositiveInfinity), new Vector2(float.NegativeInfinity));
        foreach (ref readonly var corner in corners)
        {
            var texel = Vector2.Transform(corner.Position, mask.ToTexel);
            (min, max) = (Vector2.Min(min, texel), Vector2.Max(max, texel));
        }
        return mask.Area.Overlaps(new Box(min, max));
    }
}
