using System.Numerics;
using System.Runtime.InteropServices;
using QuorrinWorld.Engine;
using Silk.NET.OpenGL;

namespace QuorrinWorld.Desktop;

/// <summary>The shader for all quads: picture, tint and paper grain, and in one variant masks.</summary>
sealed class SpriteShader
{
    /// <summary>The most masks that apply to one quad; further ones are ignored.</summary>
    const int MostMasks = 8;

    readonly GL gl;
    readonly ShaderProgram program;
    readonly int view, layerSide, maskCount, maskTurn, maskShift, maskArea, eraserGrain;

    public SpriteShader(GL gl, bool canCut)
    {
        this.gl = gl;
        program = new ShaderProgram(gl, "sprite", canCut ? $"#define MASKS {MostMasks}" : "");
        (view, layerSide) = (program.Place("view"), program.Place("layerSide"));
        (maskCount, maskTurn) = (program.Place("maskCount"), program.Place("maskTurn"));
        (maskShift, maskArea) = (program.Place("maskShift"), program.Place("maskArea"));
        eraserGrain = program.Place("eraserGrain");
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

    /// <summary>Whether the next quads show the pictures of their masks in place of their own colour.</summary>
    public void Erase(bool erases) => gl.Uniform1(eraserGrain, erases ? Picture.UsualGrain : 0);

    public void CutTo(DrawList list, ReadOnlySpan<MaskShape> masks, PageStore pages)
    {
        var count = Math.Min(masks.Length, MostMasks);
        Span<Vector4> turns = stackalloc Vector4[count], areas = stackalloc Vector4[count];
        Span<Vector3> shifts = stackalloc Vector3[count];
        for (var i = 0; i < count; i++)
        {
            var (turn, area, place) = (masks[i].ToTexel, masks[i].Area, pages.PlaceOf(list.Pages[masks[i].Page]));
            turns[i] = new Vector4(turn.M11, turn.M12, turn.M21, turn.M22);
            shifts[i] = new Vector3(turn.Translation + place.Corner, place.Layer);
            areas[i] = new Vector4(area.Min + place.Corner, area.Max.X + place.Corner.X, area.Max.Y + place.Corner.Y);
        }
        gl.Uniform1(maskCount, count);
        gl.Uniform4(maskTurn, (uint)count, MemoryMarshal.Cast<Vector4, float>(turns));
        gl.Uniform3(maskShift, (uint)count, MemoryMarshal.Cast<Vector3, float>(shifts));
        gl.Uniform4(maskArea, (uint)count, MemoryMarshal.Cast<Vector4, float>(areas));
    }
}
