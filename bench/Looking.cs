/*
 * Times the builder and the look command as separate processes and adds their shortest times.
 * Measure copies the content and the built files to a temporary folder, lets TimeBuilds edit a
 * single drawing there, then tries TimeLook on each scene and keeps the slowest. The ratios
 * compare build plus look with and without a change, and the start of each process is part of the
 * time.
 */
using System.Diagnostics;
using QuorrinWorld.Desktop;

namespace QuorrinWorld.Bench;

/// <summary>
/// What somebody who draws waits for: the builder takes over one changed drawing, then <c>look</c> paints a scene. The
/// content is a copy, so the real one stays as it is.
/// </summary>
static class Looking
{
    public const string Word = "look";

    const string Drawing = "tazuscenedata/food/fruit/apple.svg";
    const int BuildRounds = 7, LookRounds = 3;

    public static void Measure()
    {
        var root = Path.GetDirectoryName(BuiltContent.Folder)!;
        // The path from the bench folder to the running program also leads from the builder's
        // folder to its build in the same configuration.
        var configuration = Path.GetRelativePath(Path.Combine(root, "bench"), AppContext.BaseDirectory);
        var program = Path.Combine(root, "src", "builder", configuration, "QuorrinWorld.Builder.dll");
        if (!File.Exists(program))
        {
            Console.WriteLine("look is left out: a published bench has no builder");
            return;
        }

        using var copy = new TempFolder();
        var (content, built) = (Path.Combine(copy.Path, "content"), Path.Combine(copy.Path, "built"));
        Copy(Path.Combine(root, "content"), content);
        Copy(BuiltContent.Folder, built);
        var builder = Child.Dotnet(program, content, built);

        var (unchanged, repainted, withNewPart) = TimeBuilds(builder, Path.Combine(content, Drawing));
        var picture = Path.Combine(copy.Path, "look.png");
        var (scene, look) = Scenes.All.Select(scene => (scene.sceneName, Time: TimeLook(scene.sceneName, picture)))
            .MaxBy(each => each.Time);
        var drawings = Directory.GetFiles(content, "*.svg", SearchOption.AllDirectories).Length;
        Console.WriteLine($"look after repainting one of {drawings:N0} drawings: {(repainted + look) / (unchanged + look):0.00} times "
            + $"a look without a change ({repainted + look:0} ms, {repainted:0} of them building; "
            + $"{scene}, the worst of {Scenes.All.Count})");
        Console.WriteLine($"  and after adding a part to it: {(withNewPart + look) / (unchanged + look):0.00} times "
            + $"({withNewPart + look:0} ms, {withNewPart:0} of them building)");
    }

    static (double Unchanged, double Repainted, double WithNewPart) TimeBuilds(ProcessStartInfo builder, string drawing)
    {
        var (original, edits) = (File.ReadAllText(drawing), 0);
        // The counter gives each shape a new height, 1.01 first, then 1.02, so no two rounds write
        // the same drawing.
        string NewShape() => $"""<rect width="3" height="{1 + ++edits / 100f}"/>""";
        // Each round starts from the original text, so additions don't pile up. Index 1 picks the
        // build and leaves out the writing of the file.
        double BuildAfter(Func<string> addition) => Best.Of(BuildRounds,
            () => File.WriteAllText(drawing, original.Replace("</svg>", addition() + "</svg>")),
            () => Child.Run(builder))[1];

        // The label is filled in before NewShape raises the counter: part0, then part1, so each
        // round brings a name that the last build didn't have.
        var withNewPart = BuildAfter(() => $"""<g inkscape:label="part{edits}">{NewShape()}</g>""");
        // Here the label stays the same. The first round still adds it, but the shortest of seven
        // counts, so a later one can decide.
        var repainted = BuildAfter(() => $"""<g inkscape:label="part">{NewShape()}</g>""");
        // Timed last: the final edit has been built by then, and nothing has changed since.
        return (Best.Of(BuildRounds, () => Child.Run(builder))[0], repainted, withNewPart);
    }

    static double TimeLook(string scene, string picture) => Best.Of(LookRounds, () => Child.Run(Word, scene, picture, "zoom=0.25"))[0];

    /// <summary>Files keep their dates, so the copy needs no first build.</summary>
    static void Copy(string from, string to)
    {
        foreach (var file in new DirectoryInfo(from).EnumerateFiles("*", SearchOption.AllDirectories))
        {
            var target = new FileInfo(Path.Combine(to, Path.GetRelativePath(from, file.FullName)));
            target.Directory!.Create();
            file.CopyTo(target.FullName).LastWriteTimeUtc = file.LastWriteTimeUtc;
        }
    }
}
