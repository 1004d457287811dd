namespace QuorrinWorld.Engine;

/// <summary>
/// The mark by which a published game notices that its program files and its content are of two versions, that the catalogue is
/// damaged, or that pages or sounds are missing: somebody has copied only a part. Played like that, a world would lose things.
/// </summary>
public static class ShippedVersion
{
    /// <summary>The file beside a shipped catalogue.</summary>
    public const string FileName = "version.txt";

    /// <summary>The assemblies that the mark covers.</summary>
    public static readonly string[] Programs = ["QuorrinWorld", "QuorrinWorld.Game", "QuorrinWorld.Engine"];

    /// <summary>The files that a catalogue names, as paths below its folder.</summary>
    public static IEnumerable<string> PagesOf(Catalogue catalogue) =>
        catalogue.Pages.SelectMany(page => new[] { page.File, page.File + Assets.SharpEnding }).Select(page => Path.Combine("pages", page));

    /// <inheritdoc cref="PagesOf"/>
    public static IEnumerable<string> SoundsOf(Catalogue catalogue) =>
        catalogue.Addresses(AssetKind.Sound).SelectMany(address => catalogue.Sound(address)!).Distinct()
            .Select(sound => Path.Combine("sounds", sound));

    /// <summary>
    /// The length of all pages and sounds together, and of the libraries beside the program: a library of which a part is missing ends
    /// the game without a word. The length is too small when a file is missing or was copied in part.
    /// </summary>
    public static long LengthOfFiles(string builtFolder)
    {
        var catalogue = Catalogue.Read(File.ReadAllBytes(Path.Combine(builtFolder, Catalogue.FileName)));
        var content = PagesOf(catalogue).Concat(SoundsOf(catalogue)).Select(name => new FileInfo(Path.Combine(builtFolder, name)));
        var libraries = new DirectoryInfo(builtFolder).Parent!.EnumerateFiles().Where(IsLibrary);
        return content.Concat(libraries).Sum(file => file.Exists ? file.Length : 0);

        static bool IsLibrary(FileInfo file) =>
            file.Extension is ".so" or ".dll" or ".dylib" && (file.Name.Contains("SDL3") || file.Name.Contains("SkiaSharp"));
    }

    /// <param name="idOf">The module version id of one of <see cref="Programs"/>.</param>
    public static string MarkOf(string builtFolder, Func<string, Guid> idOf)
    {
        var catalogue = ChecksumList.Of(File.ReadAllBytes(Path.Combine(builtFolder, Catalogue.FileName)));
        return string.Join('\n', Programs.Select(program => $"{idOf(program)} {program}").Append($"{catalogue} {Catalogue.FileName}\n"));
    }
}
