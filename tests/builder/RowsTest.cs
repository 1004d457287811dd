using QuorrinWorld.Builder;
using QuorrinWorld.Data;
using QuorrinWorld.Desktop;

namespace QuorrinWorld.Tests;

/// <summary>Base of tests that write row files and look at the tables or the faults.</summary>
public abstract class RowsTest : WorldTest
{
    protected const string Farm = "tazuscenedata/farm/", Lodge = "tazuscenedata/lodge/";

    /// <summary>A drawing that can be a door, and a holder.</summary>
    protected const string Box = """
        <g inkscape:label="on"/><g inkscape:label="off"/>
        <g inkscape:label="top"><polygon class="collider" points="0,0 9,0 9,9"/></g>
        """;

    /// <summary>The root of the repository.</summary>
    protected static string Project => Path.GetDirectoryName(BuiltContent.Folder)!;

    protected DataManager BuildTables()
    {
        Build();
        var tables = new DataManager();
        tables.LoadAll();
        return tables;
    }

    /// <summary>The faults of the made-up content when it is taken for the whole game.</summary>
    protected List<string> WholeGameFaults()
    {
        var build = new Build(Path.Combine(Folder, "content"), Built);
        build.Run();
        return [.. build.Faults.Lines()];
    }

    protected static void AssertOnly(IEnumerable<string> faults, string place, string fault)
    {
        var told = Assert.Single(faults);
        Assert.StartsWith($"{place}: ", told);
        Assert.Contains(fault, told);
    }
}
