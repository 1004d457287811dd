using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>Makes what the game loads out of the content folder.</summary>
public sealed class Build(string contentFolder, string builtFolder)
{
    readonly CatalogueWriter catalogue = new();

    public Faults Faults { get; } = new();

    /// <summary>False when the content has faults; then what was built before stays.</summary>
    public bool Run()
    {
        var pages = Directory.CreateDirectory(Path.Combine(builtFolder, "pages")).FullName;
        var drawings = Directory.EnumerateFiles(contentFolder, "*.svg", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(contentFolder, file).Replace('\\', '/')).Order(StringComparer.Ordinal)
            .AsParallel().AsOrdered()
            .Select(path => (Address: Path.ChangeExtension(path, null), Drawing: DrawingFile.Read(contentFolder, path, Faults)))
            .Where(each => each.Drawing != null).ToList();

        foreach (var place in drawings.GroupBy(each => PlaceOf(each.Address)))
        {
            var shapes = place.SelectMany(each => each.Drawing!.Nodes).Select(node => node.Shapes).OfType<Shapes>().ToHashSet();
            var atlas = Atlas.Make(place.Key, shapes, pages);
            var numbers = AddPictures(atlas);
            foreach (var (address, drawing) in place)
                catalogue.AddTemplate(address, drawing!.Nodes.Select(node => Plan(node, numbers)).ToArray());
        }
        if (!Faults.None) return false;
        File.WriteAllBytes(Path.Combine(builtFolder, Catalogue.FileName), catalogue.ToBytes());
        return true;
    }

    /// <summary>Drawings share pages with those of the same place: the first two folders of their address.</summary>
    static string PlaceOf(string address) => string.Join('/', address.Split('/')[..^1].Take(2));

    Dictionary<Shapes, int> AddPictures(Atlas atlas)
    {
        var firstPage = catalogue.Pages.Count;
        catalogue.Pages.AddRange(atlas.Pages);
        var numbers = new Dictionary<Shapes, int>();
        foreach (var (shapes, picture) in atlas.Pictures)
        {
            numbers[shapes] = catalogue.Pictures.Count;
            catalogue.Pictures.Add(picture with { Page = firstPage + picture.Page });
        }
        return numbers;
    }

    static NodePlan Plan(DrawnNode node, Dictionary<Shapes, int> numbers) => new()
    {
        Name = node.Name,
        Parent = node.Parent,
        Position = ToUnits(node.Place),
        Angle = -node.Turn,
        IsActive = node.IsOn,
        Picture = node.Shapes != null && numbers.TryGetValue(node.Shapes, out var number) ? number : -1,
        TouchPaths = node.TouchPaths.ConvertAll(path => Array.ConvertAll(path, ToUnits)),
    };

    static Vector2 ToUnits(Vector2 pixels) => new Vector2(pixels.X, -pixels.Y) / 100;
}
