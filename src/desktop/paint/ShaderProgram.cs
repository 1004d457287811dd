using System.Reflection;
using Silk.NET.OpenGL;

namespace QuorrinWorld.Desktop;

/// <summary>Compiles and links a vertex and a fragment shader from the folder "shaders".</summary>
sealed class ShaderProgram
{
    readonly GL gl;
    readonly uint program;

    /// <param name="prefix">A line to put in front of both shaders, such as a #define.</param>
    public ShaderProgram(GL gl, string name, string prefix = "")
    {
        this.gl = gl;
        program = gl.CreateProgram();
        var vertex = Compile(ShaderType.VertexShader, name + ".vert", prefix);
        uint[] parts = [vertex, Compile(ShaderType.FragmentShader, name + ".frag", prefix)];
        foreach (var part in parts) gl.AttachShader(program, part);
        gl.LinkProgram(program);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"{name}: {gl.GetProgramInfoLog(program)}");
        foreach (var part in parts) gl.DeleteShader(part);
    }

    public int Place(string uniform) => gl.GetUniformLocation(program, uniform);

    public void Use() => gl.UseProgram(program);

    uint Compile(ShaderType type, string file, string prefix)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream("shaders/" + file)!;
        var shader = gl.CreateShader(type);
        gl.ShaderSource(shader, $"#version 330 core\n{prefix}\n" + new StreamReader(stream).ReadToEnd());
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException($"{file}: {gl.GetShaderInfoLog(shader)}");
        return shader;
    }
}
