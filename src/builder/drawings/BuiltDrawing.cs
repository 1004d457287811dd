using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>One drawing as the catalogue needs it. Picture and page numbers count from 0 within the drawing.</summary>
/// <param name="Source">The file that it was made from, with the length and date that the file had then.</param>
/// <param name="IsSharp">Whether its pages also exist at double density.</param>
/// <param name="Nodes">As <see cref="NodePlan.WriteAll"/> writes them: many builds only compare them.</param>
sealed record BuiltDrawing(ContentFile Source, bool IsSharp, byte[] Nodes, List<PagePlan> Pages, PicturePlan[] Pictures)
{
    /// <summary>The folder of its pages, among those of all drawings.</summary>
    public static string FolderOf(ContentFile file) => file.Address.Replace('/', '-');

    /// <summary>Reads a drawing and paints the pages that don't exist yet. Null when the file is no drawing at all.</summary>
    public static BuiltDrawing? Make(ContentFolder content, ContentFile file, string pagesFolder, bool isSharp, Faults faults)
    {
        if (DrawingFile.Read(content, file, faults) is not { } drawing) return null;
        var shapes = drawing.Nodes.Select(node => node.Shapes).OfType<Shapes>().DistinctBy(each => each.Key).ToList();
        var split = shapes.ToDictionary(each => each.Key, Dyeing.Split);
        var painted = split.Values.SelectMany(each => new[] { each.Picture, each.DyeMap }).OfType<Shapes>();
        var atlas = Atlas.Make(Path.Combine(pagesFolder, FolderOf(file)), painted, isSharp);
        foreach (var node in drawing.Nodes.Where(node => node.Shapes != null && atlas.Damaged.Contains(split[node.Shapes.Key].Picture)))
            faults.Add(file.Path, node.Line, $"{node.Name} can't be painted, or is larger than {Atlas.Largest} pixels");

        var (pictures, numbers) = (new List<PicturePlan>(), new Dictionary<string, int>());
        foreach (var (key, (own, dyeMap)) in split)
        {
            if (atlas.Picture(own) is not { } picture) continue;
            numbers[key] = pictures.Count;
            if (dyeMap != null && atlas.Picture(dyeMap) is { } map) pictures.AddRange(picture with { ToDyeMap = 1 }, map);
            else pictures.Add(picture);
        }
        var plans = drawing.Nodes.ConvertAll(node => Plan(node, numbers.GetValueOrDefault(node.Shapes?.Key ?? "", -1)));
        var nodes = new MemoryStream();
        NodePlan.WriteAll(new BinaryWriter(nodes), plans);
        return new BuiltDrawing(file, isSharp, nodes.ToArray(), [.. atlas.Pages], [.. pictures]);
    }

    static NodePlan Plan(DrawnNode node, int picture) => new()
    {
        Name = node.Name,
        Parent = node.Parent,
        Position = ToUnits(node.Place),
        Angle = -node.Turn,
        IsActive = node.IsOn,
        Picture = picture,
        TouchPaths = node.TouchPaths.ConvertAll(path => Array.ConvertAll(path, ToUnits)),
    };

    static Vector2 ToUnits(Vector2 pixels) => new Vector2(pixels.X, -pixels.Y) / 100;

    /// <summary>Appends its pages and pictures to the catalogue, and returns the number that its first picture has there.</summary>
    public int AddPicturesTo(CatalogueWriter catalogue)
    {
        foreach (var picture in Pictures) catalogue.Pictures.Add(picture with { Page = catalogue.Pages.Count + picture.Page });
        catalogue.Pages.AddRange(Pages);
        return catalogue.Pictures.Count - Pictures.Length;
    }

    /// <summary>The nodes, with the numbers that their pictures have in the catalogue.</summary>
    public NodePlan[] ReadNodes(int firstPicture)
    {
        var nodes = NodePlan.ReadAll(new BinaryReader(new MemoryStream(Nodes)));
        foreach (var node in nodes)
            if (node.Picture >= 0) node.Picture += firstPicture;
        return nodes;
    }

    public void Write(BinaryWriter writer)
    {
        Source.Write(writer);
        writer.Write(IsSharp);
        writer.WriteBlock(Nodes);
        writer.WriteList(Pages, PagePlan.Write);
        writer.WriteBlock(Pictures);
    }

    public static BuiltDrawing Read(BinaryReader reader) => new(
        ContentFile.Read(reader),
        reader.ReadBoolean(),
        reader.ReadBlock<byte>(),
        reader.ReadList(PagePlan.Read),
        reader.ReadBlock<PicturePlan>());
}
