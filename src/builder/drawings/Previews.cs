using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using SkiaSharp;

namespace QuorrinWorld.Builder;

/// <summary>
/// Makes the pictures of the furniture panel: each piece as large as its cell allows. A kind of furniture has pages of its own, because
/// the panel shows one kind at a time.
/// </summary>
sealed class Previews(CatalogueWriter catalogue, string pagesFolder, bool isSharp)
{
    /// <summary>Where the game looks for them; then come the numbers of the kind and of the piece.</summary>
    const string Folder = "images/ui/uitazuinteract/furniture";

    /// <summary>Pixels between a piece and the edge of its cell.</summary>
    const int Margin = 12;

    /// <summary>A piece, and the drawing of its unit.</summary>
    public sealed record Piece(int Id, string Drawing);

    /// <summary>The pieces of a kind, and the size of its cells.</summary>
    public sealed record Kind(int Id, int CellWidth, int CellHeight, List<Piece> Pieces)
    {
        public string Address => $"{Folder}/{Id}";
    }

    /// <summary>A picture as it lies in a piece.</summary>
    /// <param name="Pose">From the picture's pixels to those of the drawing, y downwards.</param>
    readonly record struct Part(PicturePlan Picture, PagePlan Page, Matrix3x2 Pose);

    /// <summary>What a furniture row has for its icon.</summary>
    public static string IconOf(int furniture) => $"furniture/{furniture / 1000}/{furniture}";

    /// <summary>The kinds that the panel's tabs list, with their pieces.</summary>
    public static List<Kind> KindsIn(Tables tables, KnownNodes nodes, Faults faults)
    {
        var tabs = nodes.All.Where(each => each.Address.StartsWith(AbsFurnitureClassify.LayoutFolder, StringComparison.Ordinal));
        var kinds = tabs.SelectMany(tab => tab.Nodes).SelectMany(node => node.Components).Select(KnownNodes.TryMake).OfType<SubClassifyLayout>()
            .ToDictionary(kind => kind.classifyId, kind => new Kind(kind.classifyId, (int)kind.cellSize.X, (int)kind.cellSize.Y, []));
        foreach (var (row, written) in tables.All<editFurnitureItem>().Where(furniture => furniture.Row.relatedUnitId != 0))
        {
            var asset = tables.Find<tazuUnitItem>(row.relatedUnitId) is { } unit ? tables.Find<tazuAssetItem>(unit.Row.unitAssetID) : null;
            if (!kinds.TryGetValue(row.id / 1000, out var kind))
                faults.Add(written.Source, $"no tab of the furniture panel has the kind {row.id / 1000}, only {string.Join(", ", kinds.Keys)}");
            else if (asset != null) kind.Pieces.Add(new Piece(row.id, asset.Value.Row.assetPath));
        }
        return [.. kinds.Values.Where(kind => kind.Pieces.Count > 0)];
    }

    /// <summary>Adds the pages and pictures of a kind to the catalogue, and returns the nodes of its template.</summary>
    public NodePlan[] Add(Kind kind, Func<string, NodePlan[]?> nodesOf)
    {
        var pieces = kind.Pieces.ConvertAll(piece => PartsOf(nodesOf(piece.Drawing) ?? []));
        var boxes = pieces.ConvertAll(BoxAround);
        var sizes = boxes.ConvertAll(box => SizeIn(kind, box));
        var packing = Packing.Smallest([.. sizes.Select(size => new SKSizeI(size.Width + 2 * Sheet.Rim, size.Height + 2 * Sheet.Rim))]);
        var places = packing.Places.Zip(sizes, (place, size) => new PicturePlan(
            place.Page, place.X + Sheet.Rim, place.Y + Sheet.Rim, size.Width, size.Height, size.Width / 2f, size.Height / 2f,
            Picture.UsualGrain)).ToList();

        var contents = string.Join('\n', pieces.Select(parts => string.Join(' ', parts)).Append($"{kind.CellWidth} {kind.CellHeight}"));
        var folder = $"{kind.Address.Replace('/', '-')}/{Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(contents)))[..12]}";
        var pages = packing.PageSizes.Select((size, i) => new PagePlan($"{folder}/{i}", size.Width, size.Height)).ToList();
        foreach (var (number, page) in pages.Index())
        {
            var pictures = Enumerable.Range(0, places.Count).Where(i => places[i].Page == number).ToList();
            PaintPage(page, density: 1);
            if (isSharp) PaintPage(page, density: 2);

            void PaintPage(PagePlan page, int density)
            {
                var file = FileOf(page, density);
                if (File.Exists(file)) return;
                var sheet = new Sheet(new SKSizeI(page.Width, page.Height), density);
                foreach (var i in pictures) sheet.Paste(Paint(pieces[i], boxes[i], places[i], density), places[i]);
                Directory.CreateDirectory(Path.GetDirectoryName(file)!);
                sheet.Save(file + ".new");
                File.Move(file + ".new", file);
            }
        }
        Atlas.DeleteOld(Atlas.Earlier(Path.Combine(pagesFolder, folder)));

        var first = catalogue.Pictures.Count;
        catalogue.Pictures.AddRange(places.Select(place => place with { Page = catalogue.Pages.Count + place.Page }));
        catalogue.Pages.AddRange(pages);
        return [new NodePlan { Name = $"{kind.Id}" }, .. kind.Pieces.Select((piece, i) =>
            new NodePlan { Name = $"{piece.Id}", Parent = 0, Picture = first + i })];
    }

