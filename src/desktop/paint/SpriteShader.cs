using System.Numerics;
using System.Runtime.InteropServices;
using QuorrinWorld.Engine;
using Silk.NET.OpenGL;

namespace QuorrinWorld.Desktop;

/// <summary>Paints pictures with their paper grain, and, if it can cut, only as far as masks cover them.</summary>
sealed class SpriteShader
{
    /// <summary>More than so many don't cut the same thing.</summary>
    const int MostMasks = 8;

    readonly GL gl;
    readonly ShaderProgram program;
    readonly int view, pageSide, placeOfPage, maskCount, maskTurn, maskShift, maskArea;

    public SpriteShader(GL gl, bool canCut)
    {
        this.gl = gl;
        program = new ShaderProgram(gl, "sprite", canCut ? $"#define MASKS {MostMasks}" : "");
        (view, pageSide, placeOfPage) = (program.Place("view"), program.Place("pageSide"), program.Place("places"));
        (maskCount, maskTurn, maskShift, maskArea) = (program.Place("maskCount"), program.Place("maskTurn"), program.Place("maskShift"), program.Place("maskArea"));
        program.Use();
        gl.Uniform1(program.Place("grain"), 1);
    }

    /// <summary>What is drawn next is painted by it.</summary>
    /// <param name="places">Where each page of the list lies, in a texture array whose layers have this side.</param>
    public void Use(DrawList list, float side, ReadOnlySpan<PagePlace> places)
    {
        program.Use();
        var scale = 2 * Vector2.One / list.View.Size;
        var offset = -list.View.Center * scale;
        gl.Uniform4(view, scale.X, scale.Y, offset.X, offset.Y);
        gl.Uniform1(pageSide, side);
        Span<int> packed = stackalloc int[(list.Pages.Count + 3) / 4 * 4];
        for (var i = 0; i < list.Pages.Count; i++) packed[i] = places[i].Packed;
        gl.Uniform4(placeOfPage, (uint)packed.Length / 4, packed);
    }

    public void CutTo(ReadOnlySpan<MaskShape> masks, ReadOnlySpan<PagePlace> places)
    {
        var count = Math.Min(masks.Length, MostMasks);
        Span<Vector4> turns = stackalloc Vector4[count], areas = stackalloc Vector4[count];
        Span<Vector3> shifts = stackalloc Vector3[count];
        for (var i = 0; i < count; i++)
        {
            var (turn, area, place) = (masks[i].ToTexel, masks[i].Area, places[masks[i].Page]);
            turns[i] = new Vector4(turn.M11, turn.M12, turn.M21, turn.M22);
            shifts[i] = new Vector3(turn.M31, turn.M32 + place.Top, place.Layer);
            areas[i] = new Vector4(area.Min.X, area.Min.Y + place.Top, area.Max.X, area.Max.Y + place.Top);
        }
        gl.Uniform1(maskCount, count);
        gl.Uniform4(maskTurn, (uint)count, MemoryMarshal.Cast<Vector4, float>(turns));
        gl.Uniform3(maskShift, (uint)count, MemoryMarshal.Cast<Vector3, float>(shifts));
        gl.Uniform4(maskArea, (uint)count, MemoryMarshal.Cast<Vector4, float>(areas));
    }
}
