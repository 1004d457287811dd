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
}
