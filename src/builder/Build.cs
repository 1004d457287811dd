using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>Makes what the game loads out of the content folder.</summary>
/// <param name="sharp">Also makes pages of double density, for screens that show them.</param>
/// <param name="report">Gets a line now and then while a long build runs.</param>
public sealed class Build(string contentFolder, string builtFolder, bool sharp = false, Action<string>? report = null)
{
    readonly ContentFolder content = new(contentFolder);
    readonly CatalogueWriter catalogue = new();
    readonly KnownNodes nodes = new();
    readonly Dictionary<string, ClipSet> clips = [];
    readonly Progress progress = new(report);

    public Faults Faults { get; } = new();

    /// <summary>
    /// The content is made up by a test and is not the whole game: its rows may have any numbers, and the sounds and effects that
    /// the game's code asks for may be missing.
    /// </summary>
    public bool IsExcerpt { get; init; }

    /// <summary>No input has changed since the last successful run.</summary>
    public bool IsUpToDate => BuildState.Read(builtFolder) is { } last && (last.IsSharp || !sharp) && last.Files == FilesHash;

    string FilesHash => field ??= BuildState.Hash(content.Files, []);

    string InBuilt(string name) => Path.Combine(builtFolder, name);

    /// <summary>False when the content has faults; the last good catalogue then stays in place.</summary>
    public bool Run()
    {
        Directory.CreateDirectory(builtFolder);
        var drawings = new Drawings(content, InBuilt("pages"), sharp, Faults).BuildAll(progress);
        var firstPictures = drawings.ConvertAll(drawing => drawing.AddPicturesTo(catalogue));
        var state = new BuildState(sharp, FilesHash, BuildState.Hash(content.Files.Where(file => !Drawings.Is(file)), drawings));

        // Mostly somebody has only changed what a drawing looks like. No tree, row or check can tell the difference.
        var isOnlyRepainted = Faults.None && BuildState.Read(builtFolder)?.AllButPictures == state.AllButPictures;
        if (!isOnlyRepainted)
        {
            foreach (var (drawing, first) in drawings.Zip(firstPictures)) nodes.Add(drawing.Source.Address, drawing.ReadNodes(first));
            AddAllButPictures();
        }
        if (!Faults.None) return false;

        BuildState.Forget(builtFolder);    // a builder that is killed now must not leave a state that describes another catalogue
        var bytes = isOnlyRepainted ? catalogue.ReplacePicturesIn(File.ReadAllBytes(InBuilt(Catalogue.FileName))) : catalogue.ToBytes();
        Save(Catalogue.FileName, bytes);
        state.Save(builtFolder);
        return true;
    }

    void AddAllButPictures()
    {
        CaseCheck.Run(content, Faults);
        var addresses = new Addresses(content, Faults);
        foreach (var (address, tree) in new Trees(content, addresses, nodes, Faults).GrowAll()) nodes.Add(address, tree);
        new Town(content, nodes, Faults).BuildHouses();
        AddAlphabet();
        AddSounds();
        new RecipeCheck(content, Faults).Run();
        AddMaterials();
        AddClips();
        AddTables(addresses);
        foreach (var (address, template) in nodes.All) catalogue.AddTemplate(address, template);
    }

    /// <summary>Replaces the file atomically, so that a game that starts at this moment reads a whole one.</summary>
    void Save(string name, byte[] bytes)
    {
        File.WriteAllBytes(InBuilt(name) + ".new", bytes);
        File.Move(InBuilt(name) + ".new", InBuilt(name), overwrite: true);
    }

    void AddAlphabet()
    {
        foreach (var file in content.With(".svg").Where(AlphabetFile.Is))
            catalogue.AddText(file.Address, AlphabetFile.Read(content, file, Faults));
    }

    void AddSounds()
    {
        var files = content.With(".ogg").Concat(content.With(".wav")).ToList();
        progress.ForEach("checking sounds", files, file => SoundFile.Take(content, file, InBuilt("sounds"), Faults));
        var takesByAddress = from file in files from address in SoundFile.Addresses(file) group file.Path by address;
        foreach (var takes in takesByAddress) catalogue.AddSound(takes.Key, [.. takes]);
    }

    void AddMaterials()
    {
        foreach (var file in content.With(".material"))
            if (MaterialFile.Read(content, file, Faults) is { } material) catalogue.AddMaterial(file.Address, material);
    }

    void AddClips()
    {
        foreach (var file in content.With(".clips"))
        {
            var text = File.ReadAllText(content.FullPath(file));
            clips[file.Address] = ClipSet.Parse(text, (line, what) => Faults.Add(file.Path, line, what));
            catalogue.AddClips(file.Address, text);
        }
    }

    void AddTables(Addresses addresses)
    {
        var rows = RowReader.ReadAll(content, Faults);
        var tables = new RowMaker(rows, addresses, Exists, Faults).MakeAll();
        new NumberCheck(rows, content, Faults, hasRanges: !IsExcerpt).Run();
        CodeRequests.Check(CodeRequests.OfTrees(nodes).Concat(IsExcerpt ? [] : CodeRequests.All), rows, Faults);
        new UnitCheck(tables, nodes, clips, Faults).Run();
        new SceneCheck(tables, Faults).Run();
        foreach (var kind in RowKind.All.Values)
            catalogue.AddText(TableFile.AddressOf(kind.RowType), TableFile.Write(kind.RowType, tables.Of(kind.RowType)));
    }

    bool Exists(string address, Type type) => type == typeof(Node) ? nodes.Has(address)
        : type == typeof(Picture) ? nodes.HasPicture(address)
        : catalogue.Has(address, AssetKind.Sound);
}
