using System.IO.Compression;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>Copies built content beside a published game: what the catalogue names, without the builder's caches.</summary>
static class Shipment
{
    /// <param name="programs">The folder with the game's assemblies, which a published game has inside its program.</param>
    public static void Copy(string builtFolder, string target, string programs)
    {
        var catalogue = Catalogue.Read(File.ReadAllBytes(Path.Combine(builtFolder, Catalogue.FileName)));

        // Only a folder that an earlier shipment made is emptied.
        if (File.Exists(Path.Combine(target, Catalogue.FileName))) Directory.Delete(target, recursive: true);
        CopyFile(Catalogue.FileName);
        Parallel.ForEach(ShippedVersion.PagesOf(catalogue), PackSmaller);
        foreach (var sound in ShippedVersion.SoundsOf(catalogue)) CopyFile(sound);
        var mark = ShippedVersion.MarkOf(target, program => IdOf(programs, program));
        File.WriteAllText(Path.Combine(target, ShippedVersion.FileName), mark + ShippedVersion.LengthOfFiles(target));

        void CopyFile(string name) => File.Copy(Path.Combine(builtFolder, name), PlaceFor(name), overwrite: true);

        // A build packs in a hurry, because somebody waits for it. Families download the pages, and read them at every start.
        void PackSmaller(string name)
        {
            using var page = new DeflateStream(File.OpenRead(Path.Combine(builtFolder, name)), CompressionMode.Decompress);
            using var copy = new DeflateStream(File.Create(PlaceFor(name)), CompressionLevel.SmallestSize);
            page.CopyTo(copy);
        }

        string PlaceFor(string name)
        {
            var copy = Path.Combine(target, name);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            return copy;
        }
    }

    static Guid IdOf(string programs, string program)
    {
        using var file = new PEReader(File.OpenRead(Path.Combine(programs, program + ".dll")));
        var assembly = file.GetMetadataReader();
        return assembly.GetGuid(assembly.GetModuleDefinition().Mvid);
    }
}