    /// <summary>The pictures that are seen of a drawing, from back to front. Lamps are off.</summary>
    List<Part> PartsOf(NodePlan[] nodes)
    {
        var parts = new List<Part>();
        var poses = new Matrix3x2[nodes.Length];
        var areSeen = new bool[nodes.Length];
        foreach (var (i, node) in nodes.Index())
        {
            var isRoot = node.Parent < 0;
            var place = node.Position * new Vector2(1, -1) * Picture.UnitsPerPixel;
            areSeen[i] = isRoot || node.IsActive && areSeen[node.Parent];
            poses[i] = isRoot ? Matrix3x2.Identity
                : Matrix3x2.CreateScale(node.Scale) * Matrix3x2.CreateRotation(float.DegreesToRadians(-node.Angle))
                    * Matrix3x2.CreateTranslation(place) * poses[node.Parent];
            if (!areSeen[i] || node.Picture < 0 || !IsPainted(node)) continue;
            var picture = catalogue.Pictures[node.Picture];
            parts.Add(new(picture, catalogue.Pages[picture.Page], Matrix3x2.CreateTranslation(-picture.PivotX, -picture.PivotY) * poses[i]));
        }
        return parts;
    }

    /// <summary>The pictures of lights and masks aren't painted themselves.</summary>
    static bool IsPainted(NodePlan node) =>
        node.Components.Select(KnownNodes.TryMake).OfType<IShowsPicture>().FirstOrDefault() is null or Sprite;

    static SKRect BoxAround(List<Part> parts)
    {
        var corners = parts.SelectMany(part => new[] { (0, 0), (1, 0), (0, 1), (1, 1) }.Select(corner =>
            Vector2.Transform(new Vector2(corner.Item1 * part.Picture.Width, corner.Item2 * part.Picture.Height), part.Pose))).ToList();
        return corners.Count == 0 ? SKRect.Create(1, 1)
            : new SKRect(corners.Min(at => at.X), corners.Min(at => at.Y), corners.Max(at => at.X), corners.Max(at => at.Y));
    }

    /// <summary>Small things are not enlarged.</summary>
    static SKSizeI SizeIn(Kind kind, SKRect box)
    {
        var scale = Math.Min(1, Math.Min((kind.CellWidth - 2 * Margin) / box.Width, (kind.CellHeight - 2 * Margin) / box.Height));
        return new SKSizeI((int)Math.Ceiling(box.Width * scale), (int)Math.Ceiling(box.Height * scale));
    }

    string FileOf(PagePlan page, int density) => Path.Combine(pagesFolder, page.File) + (density > 1 ? Assets.SharpEnding : "");

    byte[] Paint(List<Part> parts, SKRect box, PicturePlan place, int density)
    {
        using var bitmap = new SKBitmap(Painter.Format(place.Width * density, place.Height * density));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(bitmap.Width / box.Width, bitmap.Height / box.Height);
        canvas.Translate(-box.Left, -box.Top);
        foreach (var (picture, page, pose) in parts)
        {
            var sheet = Sheet.Open(FileOf(page, density), new SKSizeI(page.Width, page.Height), density);
            using var image = SKImage.FromPixelCopy(Painter.Format(picture.Width * density, picture.Height * density), sheet.Cut(picture));
            canvas.Save();
            canvas.Concat(new SKMatrix(pose.M11, pose.M21, pose.M31, pose.M12, pose.M22, pose.M32, 0, 0, 1));
            canvas.DrawImage(image, SKRect.Create(picture.Width, picture.Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            canvas.Restore();
        }
        return bitmap.GetPixelSpan().ToArray();
    }
}
