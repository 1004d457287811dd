namespace QuorrinWorld.Builder;

/// <summary>Refuses files and folders whose names differ only in case: Windows and macOS would keep only one of them.</summary>
static class CaseCheck
{
    public static void Run(ContentFolder content, Faults faults)
    {
        var spellings = new Dictionary<string, (string Path, ContentFile File)>(StringComparer.OrdinalIgnoreCase);
        foreach (var file in content.Files)
        {
            foreach (var path in PathsOnTheWayTo(file.Address))
            {
                if (spellings.TryAdd(path, (path, file)) || spellings[path].Path == path) continue;
                faults.Add(file.Path, 0, $"{path} differs only in case from the name in {spellings[path].File.Path}");
                break;
            }
        }
    }

    /// <summary>"a/b/c" gives "a", "a/b" and "a/b/c".</summary>
    static IEnumerable<string> PathsOnTheWayTo(string address) => Engine.Address.Readings(address).Select(each => each.Drawing).Reverse();
}
