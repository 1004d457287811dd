using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>Copies built content beside a published game: what the catalogue names, without the builder's caches.</summary>
static class Shipment
{
    public static void Copy(string builtFolder, string target)
    {
        var catalogue = Catalogue.Read(File.ReadAllBytes(Path.Combine(builtFolder, Catalogue.FileName)));
        var pages = catalogue.Pages.SelectMany(page => new[] { page.File, page.File + Assets.SharpEnding });
        var sounds = catalogue.Addresses(AssetKind.Sound).SelectMany(address => catalogue.Sound(address)!).Distinct();

        // Only a folder that an earlier shipment made is emptied.
        if (File.Exists(Path.Combine(target, Catalogue.FileName))) Directory.Delete(target, recursive: true);
        CopyFile(Catalogue.FileName);
        foreach (var page in pages) CopyFile(Path.Combine("pages", page));
        foreach (var sound in sounds) CopyFile(Path.Combine("sounds", sound));
        var game = Path.GetDirectoryName(Path.TrimEndingDirectorySeparator(Path.GetFullPath(target)))!;
        File.WriteAllText(Path.Combine(target, ShippedVersion.FileName), ShippedVersion.MarkOf(target, program => IdOf(game, program)));

        void CopyFile(string name)
        {
            var copy = Path.Combine(target, name);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(Path.Combine(builtFolder, name), copy, overwrite: true);
        }
    }

    static Guid IdOf(string game, string program)
    {
        using var file = new PEReader(File.OpenRead(Path.Combine(game, program + ".dll")));
        var assembly = file.GetMetadataReader();
        return assembly.GetGuid(assembly.GetModuleDefinition().Mvid);
    }
}
