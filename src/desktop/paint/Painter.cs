using System.Numerics;
using QuorrinWorld.Engine;
using Silk.NET.OpenGL;

namespace QuorrinWorld.Desktop;

/// <summary>Puts what the world's cameras see on the graphics card.</summary>
sealed class Painter
{
    readonly GL gl;
    readonly PageStore pages;
    readonly SpriteShader sprites;
    readonly PagePlace[] places = new PagePlace[256];
    SpriteShader? cutSprites;    // made when a mask is first seen: most of the time there is none
    int quadsIndexed;
    Blending? blending;

    public Painter(GL gl)
    {
        this.gl = gl;
        pages = new PageStore(gl);
        sprites = new SpriteShader(gl, canCut: false);
        gl.ActiveTexture(TextureUnit.Texture1);
        PaperGrain.MakeTile(gl);
        gl.ActiveTexture(TextureUnit.Texture0);

        gl.BindVertexArray(gl.GenVertexArray());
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
        Attribute(3, 2, VertexAttribPointerType.UnsignedByte, false, nameof(Vertex.Page));
        Attribute(4, 2, VertexAttribPointerType.UnsignedShort, false, nameof(Vertex.PaperX));

        void Attribute(uint number, int size, VertexAttribPointerType type, bool normalized, string field)
        {
            gl.EnableVertexAttribArray(number);
            gl.VertexAttribPointer(number, size, type, normalized, (uint)sizeof(Vertex), System.Runtime.InteropServices.Marshal.OffsetOf<Vertex>(field));
        }
    }

    /// <summary>Paints all cameras into a rectangle of the window or picture that is bound now; the rest becomes black.</summary>
    public void Paint(World world, PixelArea target)
    {
        world.Screen.PaintedScale = (float)target.Height / world.Screen.Height;
        gl.Disable(EnableCap.ScissorTest);
        gl.ClearColor(0, 0, 0, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        gl.Enable(EnableCap.ScissorTest);
        var cameras = world.Drawing.Cameras;
        for (var i = 0; i < cameras.Count; i++) Paint(world.Drawing.Show(cameras[i]), target);
    }

    void Paint(DrawList list, PixelArea target)
    {
        var seen = list.View;
        var frame = Part(target, list.Camera.Viewport);
        gl.Viewport(frame.X, frame.Y, (uint)frame.Width, (uint)frame.Height);
        gl.Scissor(frame.X, frame.Y, (uint)frame.Width, (uint)frame.Height);
        var background = list.Camera.Background;
        gl.ClearColor(background.R, background.G, background.B, background.A);
        if (background.A > 0) gl.Clear(ClearBufferMask.ColorBufferBit);
        if (list.Vertices.IsEmpty) return;

        pages.Prepare(list.Pages, places);
        gl.BufferData(BufferTargetARB.ArrayBuffer, list.Vertices, BufferUsageARB.StreamDraw);
        IndexQuads(list.Vertices.Length / 4);
        sprites.Use(list, pages.Side, places);

        Box? clip = null;
        var masks = (First: 0, Count: 0);
        foreach (ref readonly var command in list.Commands)
        {
            if (command.MaskCount != masks.Count || command.MaskCount > 0 && command.FirstMask != masks.First)
            {
                masks = (command.FirstMask, command.MaskCount);
                CutTo(list, list.Masks.Slice(masks.First, masks.Count));
            }
            if (command.Clip != clip)
            {
                clip = command.Clip;
                var area = clip is { } box ? Part(frame, new Box((box.Min - seen.Min) / seen.Size, (box.Max - seen.Min) / seen.Size)) : frame;
                gl.Scissor(area.X, area.Y, (uint)area.Width, (uint)area.Height);
            }
            Draw(command);
        }
    }

    void CutTo(DrawList list, ReadOnlySpan<MaskShape> masks)
    {
        if (masks.IsEmpty)
        {
            sprites.Use(list, pages.Side, places);
            return;
        }
        cutSprites ??= new SpriteShader(gl, canCut: true);
        cutSprites.Use(list, pages.Side, places);
        cutSprites.CutTo(masks, places);
    }

    unsafe void Draw(in DrawCommand command)
    {
        Blend(command.Blending);
        gl.DrawElements(PrimitiveType.Triangles, (uint)command.QuadCount * 6, DrawElementsType.UnsignedInt, (void*)(command.FirstQuad * 6 * sizeof(uint)));
    }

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
    static PixelArea Part(PixelArea whole, Box part)
    {
        var size = new Vector2(whole.Width, whole.Height);
        var min = Vector2.Round(Vector2.Clamp(part.Min, Vector2.Zero, Vector2.One) * size);
        var max = Vector2.Round(Vector2.Clamp(part.Max, Vector2.Zero, Vector2.One) * size);
        return new PixelArea(whole.X + (int)min.X, whole.Y + (int)min.Y, Math.Max(0, (int)(max.X - min.X)), Math.Max(0, (int)(max.Y - min.Y)));
    }
}
