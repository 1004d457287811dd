/*
 * Turns one draw list into OpenGL objects once, then draws them as often as asked. The constructor
 * does the slow work: it compiles the shaders, copies the pages into one texture array, and lays
 * out vertices and indices. Paint then binds these objects, sends the vertices again and issues a
 * single draw call. Both need the same OpenGL context to be current, and Paint relies on the
 * blending and the view uniform that the constructor has set.
 */
using System.Numerics;
using QuorrinWorld.Engine;
using Silk.NET.OpenGL;

namespace QuorrinWorld.Bench;

/// <summary>
/// Paints a draw list's quads in the cheapest way: one buffer, one texture array, one call. The game's painter is measured
/// against this, so the ratio is the cost of ordering, masks and paper grain.
/// </summary>
sealed class BareBatch
{
    const string VertexShader = """
        #version 330 core
        uniform vec4 view;
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec3 texel;
        layout(location = 2) in vec4 color;
        out vec3 at;
        out vec4 tint;
        void main() { at = texel; tint = color; gl_Position = vec4(position * view.xy + view.zw, 0.0, 1.0); }
        """;

    const string FragmentShader = """
        #version 330 core
        uniform sampler2DArray pages;
        in vec3 at;
        in vec4 tint;
        out vec4 painted;
        void main() { painted = texture(pages, at) * tint; }
        """;

    /// <summary>
    /// 24 bytes in field order: 8 for Position, 12 for Texel, 4 for Color. The attribute offsets 0,
    /// 8 and 20 in the constructor depend on it, so they must change together.
    /// </summary>
    struct Corner
    {
        public Vector2 Position;
        public Vector3 Texel;
        public uint Color;
    }

    readonly GL gl;
    readonly uint program, vertexArray, buffer, texture;
    readonly Corner[] corners;

    public unsafe BareBatch(GL gl, DrawList list)
    {
        this.gl = gl;
        program = gl.CreateProgram();
        foreach (var (type, text) in new[] { (ShaderType.VertexShader, VertexShader), (ShaderType.FragmentShader, FragmentShader) })
        {
            var shader = gl.CreateShader(type);
            gl.ShaderSource(shader, text);
            gl.CompileShader(shader);
            gl.AttachShader(program, shader);
        }
        gl.LinkProgram(program);
        gl.Enable(EnableCap.Blend);
        // This expects colours already multiplied by their alpha: the source is added as it is,
        // and only what lies below is dimmed.
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.UseProgram(program);
        // Maps the view onto OpenGL's range of -1 to 1. For a view 20 wide centred at 5, scale is
        // 0.1 and offset -0.5, so the right edge at 15 lands on 1.
        var scale = 2 * Vector2.One / list.View.Size;
        var offset = -list.View.Center * scale;
        gl.Uniform4(gl.GetUniformLocation(program, "view"), scale.X, scale.Y, offset.X, offset.Y);

        // The layers of a texture array share one size, so the longest edge among the pages sets
        // it, and a smaller page fills only a corner of its layer.
        var side = list.Pages.Max(page => Math.Max(page.Width, page.Height));
        texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2DArray, texture);
        gl.TexImage3D(TextureTarget.Texture2DArray, 0, InternalFormat.Rgba8, (uint)side, (uint)side, (uint)list.Pages.Count, 0,
            PixelFormat.Rgba, PixelType.UnsignedByte, null);
        // Only level 0 is filled, and the default filter would ask for mipmaps, which leaves the
        // texture incomplete.
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        for (var layer = 0; layer < list.Pages.Count; layer++)
        {
            var page = list.Pages[layer];
            gl.TexSubImage3D(TextureTarget.Texture2DArray, 0, 0, 0, layer, (uint)page.Width, (uint)page.Height, 1,
                PixelFormat.Rgba, PixelType.UnsignedByte, page.Pixels().Span);
        }

        corners = new Corner[list.Vertices.Length];
        for (var i = 0; i < corners.Length; i++)
        {
            var vertex = list.Vertices[i];
            corners[i] = new Corner { Position = vertex.Position, Texel = new(vertex.Texel / side, vertex.Page), Color = vertex.Color };
        }
        var order = new uint[corners.Length / 4 * 6];
        // Two triangles share a quad's four corners: i = 7 gives 4 + 1 = 5, and the second quad
        // becomes 4, 5, 6, 4, 6, 7.
        for (var i = 0; i < order.Length; i++) order[i] = (uint)(i / 6 * 4 + "012023"[i % 6] - '0');

        vertexArray = gl.GenVertexArray();
        gl.BindVertexArray(vertexArray);
        // The vertex array remembers this binding, so it must be bound first, and Paint needn't
        // bind the indices again.
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, gl.GenBuffer());
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, order, BufferUsageARB.StaticDraw);
        buffer = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        for (var i = 0u; i < 3; i++) gl.EnableVertexAttribArray(i);
        gl.VertexAttribPointer(0, 2, VertexAttribPointerType.Float, false, (uint)sizeof(Corner), (void*)0);
        gl.VertexAttribPointer(1, 3, VertexAttribPointerType.Float, false, (uint)sizeof(Corner), (void*)8);
        gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, (uint)sizeof(Corner), (void*)20);
    }

    public unsafe void Paint()
    {
        gl.UseProgram(program);
        gl.BindVertexArray(vertexArray);
        gl.BindTexture(TextureTarget.Texture2DArray, texture);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        gl.BufferData<Corner>(BufferTargetARB.ArrayBuffer, corners, BufferUsageARB.StreamDraw);
        gl.DrawElements(PrimitiveType.Triangles, (uint)corners.Length / 4 * 6, DrawElementsType.UnsignedInt, (void*)0);
    }
}
