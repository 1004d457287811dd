using System.Text;
using QuorrinWorld.Builder;
using QuorrinWorld.Data;

namespace QuorrinWorld.Tests.Builder;

/// <summary>A small content folder of its own for each test, built and loaded like the real one.</summary>
public abstract class BuilderTest : WorldTest
{
    protected void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    protected void Write(string path, byte[] bytes)
    {
        var file = Path.Combine(Folder, "content", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }

    /// <summary>A drawing of which only its being there matters.</summary>
    protected void Draw(string address, string inside = "") => Write(address + ".svg", $"""
        <svg xmlns="http://www.w3.org/2000/svg" xmlns:inkscape="http://www.inkscape.org/namespaces/inkscape" viewBox="-50 -50 100 100">{inside}</svg>
        """);

    protected Build Builder(bool sharp = false) => new(Path.Combine(Folder, "content"), Path.Combine(Folder, "built"), sharp);

    protected void Build(bool sharp = false)
    {
        var build = Builder(sharp);
        Assert.True(build.Run(), string.Join('\n', build.Faults.Lines()));
        World.Assets.Open(Path.Combine(Folder, "built"), sharp);
    }

    /// <summary>What is wrong with the content.</summary>
    protected List<string> Faults()
    {
        var build = Builder();
        Assert.False(build.Run());
        return [.. build.Faults.Lines()];
    }

    protected static DataManager LoadTables()
    {
        var tables = new DataManager();
        tables.LoadAll();
        return tables;
    }
}
