using System.Reflection;
using Silk.NET.OpenGL;

namespace QuorrinWorld.Desktop;

/// <summary>A pair of shaders from the folder "shaders", ready to run on the graphics card.</summary>
sealed class ShaderProgram
{
    readonly GL gl;
    readonly uint program;

    /// <param name="wish">A line that both begin with, to have more or less of what is written there.</param>
    public ShaderProgram(GL gl, string name, string wish = "")
    {
        this.gl = gl;
        program = gl.CreateProgram();
        var parts = new[] { Compile(ShaderType.VertexShader, name + ".vert", wish), Compile(ShaderType.FragmentShader, name + ".frag", wish) };
        foreach (var part in parts) gl.AttachShader(program, part);
        gl.LinkProgram(program);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0) throw new InvalidOperationException($"{name}: {gl.GetProgramInfoLog(program)}");
        foreach (var part in parts) gl.DeleteShader(part);
    }

    public int Place(string uniform) => gl.GetUniformLocation(program, uniform);

    public void Use() => gl.UseProgram(program);

    uint Compile(ShaderType type, string file, string wish)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream("shaders/" + file)!;
        var shader = gl.CreateShader(type);
        gl.ShaderSource(shader, $"#version 330 core\n{wish}\n" + new StreamReader(stream).ReadToEnd());
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0) throw new InvalidOperationException($"{file}: {gl.GetShaderInfoLog(shader)}");
        return shader;
    }
}
