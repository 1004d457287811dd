using System.Numerics;
using SkiaSharp;

namespace QuorrinWorld.Engine;

/// <summary>Paints a draw list into a bitmap without a graphics card. The result is the window's picture without its paper grain.</summary>
public sealed class SoftwarePainter : IDisposable
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    /// <summary>Brightens what is behind by the light's colour; Skia has no such mode of its own.</summary>
    static readonly SKBlender Brighten = SKRuntimeEffect.CreateBlender("""
        half4 main(half4 light, half4 behind) { return half4(min(behind.rgb * (1 + light.rgb), behind.a), behind.a); }
        """, out _).ToBlender();

    /// <summary>Adds a colour and no opacity, as the graphics card does with a dye. Skia's colours can't be brighter than opaque.</summary>
    static readonly SKBlender AddDye = SKRuntimeEffect.CreateBlender("""
        half4 main(half4 dye, half4 behind) { return half4(min(behind.rgb + dye.rgb, behind.a), behind.a); }
        """, out _).ToBlender();

    static readonly int[] CornersOfTwoTriangles = [0, 1, 2, 0, 2, 3];

    readonly DrawList list;
    readonly SKCanvas canvas;
    readonly SKImage[] pages;

    SoftwarePainter(DrawList list, SKCanvas canvas)
    {
        (this.list, this.canvas) = (list, canvas);
        pages = [.. list.Pages.Select(page => ImageOf(page.Plain ?? page))];    // sharp pages take ten times as long, and come out jagged
    }

    static SKImage ImageOf(Page page) => SKImage.FromPixelCopy(Snapshot.Format(page.Width, page.Height), page.Pixels().Span);

    /// <summary>From a texel of a page of the list to a pixel of the image that stands for it.</summary>
    Vector2 OnImage(int page, Vector2 texel) => texel * pages[page].Width / list.Pages[page].Width;

    public static Snapshot Paint(DrawList list, int width, int height)
    {
        using var bitmap = new SKBitmap(Snapshot.Format(width, height));
        using var canvas = new SKCanvas(bitmap);
        using var painter = new SoftwarePainter(list, canvas);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(width / list.View.Size.X, -height / list.View.Size.Y);    // the bitmap's y grows downwards
        canvas.Translate(-list.View.Min.X, -list.View.Max.Y);
        foreach (var command in list.Commands) painter.Paint(command);
        return new Snapshot(width, height, bitmap.GetPixelSpan().ToArray());
    }

    void Paint(DrawCommand command)
    {
        var before = canvas.Save();
        if (command.Clip is { } clip) canvas.ClipRect(RectOf(clip));
        if (command.MaskCount > 0) PaintMasked(command);
        else PaintQuads(command, command.Blending);
        canvas.RestoreToCount(before);
    }

    /// <summary>The quads go on an empty layer, where there is nothing to darken or brighten. So the layer is blended instead.</summary>
    void PaintMasked(DrawCommand command)
    {
        using var layer = PaintFor(command.Blending);
        canvas.SaveLayer(layer);
        PaintQuads(command, Blending.Over);
        CutToMasks(command);
    }

    void PaintQuads(DrawCommand command, Blending blending)
    {
        var quads = list.Vertices.Slice(command.FirstQuad * 4, command.QuadCount * 4);
        for (var i = 0; i < quads.Length; i += 4) PaintQuad(quads.Slice(i, 4), blending);
    }

    void PaintQuad(ReadOnlySpan<Vertex> quad, Blending blending)
    {
        var (places, texels) = (new SKPoint[6], new SKPoint[6]);
        foreach (var (i, corner) in CornersOfTwoTriangles.Index())
            (places[i], texels[i]) = (PointOf(quad[corner].Position), PointOf(OnImage(quad[0].Page, quad[corner].Texel)));
        const uint Opaque = 0xFF000000;
        var isDye = (quad[0].Color & Opaque) == 0;
        SKColor[] tints = [.. Enumerable.Repeat(ColorOf(isDye ? quad[0].Color | Opaque : quad[0].Color), 6)];

        using var shader = pages[quad[0].Page].ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Smooth);
        using var paint = isDye ? new SKPaint { Blender = AddDye } : PaintFor(blending);
        paint.Shader = shader;
        using var triangles = SKVertices.CreateCopy(SKVertexMode.Triangles, places, texels, tints);
        canvas.DrawVertices(triangles, SKBlendMode.Modulate, paint);
    }

    /// <summary>Keeps of the open layer what lies in any mask. An eraser keeps the masks' own colours where it has painted.</summary>
    void CutToMasks(DrawCommand command)
    {
        using var cut = new SKPaint { BlendMode = command.Blending == Blending.Erase ? SKBlendMode.SrcIn : SKBlendMode.DstIn };
        canvas.SaveLayer(cut);
        foreach (var mask in list.Masks.Slice(command.FirstMask, command.MaskCount))
        {
            if (!Matrix3x2.Invert(mask.ToTexel, out var pose)) continue;
            canvas.Save();
            canvas.Concat(new SKMatrix(pose.M11, pose.M21, pose.M31, pose.M12, pose.M22, pose.M32, 0, 0, 1));
            var source = new Box(OnImage(mask.Page, mask.Area.Min), OnImage(mask.Page, mask.Area.Max));
            canvas.DrawImage(pages[mask.Page], RectOf(source), RectOf(mask.Area), Smooth);
            canvas.Restore();
        }
    }

    static SKPaint PaintFor(Blending blending) => blending switch
    {
        Blending.Shade => new SKPaint { BlendMode = SKBlendMode.Multiply },
        Blending.Light => new SKPaint { Blender = Brighten },
        _ => new SKPaint(),
    };

    static SKPoint PointOf(Vector2 point) => new(point.X, point.Y);

    static SKRect RectOf(Box box) => new(box.Min.X, box.Min.Y, box.Max.X, box.Max.Y);

    static SKColor ColorOf(uint premultiplied)
    {
        var alpha = premultiplied >> 24;
        return new SKColor(Channel(0), Channel(8), Channel(16), (byte)alpha);

        byte Channel(int shift) => (byte)Math.Min(255, (premultiplied >> shift & 255) * 255 / alpha);
    }

    public void Dispose()
    {
        foreach (var page in pages) page.Dispose();
    }
}
