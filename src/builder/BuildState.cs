using System.Security.Cryptography;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>What the catalogue was made from, so that the next run can tell how much it has to do.</summary>
/// <param name="Files">A hash of the names, lengths and dates of all content files.</param>
/// <param name="AllButDrawings">The same, but of a drawing only the name counts.</param>
/// <param name="Nodes">A hash of the nodes of all drawings. Repainting a drawing leaves this hash as it is.</param>
sealed record BuildState(bool IsSharp, string Files, string AllButDrawings, string Nodes)
{
    const string FileName = "state";

    public static BuildState Of(bool isSharp, string files, ContentFolder content, List<BuiltDrawing> drawings) => new(
        isSharp,
        files,
        Hash(content.Files.Select(file => Drawings.Is(file) ? new ContentFile(file.Path, 0, default) : file)),
        HashOf(writer => drawings.ForEach(drawing => writer.WriteBlock(drawing.Nodes))));

    /// <summary>Null when there is no catalogue, or no state for it.</summary>
    public static BuildState? Read(string builtFolder)
    {
        var file = Path.Combine(builtFolder, FileName);
        if (!File.Exists(file) || !File.Exists(Path.Combine(builtFolder, Catalogue.FileName))) return null;
        if (File.ReadAllLines(file) is not [var sharp, var files, var allButDrawings, var nodes]) return null;
        return new BuildState(sharp == bool.TrueString, files, allButDrawings, nodes);
    }

    public static void Forget(string builtFolder) => File.Delete(Path.Combine(builtFolder, FileName));

    public void Save(string builtFolder) =>
        File.WriteAllLines(Path.Combine(builtFolder, FileName), [$"{IsSharp}", Files, AllButDrawings, Nodes]);

    /// <summary>The code of builder, game and engine counts too: another version may find other faults and write other files.</summary>
    public static string Hash(IEnumerable<ContentFile> files) => HashOf(writer =>
    {
        foreach (var code in new[] { typeof(Build), typeof(GameCore), typeof(Catalogue) }) writer.Write($"{code.Module.ModuleVersionId}");
        foreach (var file in files) file.Write(writer);
    });

    static string HashOf(Action<BinaryWriter> write)
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        write(writer);
        return Convert.ToHexString(SHA256.HashData(bytes.GetBuffer().AsSpan(0, (int)bytes.Length)));
    }
}
