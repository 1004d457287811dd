using System.Text;
using QuorrinWorld.Builder;

namespace QuorrinWorld.Tests;

/// <remarks>Content that a test makes up for its world, built like the real one.</remarks>
public abstract partial class WorldTest
{
    protected string Built => Path.Combine(Folder, "built");

    protected void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    protected void Write(string path, byte[] bytes)
    {
        var file = Path.Combine(Folder, "content", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }

    /// <summary>Writes a drawing with 0,0 in its middle. An empty one serves where a row only needs an address.</summary>
    protected void Draw(string address, string inside = "") => Write(address + ".svg", $"""
        <svg xmlns="http://www.w3.org/2000/svg" xmlns:inkscape="http://www.inkscape.org/namespaces/inkscape"
             viewBox="-1200 -1200 2400 2400">{inside}</svg>
        """);

    protected Build Builder(bool sharp = false) => new(Path.Combine(Folder, "content"), Built, sharp) { IsExcerpt = true };

    protected void Build(bool sharp = false)
    {
        var build = Builder(sharp);
        Assert.True(build.Run(), string.Join('\n', build.Faults.Lines()));
        World.Assets.Open(Built, sharp);
    }

    /// <summary>Builds content that must be refused, and returns the builder's messages.</summary>
    protected List<string> Faults()
    {
        var build = Builder();
        Assert.False(build.Run());
        return [.. build.Faults.Lines()];
    }
}
