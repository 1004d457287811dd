using System.Diagnostics;
using System.Reflection;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Desktop;

/// <summary>Finds what the builder has made: beside a published game, or at the root of the repository.</summary>
static class BuiltContent
{
    const string Name = "built";

    /// <exception cref="CannotStartException">There is no content, or it is that of another version of the game.</exception>
    public static string Folder
    {
        get
        {
            for (var above = new DirectoryInfo(AppContext.BaseDirectory); above != null; above = above.Parent)
            {
                var folder = Path.Combine(above.FullName, Name);
                if (!File.Exists(Path.Combine(folder, Catalogue.FileName))) continue;
                var isPublished = folder == Path.Combine(AppContext.BaseDirectory, Name);
                if (!isPublished || IsOfThisVersion(folder)) return folder;
                throw new CannotStartException(Refusal.DamagedFiles);
            }
            throw new CannotStartException(
                $"Quorrin World can't find its pictures and sounds: copy the whole game again, with its folder \"{Name}\".");
        }
    }

    static bool IsOfThisVersion(string folder)
    {
        var file = Path.Combine(folder, ShippedVersion.FileName);
        if (!File.Exists(file)) return false;
        var (version, mark) = (File.ReadAllText(file), ShippedVersion.MarkOf(folder, IdOf));
        return version.StartsWith(mark) && version == mark + ShippedVersion.LengthOfFiles(folder);

        static Guid IdOf(string program) => Assembly.Load(program).ManifestModule.ModuleVersionId;
    }

    /// <summary>
    /// Runs the builder on whatever has changed in the content, with its progress on this console. False when the
    /// content has faults. A published game has no builder, and nothing to refresh.
    /// </summary>
    /// <param name="quietly">Drops the progress, for a tool whose output a script reads. Faults are still printed.</param>
    public static bool Refresh(bool quietly = false)
    {
        if (BuilderStart() is not { } start) return true;
        start.RedirectStandardOutput = quietly;
        using var builder = Process.Start(start)!;
        if (quietly) builder.StandardOutput.ReadToEnd();
        builder.WaitForExit();
        return builder.ExitCode == 0;
    }

    /// <summary>How to run the builder with these options; null in a published game.</summary>
    public static ProcessStartInfo? BuilderStart(params string[] options)
    {
        // In the repository this program lies in src/desktop/bin/<configuration>/<framework>
        var project = Path.GetFullPath("../../..", AppContext.BaseDirectory);
        var root = Path.GetFullPath("../..", project);
        var configuration = Path.GetRelativePath(project, AppContext.BaseDirectory);
        var builder = Path.Combine(project, "..", "builder", configuration, "QuorrinWorld.Builder.dll");
        if (!File.Exists(builder)) return null;
        return new ProcessStartInfo("dotnet", [builder, Path.Combine(root, "content"), Path.Combine(root, Name), .. options]);
    }
}
