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

    /// <summary>What sprite.frag does with a <see cref="Coat"/>.</summary>
    static readonly SKRuntimeEffect Covering = SKRuntimeEffect.CreateShader("""
        uniform shader pattern;
        uniform float4 turn, area;
        uniform float2 shift, tiles, focus;
        uniform float3 disc;
        half4 main(float2 world) {
            float2 place = world.x * turn.xy + world.y * turn.zw + shift;
            float2 isWithin = step(0.0, place) * step(place, float2(1));
            float size = 1 - focus.x * place.y;
            float2 tile = fract(float2(focus.y + (place.x - focus.y) / size, place.y / size) * tiles);
            float2 texel = float2(mix(area.x, area.z, tile.x), mix(area.w, area.y, tile.y));
            float inDisc = saturate((disc.z - distance(world, disc.xy)) * 100);
            return pattern.eval(clamp(texel, area.xy + 0.5, area.zw - 0.5)) * (isWithin.x * isWithin.y * inDisc);
        }
        """, out _);

    static readonly int[] CornersOfTwoTriangles = [0, 1, 2, 0, 2, 3];

    readonly DrawList list;
    readonly SKCanvas canvas;
    readonly SKImage[] pages;

    /// <summary>The part of each page that its image shows, in pixels of the plain page.</summary>
    readonly PixelArea[] parts;

    SoftwarePainter(DrawList list, SKCanvas canvas)
    {
        (this.list, this.canvas) = (list, canvas);
        parts = PartsInView(list);
        // Sharp pages take ten times as long, and come out jagged
        pages = [.. list.Pages.Select((page, i) => ImageOf(page.Plain ?? page, parts[i]))];
    }

    /// <summary>Copies only what is in view: a room's wall alone has 9 MB.</summary>
    static SKImage ImageOf(Page page, PixelArea part) => SKImage.FromPixelCopy(
        Snapshot.Format(part.Width, part.Height), page.Pixels().Span[((part.Y * page.Width + part.X) * 4)..], page.Width * 4);

    static PixelArea[] PartsInView(DrawList list)
    {
        var boxes = new Box?[list.Pages.Count];
        for (var i = 0; i < list.Vertices.Length; i += 4) Add(list.Vertices[i].Page, TexelsInView(list.Vertices.Slice(i, 4), list.View));
        foreach (var mask in list.Masks) Add(mask.Page, mask.Area);
        foreach (var command in list.Commands)
            if (command.Coat is { } coat) Add(list.NumberOf(coat.Pattern.Page), TexelsOf(coat.Pattern));
        return [.. list.Pages.Select((page, i) => PartOf(page, boxes[i]))];

        void Add(int page, Box area) => boxes[page] = boxes[page]?.Union(area) ?? area;
    }

    /// <summary>The texels of a quad that can be seen, or all of them when it is turned or empty.</summary>
    static Box TexelsInView(ReadOnlySpan<Vertex> quad, Box view)
    {
        var (low, high) = (quad[0], quad[2]);
        var all = new Box(Vector2.Min(low.Texel, high.Texel), Vector2.Max(low.Texel, high.Texel));
        var size = high.Position - low.Position;
        if (quad[1].Position != new Vector2(high.Position.X, low.Position.Y) || size.X == 0 || size.Y == 0) return all;
        var (corner, scale) = (quad[0], (high.Texel - low.Texel) / size);
        var (from, to) = (corner.Texel + (view.Min - corner.Position) * scale, corner.Texel + (view.Max - corner.Position) * scale);
        return new Box(Vector2.Clamp(Vector2.Min(from, to), all.Min, all.Max), Vector2.Clamp(Vector2.Max(from, to), all.Min, all.Max));
    }

    static Box TexelsOf(Picture picture)
    {
        var page = new Vector2(picture.Page.Width, picture.Page.Height);
        return new Box(picture.Area.Min * page, picture.Area.Max * page);
    }

    static PixelArea PartOf(Page page, Box? texels)
    {
        const int Blur = 2;    // neighbours that shine into the outermost pixels
        var plain = page.Plain ?? page;
        var (scale, box) = ((float)plain.Width / page.Width, texels ?? default);
        var (left, top) = (Math.Max(0, (int)(box.Min.X * scale) - Blur), Math.Max(0, (int)(box.Min.Y * scale) - Blur));
        var right = Math.Min(plain.Width, (int)(box.Max.X * scale) + 1 + Blur);
        var bottom = Math.Min(plain.Height, (int)(box.Max.Y * scale) + 1 + Blur);
        return new PixelArea(left, top, right - left, bottom - top);
    }

    /// <summary>From a texel of a page of the list to a pixel of the image that stands for it.</summary>
    Vector2 OnImage(int page, Vector2 texel) =>
        texel * (list.Pages[page].Plain ?? list.Pages[page]).Width / list.Pages[page].Width - new Vector2(parts[page].X, parts[page].Y);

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
        if (command.Coat is { } coat) PaintCovered(command, coat);
        else if (command.MaskCount > 0) PaintMasked(command);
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

    void PaintCovered(DrawCommand command, Coat coat)
    {
        canvas.SaveLayer();
        PaintQuads(command, Blending.Over);

        var page = list.NumberOf(coat.Pattern.Page);
        var (turn, texels) = (coat.ToSurface, TexelsOf(coat.Pattern));
        var (min, max) = (OnImage(page, texels.Min), OnImage(page, texels.Max));
        using var pattern = pages[page].ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Smooth);
        using var uniforms = new SKRuntimeEffectUniforms(Covering)
        {
            ["turn"] = new[] { turn.M11, turn.M12, turn.M21, turn.M22 },
            ["shift"] = new[] { turn.M31, turn.M32 },
            ["area"] = new[] { min.X, min.Y, max.X, max.Y },
            ["tiles"] = new[] { coat.Tiles.X, coat.Tiles.Y },
            ["focus"] = new[] { coat.Focus.X, coat.Focus.Y },
            ["disc"] = new[] { coat.DiscCenter.X, coat.DiscCenter.Y, coat.DiscRadius },
        };
        using var children = new SKRuntimeEffectChildren(Covering) { ["pattern"] = pattern };
        using var covering = Covering.ToShader(uniforms, children);
        using var paint = new SKPaint { Shader = covering, BlendMode = SKBlendMode.Modulate };
        canvas.DrawPaint(paint);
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

    /// <summary>Keeps of the open layer what lies in any mask.</summary>
    void CutToMasks(DrawCommand command)
    {
        using var cut = new SKPaint { BlendMode = SKBlendMode.DstIn };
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
