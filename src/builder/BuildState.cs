using System.Security.Cryptography;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>What the catalogue was made from, so that the next run can tell how much it has to do.</summary>
/// <param name="Files">A hash of the names, lengths and dates of all content files.</param>
/// <param name="AllButPictures">The same, but of a drawing only its nodes count: repainting one leaves this hash as it is.</param>
sealed record BuildState(bool IsSharp, string Files, string AllButPictures)
{
    const string FileName = "state";

    /// <summary>Null when there is no catalogue, or no state for it.</summary>
    public static BuildState? Read(string builtFolder)
    {
        var file = Path.Combine(builtFolder, FileName);
        if (!File.Exists(file) || !File.Exists(Path.Combine(builtFolder, Catalogue.FileName))) return null;
        return File.ReadAllLines(file) is [var sharp, var files, var rest] ? new BuildState(sharp == bool.TrueString, files, rest) : null;
    }

    public static void Forget(string builtFolder) => File.Delete(Path.Combine(builtFolder, FileName));

    public void Save(string builtFolder) => File.WriteAllLines(Path.Combine(builtFolder, FileName), [$"{IsSharp}", Files, AllButPictures]);

    /// <summary>The code of builder, game and engine counts too: another version may find other faults and write other files.</summary>
    public static string Hash(IEnumerable<ContentFile> files, List<BuiltDrawing> drawings)
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        foreach (var code in new[] { typeof(Build), typeof(GameCore), typeof(Catalogue) }) writer.Write($"{code.Module.ModuleVersionId}");
        foreach (var file in files) file.Write(writer);
        foreach (var drawing in drawings)
        {
            writer.Write(drawing.Source.Path);
            writer.WriteBlock(drawing.Nodes);
        }
        return Convert.ToHexString(SHA256.HashData(bytes.GetBuffer().AsSpan(0, (int)bytes.Length)));
    }
}
