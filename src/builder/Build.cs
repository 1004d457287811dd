using System.Text.Json;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>Makes what the game loads out of the content folder.</summary>
/// <param name="sharp">Also makes pages of double density, for screens that show them.</param>
/// <param name="report">Gets a line now and then while a long build runs.</param>
public sealed class Build(string contentFolder, string builtFolder, bool sharp = false, Action<string>? report = null)
{
    /// <summary>The furniture and presents that the last whole build has found in the rows.</summary>
    const string PreviewsName = "previews";

    readonly ContentFolder content = new(contentFolder);
    readonly CatalogueWriter catalogue = new();
    readonly KnownNodes nodes = new();
    readonly Dictionary<string, ClipSet> clips = [];
    readonly Progress progress = new(report);
    List<Previews.Kind> previews = [];

    public Faults Faults { get; } = new();

    /// <summary>
    /// The content is made up by a test and is not the whole game: its rows may have any numbers, and the sounds and effects that
    /// the game's code asks for may be missing.
    /// </summary>
    public bool IsExcerpt { get; init; }

    /// <summary>No input has changed since the last successful run, and nobody has deleted its pages.</summary>
    public bool IsUpToDate => Directory.Exists(InBuilt("pages"))
        && BuildState.Read(builtFolder) is { } last && (last.IsSharp || !sharp) && last.Files == FilesHash;

    Drawings Drawings => field ??= new Drawings(content, InBuilt("pages"), sharp, Faults);

    string FilesHash => field ??= BuildState.Hash(content.Files);

    string InBuilt(string name) => Path.Combine(builtFolder, name);

    /// <summary>False when the content has faults; the last good catalogue then stays in place.</summary>
    /// <remarks>
    /// Mostly somebody has changed one drawing, so there are two short cuts. If the drawing's nodes are as they were, only the
    /// catalogue's pictures are replaced. If no row or check can tell the difference, its templates are replaced as well.
    /// </remarks>
    public bool Run()
    {
        Directory.CreateDirectory(builtFolder);
        var reading = Task.Run(ReadTreesAndNames);    // meanwhile a single changed drawing is painted, on one core
        var drawings = Drawings.BuildAll(progress);
        var firstPictures = drawings.ConvertAll(drawing => drawing.AddPicturesTo(catalogue));
        var state = BuildState.Of(sharp, FilesHash, content, drawings);
        var last = Faults.None ? BuildState.Read(builtFolder) : null;
        var onlyDrawingsChanged = last?.AllButDrawings == state.AllButDrawings;
        if (onlyDrawingsChanged && last!.Nodes == state.Nodes)
        {
            var before = ReadLastCatalogue();
            AddPreviews(ReadLastPreviews(), Catalogue.Read(before).Template);
            return Finish(catalogue.ReplacePicturesIn(before), state);
        }

        foreach (var (drawing, first) in drawings.Zip(firstPictures)) nodes.Add(drawing.Source.Address, drawing.ReadNodes(first));
        var (trees, addresses) = reading.GetAwaiter().GetResult();
        foreach (var (address, tree) in trees.GrowAll()) nodes.Add(address, tree);
        new Town(content, nodes, Faults).BuildHouses();

        var questions = new NodeQuestions(nodes);
        KeptTables = onlyDrawingsChanged && questions.AreAnsweredAsBefore(builtFolder);
        if (KeptTables) catalogue.AddAllButTemplatesOf(Catalogue.Read(ReadLastCatalogue()));
        else AddAllButTemplates(addresses, questions);
        if (!Faults.None) return false;
        if (KeptTables) previews = ReadLastPreviews();
        foreach (var (address, template) in AddPreviews(previews, nodes.Nodes)) nodes.Add(address, template);
        foreach (var (address, template) in nodes.All) catalogue.AddTemplate(address, template);
        return Finish(catalogue.ToBytes(), state, KeptTables ? null : questions);
    }

    /// <summary>The last run has made the templates again, and has taken the tables over from the run before it.</summary>
    internal bool KeptTables { get; private set; }

    (Trees, Addresses) ReadTreesAndNames()
    {
        _ = content.Places;    // found on first use, by reading all row files
        var addresses = new Addresses(content, Faults);
        return (new Trees(content, addresses, nodes, Faults), addresses);
    }

    /// <summary>Paints small pictures of furniture and presents, and returns their templates.</summary>
    List<(string, NodePlan[])> AddPreviews(List<Previews.Kind> kinds, Func<string, NodePlan[]?> nodesOf)
    {
        var maker = new Previews(catalogue, Drawings, InBuilt("pages"), sharp);
        return [.. kinds.SelectMany(kind => maker.Add(kind, nodesOf))];
    }

    List<Previews.Kind> ReadLastPreviews() =>
        JsonSerializer.Deserialize<List<Previews.Kind>>(File.ReadAllBytes(InBuilt(PreviewsName)))!;

    byte[] ReadLastCatalogue() => File.ReadAllBytes(InBuilt(Catalogue.FileName));

    bool Finish(byte[] newCatalogue, BuildState state, NodeQuestions? newQuestions = null)
    {
        BuildState.Forget(builtFolder);    // a builder that is killed now must not leave a state that describes another catalogue
        Save(Catalogue.FileName, newCatalogue);
        newQuestions?.Save(builtFolder);
        if (newQuestions != null) File.WriteAllBytes(InBuilt(PreviewsName), JsonSerializer.SerializeToUtf8Bytes(previews));
        state.Save(builtFolder);
        return true;
    }

    void AddAllButTemplates(Addresses addresses, NodeQuestions questions)
    {
        CaseCheck.Run(content, Faults);
        AddAlphabet();
        AddDocuments();
        AddSounds();
        new RecipeCheck(content, Faults).Run();
        AddMaterials();
        AddClips();
        AddTables(addresses, questions);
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

    /// <summary>JSON goes into the game as it is.</summary>
    void AddDocuments()
    {
        foreach (var file in content.With(".json"))
        {
            var text = File.ReadAllBytes(content.FullPath(file));
            try
            {
                JsonDocument.Parse(text, new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip }).Dispose();
            }
            catch (JsonException fault)
            {
                Faults.Add(file.Path, (int)(fault.LineNumber ?? 0) + 1, fault.Message);
            }
            catalogue.AddText(file.Address, text);
        }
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

    void AddTables(Addresses addresses, NodeQuestions questions)
    {
        var rows = RowReader.ReadAll(content, Faults);
        var tables = new RowMaker(rows, addresses, Exists, Faults).MakeAll();
        new NumberCheck(rows, content, Faults, hasRanges: !IsExcerpt).Run();
        CodeRequests.Check(CodeRequests.OfTrees(nodes).Concat(IsExcerpt ? [] : CodeRequests.All), rows, Faults);
        new UnitCheck(tables, questions, clips, Faults).Run();
        new FoodCheck(tables, Faults).Run();
        new WearCheck(tables, questions, Faults).Run();
        new PeopleCheck(tables, questions, Faults).Run();
        new SceneCheck(tables, new RoomSizeCheck(tables, nodes, catalogue, Faults), Faults).Run();
        previews = Previews.KindsIn(tables, nodes, Faults);
        foreach (var kind in RowKind.All.Values)
            catalogue.AddText(TableFile.AddressOf(kind.RowType), TableFile.Write(kind.RowType, tables.Of(kind.RowType)));

        bool Exists(string address, Type type) => type == typeof(Node) ? questions.Has(address)
            : type == typeof(Picture) ? questions.HasPicture(address)
            : catalogue.Has(address, AssetKind.Sound);
    }
}
