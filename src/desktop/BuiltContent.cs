using System.Diagnostics;

namespace QuorrinWorld.Desktop;

/// <summary>Finds what the builder has made: beside the program, or further up while the game is being worked on.</summary>
static class BuiltContent
{
    const string Name = "built";

    public static string Folder
    {
        get
        {
            for (var above = new DirectoryInfo(AppContext.BaseDirectory); above != null; above = above.Parent)
                if (Directory.Exists(Path.Combine(above.FullName, Name))) return Path.Combine(above.FullName, Name);
            throw new DirectoryNotFoundException($"there is no folder {Name} beside {AppContext.BaseDirectory} or above it");
        }
    }

    /// <summary>
    /// Lets the builder take over what people have just changed, where there is one: for those who start this program
    /// itself, because that is ten times faster than building everything. False when the content has faults.
    /// </summary>
    /// <param name="sharp">Has pages of double density made too, which takes a while the first time.</param>
    public static bool Refresh(bool sharp = false)
    {
        var root = Path.GetDirectoryName(Folder)!;
        var kind = Path.GetRelativePath(Path.Combine(root, "src", "desktop"), AppContext.BaseDirectory);
        var builder = Path.Combine(root, "src", "builder", kind, "QuorrinWorld.Builder.dll");
        if (!File.Exists(builder)) return true;

        using var work = Process.Start("dotnet", [builder, Path.Combine(root, "content"), Folder, .. sharp ? ["--sharp"] : Array.Empty<string>()]);
        work.WaitForExit();
        return work.ExitCode == 0;
    }
}
