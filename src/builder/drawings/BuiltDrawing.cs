using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>One drawing as the catalogue needs it. Picture and page numbers count from 0 within the drawing.</summary>
/// <param name="Source">The file that it was made from, with the length and date that the file had then.</param>
/// <param name="IsSharp">Whether its pages also exist at double density.</param>
sealed record BuiltDrawing(ContentFile Source, bool IsSharp, NodePlan[] Nodes, List<PagePlan> Pages, PicturePlan[] Pictures)
{
    /// <summary>Reads a drawing and paints the pages that don't exist yet. Null when the file is no drawing at all.</summary>
    public static BuiltDrawing? Make(ContentFolder content, ContentFile file, string pagesFolder, bool isSharp, Faults faults)
    {
        if (DrawingFile.Read(content, file, faults) is not { } drawing) return null;
        var shapes = drawing.Nodes.Select(node => node.Shapes).OfType<Shapes>().DistinctBy(each => each.Key).ToList();
        var atlas = Atlas.Make(Path.Combine(pagesFolder, file.Address.Replace('/', '-')), shapes, isSharp);
        foreach (var node in drawing.Nodes.Where(node => atlas.Damaged.Any(damaged => damaged.Key == node.Shapes?.Key)))
            faults.Add(file.Path, node.Line, $"{node.Name} can't be painted, or is larger than {Atlas.Largest} pixels");

        var visible = shapes.FindAll(each => atlas.Picture(each) != null);
        var nodes = drawing.Nodes.Select(node => Plan(node, visible.FindIndex(each => each.Key == node.Shapes?.Key)));
        return new BuiltDrawing(file, isSharp, [.. nodes], [.. atlas.Pages], [.. visible.Select(each => atlas.Picture(each)!.Value)]);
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

    /// <summary>Appends its pages and pictures to the catalogue, and renumbers the pictures of <see cref="Nodes"/> to match.</summary>
    public void MoveInto(CatalogueWriter catalogue)
    {
        foreach (var node in Nodes)
            if (node.Picture >= 0) node.Picture += catalogue.Pictures.Count;
        foreach (var picture in Pictures) catalogue.Pictures.Add(picture with { Page = catalogue.Pages.Count + picture.Page });
        catalogue.Pages.AddRange(Pages);
    }

    public void Write(BinaryWriter writer)
    {
        writer.Write(Source.Path);
        writer.Write(Source.Length);
        writer.Write(Source.Changed.Ticks);
        writer.Write(IsSharp);
        NodePlan.WriteAll(writer, Nodes);
        writer.WriteList(Pages, PagePlan.Write);
        writer.WriteBlock(Pictures);
    }

    public static BuiltDrawing Read(BinaryReader reader) => new(
        new ContentFile(reader.ReadString(), reader.ReadInt64(), new DateTime(reader.ReadInt64(), DateTimeKind.Utc)),
        reader.ReadBoolean(),
        NodePlan.ReadAll(reader),
        reader.ReadList(PagePlan.Read),
        reader.ReadBlock<PicturePlan>());
}
