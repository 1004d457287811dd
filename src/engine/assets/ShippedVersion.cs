namespace QuorrinWorld.Engine;

/// <summary>
/// The mark by which a published game notices that its program files and its content are of two versions, or that the catalogue is
/// damaged: somebody has copied only a part of an update. Played like that, a world would lose things.
/// </summary>
public static class ShippedVersion
{
    /// <summary>The file beside a shipped catalogue.</summary>
    public const string FileName = "version.txt";

    /// <summary>The assemblies that the mark covers.</summary>
    public static readonly string[] Programs = ["QuorrinWorld", "QuorrinWorld.Game", "QuorrinWorld.Engine"];

    /// <param name="idOf">The module version id of one of <see cref="Programs"/>.</param>
    public static string MarkOf(string builtFolder, Func<string, Guid> idOf)
    {
        var catalogue = ChecksumList.Of(File.ReadAllBytes(Path.Combine(builtFolder, Catalogue.FileName)));
        return string.Join('\n', Programs.Select(program => $"{idOf(program)} {program}").Append($"{catalogue} {Catalogue.FileName}\n"));
    }
}
