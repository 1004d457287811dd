using System.Numerics;
using System.Runtime.InteropServices;
using QuorrinWorld.Engine;
using Silk.NET.OpenGL;

namespace QuorrinWorld.Desktop;

/// <summary>Draws the cameras' draw lists with OpenGL.</summary>
sealed class Painter
{
    readonly GL gl;
    readonly PageStore pages;
    readonly uint vertexArray;
    readonly HashSet<bool> warmTargets = [];    // by whether they are upside down: the window, the lasting picture
    SpriteShader? sprites;       // made for the first quad, so that the empty window appears sooner
    SpriteShader? cutSprites, onceCutSprites;    // for many masks and for one; made when first needed, or by the warm-up
    SpriteShader? coveredSprites;    // made like these
    Vertex[] corners = [];
    int quadsIndexed;
    int? turnedHeight;    // of the picture that is being painted upside down
    Blending? blending;

    public Painter(GL gl)
    {
        this.gl = gl;
        pages = new PageStore(gl);

        vertexArray = gl.GenVertexArray();
        gl.BindVertexArray(vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, gl.GenBuffer());
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, gl.GenBuffer());
        DescribeVertex();

        gl.Enable(EnableCap.Blend);
        Blend(Blending.Over);
    }

    unsafe void DescribeVertex()
    {
        Attribute(0, 2, VertexAttribPointerType.Float, false, nameof(Vertex.Position));
        Attribute(1, 2, VertexAttribPointerType.Float, false, nameof(Vertex.Texel));
        Attribute(2, 4, VertexAttribPointerType.UnsignedByte, true, nameof(Vertex.Color));
        Attribute(3, 4, VertexAttribPointerType.UnsignedShort, false, nameof(Vertex.Page));    // with what follows it

        void Attribute(uint number, int size, VertexAttribPointerType type, bool normalized, string field)
        {
            gl.EnableVertexAttribArray(number);
            gl.VertexAttribPointer(number, size, type, normalized, (uint)sizeof(Vertex), Marshal.OffsetOf<Vertex>(field));
        }
    }

    /// <summary>Draws the draw lists of all cameras into a rectangle of the bound framebuffer.</summary>
    /// <param name="parts">The areas to repaint; all other pixels stay.</param>
    /// <param name="isUpsideDown">Only allowed when the target is the whole framebuffer.</param>
    public void Paint(World world, PixelArea target, ReadOnlySpan<PixelArea> parts, bool isUpsideDown = false)
    {
        turnedHeight = isUpsideDown ? target.Height : null;
        gl.BindVertexArray(vertexArray);
        gl.Enable(EnableCap.ScissorTest);
        Clear(target, parts, new Color(0, 0, 0));
        pages.Prepare(world);
        var cameras = world.Drawing.Cameras;
        for (var i = 0; i < cameras.Count; i++) Paint(cameras[i].Seen, Part(target, cameras[i].Viewport), parts);
        // The first sweep comes behind the first loading window, where nobody sees a long frame
        if (world.Assets.Sweeps > 0 && sprites != null && warmTargets.Add(isUpsideDown)) WarmUp(sprites);
    }

    /// <summary>
    /// Draws nothing, in each way that a room may need later. Drivers compile a shader when it first draws, and again for each
    /// blending and kind of target: without this the first mask or lamp would stall the game.
    /// </summary>
    void WarmUp(SpriteShader plain)
    {
        cutSprites ??= new SpriteShader(gl, SpriteShader.MostMasks);
        onceCutSprites ??= new SpriteShader(gl, masks: 1);
        coveredSprites ??= new SpriteShader(gl, hasCoat: true);
        gl.Scissor(0, 0, 0, 0);
        (SpriteShader, Blending)[] pairs =
        [
            (cutSprites, Blending.Over), (onceCutSprites, Blending.Over), (coveredSprites, Blending.Over),
            (plain, Blending.Shade), (plain, Blending.Light),
        ];
        foreach (var (shader, way) in pairs)
        {
            shader.Use();
            Blend(way);
            Draw(default(DrawCommand) with { QuadCount = 1 });
        }
    }

    void Paint(DrawList list, PixelArea frame, ReadOnlySpan<PixelArea> parts)
    {
        var seen = list.View;
        gl.Viewport(frame.X, Turned(frame.Y, frame.Height), (uint)frame.Width, (uint)frame.Height);
        if (list.Camera.Background.A > 0) Clear(frame, parts, list.Camera.Background);
        if (list.Vertices.IsEmpty) return;

        sprites ??= MakeSprites();
        gl.BufferData(BufferTargetARB.ArrayBuffer, OnCard(list), BufferUsageARB.StreamDraw);
        IndexQuads(list.Vertices.Length / 4);
        sprites.Use(list, pages, turnedHeight != null);

        var isPlain = true;
        foreach (ref readonly var command in list.Commands)
        {
            if (command.Coat is { } coat) Cover(list, coat);
            else if (command.MaskCount > 0)
            {
                if (!CutTo(list, command)) continue;
            }
            else if (!isPlain) sprites.Use(list, pages, turnedHeight != null);
            isPlain = command.Coat == null && command.MaskCount == 0;
            var area = command.Clip is { } box
                ? Part(frame, new Box((box.Min - seen.Min) / seen.Size, (box.Max - seen.Min) / seen.Size))
                : frame;
            Blend(command.Blending);
            foreach (var part in parts)
                if (LimitTo(area, part)) Draw(command);
        }
    }

    SpriteShader MakeSprites()
    {
        gl.ActiveTexture(TextureUnit.Texture1);
        PaperGrain.MakeTile(gl);
        gl.ActiveTexture(TextureUnit.Texture0);
        return new SpriteShader(gl, masks: 0);
    }

    /// <summary>The list's vertices, with page coordinates replaced by those in the texture array.</summary>
    ReadOnlySpan<Vertex> OnCard(DrawList list)
    {
        if (corners.Length < list.Vertices.Length) corners = new Vertex[list.Vertices.Length * 2];
        list.Vertices.CopyTo(corners);
        var moved = corners.AsSpan(0, list.Vertices.Length);
        for (var i = 0; i < moved.Length; i += 4)
        {
            var place = pages.PlaceOf(list.Pages[moved[i].Page]);
            foreach (ref var corner in moved.Slice(i, 4)) (corner.Page, corner.Texel) = ((ushort)place.Layer, corner.Texel + place.Corner);
        }
        return moved;
    }

    void Clear(PixelArea area, ReadOnlySpan<PixelArea> parts, Color color)
    {
        gl.ClearColor(color.R, color.G, color.B, color.A);
        foreach (var part in parts)
            if (LimitTo(area, part)) gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    /// <summary>Sets the scissor to the intersection of two rectangles. False when that is empty.</summary>
    bool LimitTo(PixelArea area, PixelArea part)
    {
        var (left, bottom) = (Math.Max(area.X, part.X), Math.Max(area.Y, part.Y));
        var (right, top) = (Math.Min(area.X + area.Width, part.X + part.Width), Math.Min(area.Y + area.Height, part.Y + part.Height));
        if (right <= left || top <= bottom) return false;
        gl.Scissor(left, Turned(bottom, top - bottom), (uint)(right - left), (uint)(top - bottom));
        return true;
    }

    int Turned(int bottom, int height) => turnedHeight is { } whole ? whole - bottom - height : bottom;

    /// <summary>Selects the shader that cuts a command's quads to its masks. False when they lie outside all of them.</summary>
    bool CutTo(DrawList list, in DrawCommand command)
    {
        Span<MaskShape> found = stackalloc MaskShape[SpriteShader.MostMasks];
        var masks = found[..SpriteShader.FindMasks(list, command, found)];
        if (masks.IsEmpty) return false;
        var shader = masks.Length == 1
            ? onceCutSprites ??= new SpriteShader(gl, masks: 1)
            : cutSprites ??= new SpriteShader(gl, SpriteShader.MostMasks);
        shader.Use(list, pages, turnedHeight != null);
        shader.CutTo(list, masks, pages);
        return true;
    }

    /// <summary>Selects the shader that lays a pattern over a command's quads.</summary>
    void Cover(DrawList list, in Coat coat)
    {
        coveredSprites ??= new SpriteShader(gl, hasCoat: true);
        coveredSprites.Use(list, pages, turnedHeight != null);
        coveredSprites.Cover(coat, pages);
    }

    unsafe void Draw(in DrawCommand command) => gl.DrawElements(PrimitiveType.Triangles, (uint)command.QuadCount * 6,
        DrawElementsType.UnsignedInt, (void*)(command.FirstQuad * 6 * sizeof(uint)));

    void Blend(Blending wanted)
    {
        if (wanted == blending) return;
        blending = wanted;
        var (painted, behind) = wanted switch
        {
            Blending.Shade => (BlendingFactor.DstColor, BlendingFactor.OneMinusSrcAlpha),
            Blending.Light => (BlendingFactor.DstColor, BlendingFactor.One),
            _ => (BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha),
        };
        gl.BlendFunc(painted, behind);
    }

    void IndexQuads(int count)
    {
        if (count <= quadsIndexed) return;
        quadsIndexed = (int)BitOperations.RoundUpToPowerOf2((uint)count);
        var corners = new uint[quadsIndexed * 6];
        ReadOnlySpan<uint> order = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < corners.Length; i++) corners[i] = (uint)(i / 6 * 4) + order[i % 6];
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, corners, BufferUsageARB.StaticDraw);
    }

    /// <summary>A part (from 0 to 1) of a rectangle of pixels.</summary>
    public static PixelArea Part(PixelArea whole, Box part)
    {
        var size = new Vector2(whole.Width, whole.Height);
        var min = Vector2.Round(Vector2.Clamp(part.Min, Vector2.Zero, Vector2.One) * size);
        var max = Vector2.Round(Vector2.Clamp(part.Max, Vector2.Zero, Vector2.One) * size);
        var extent = Vector2.Max(Vector2.Zero, max - min);
        return new PixelArea(whole.X + (int)min.X, whole.Y + (int)min.Y, (int)extent.X, (int)extent.Y);
    }
}
