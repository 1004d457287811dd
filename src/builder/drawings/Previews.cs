using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using SkiaSharp;

namespace QuorrinWorld.Builder;

/// <summary>
/// Makes small pictures of things from the things' own drawings: for the furniture panel, and for the presents of the passes. Each is as
/// large as its cell allows. What a window shows together shares its pages.
/// </summary>
sealed class Previews(CatalogueWriter catalogue, Drawings drawings, string pagesFolder, bool isSharp)
{
    /// <summary>Where the game looks for them; then come the numbers of the kind and of the piece.</summary>
    const string Folder = "images/ui/uitazuinteract/furniture";

    /// <summary>Pixels between a piece and the edge of its cell.</summary>
    const int Margin = 12;

    /// <summary>The address of the picture, and the drawing that it shows.</summary>
    public sealed record Piece(string Address, string Drawing);

    /// <summary>Pictures that are shown together, and how large each may be. The name belongs to no other kind.</summary>
    public sealed record Kind(string Name, int Width, int Height, List<Piece> Pieces)
    {
        /// <summary>How many times its own size a small thing may get.</summary>
        public float Largest { get; init; } = 1;
    }

    /// <summary>A picture as it lies in a piece.</summary>
    /// <param name="Pose">From the picture's pixels to those of the drawing, y downwards.</param>
    readonly record struct Part(PicturePlan Picture, PagePlan Page, Matrix3x2 Pose);

    /// <summary>A piece that is to be painted.</summary>
    /// <param name="Box">Its size in its drawing.</param>
    /// <param name="Place">Where its picture lies on the page.</param>
    sealed record Sketch(List<Part> Parts, SKRect Box, PicturePlan Place);

    /// <summary>What a furniture row has for its icon.</summary>
    public static string IconOf(int furniture) => $"furniture/{furniture / 1000}/{furniture}";

    public static List<Kind> KindsIn(Tables tables, KnownNodes nodes, Faults faults) =>
        [.. FurnitureIn(tables, nodes, faults), .. PresentsIn(tables)];

    /// <summary>
    /// The presents on the pages of the passes, and those that lie in the robot's tummy. Only one of these is seen at a time, so each has
    /// a page of its own.
    /// </summary>
    static IEnumerable<Kind> PresentsIn(Tables tables)
    {
        var rows = tables.All<springPassReward2023Item>().Select(reward => reward.Row).Where(reward => reward.mainIconPath != "").ToList();
        var spring = rows.FindAll(reward => reward.rewardMillstoneIndex < UISpringPass.MAX_DAY_NUMBER);
        yield return OnPage(UISpringPass.RewardMileStoneItem.ProfitItem.LOCAL_SPRITE_PATH, spring, 150, 130);
        yield return OnPage(UIChristmas.UIChristmas_MillstoneItem.ProfitChristmasItem.LOCAL_SPRITE_PATH, rows.Except(spring), 84, 100);
        foreach (var reward in rows)
        {
            var path = spring.Contains(reward) ? UISpringPassReward.ICON_PATH_FORMAT : UIChristmasPassReward.ICON_PATH_FORMAT;
            var address = string.Format(path, reward.rewardIconPath);
            yield return new Kind(address, 320, 300, [new Piece(address, reward.rewardIconPath)]) { Largest = 2 };
        }

        static Kind OnPage(string path, IEnumerable<springPassReward2023Item> rewards, int width, int height)
        {
            var pieces = rewards.Select(reward => reward.mainIconPath).Distinct()
                .Select(drawing => new Piece(string.Format(path, drawing), drawing));
            return new Kind(path.Replace("/{0}", ""), width, height, [.. pieces]);
        }
    }

    /// <summary>The kinds that the panel's tabs list, with their pieces.</summary>
    static IEnumerable<Kind> FurnitureIn(Tables tables, KnownNodes nodes, Faults faults)
    {
        var tabs = nodes.All.Where(each => each.Address.StartsWith(AbsFurnitureClassify.LayoutFolder, StringComparison.Ordinal));
        var components = tabs.SelectMany(tab => tab.Nodes).SelectMany(node => node.Components);
        var layouts = components.Select(KnownNodes.TryMake).OfType<SubClassifyLayout>().DistinctBy(layout => layout.classifyId);
        var kinds = layouts.ToDictionary(layout => layout.classifyId, layout => new Kind($"{Folder}/{layout.classifyId}",
            (int)layout.cellSize.X - 2 * Margin, (int)layout.cellSize.Y - 2 * Margin, []));
        foreach (var (row, written) in tables.All<editFurnitureItem>().Where(furniture => furniture.Row.relatedUnitId != 0))
        {
            var asset = tables.Find<tazuUnitItem>(row.relatedUnitId) is { } unit ? tables.Find<tazuAssetItem>(unit.Row.unitAssetID) : null;
            if (!kinds.TryGetValue(row.id / 1000, out var kind))
                faults.Add(written.Source, $"the furniture panel has no kind {row.id / 1000}, only {string.Join(", ", kinds.Keys)}");
            else if (asset != null)
                kind.Pieces.Add(new Piece($"{kind.Name}/{row.id}", FoodOf(row.relatedUnitId) ?? WholeOf(asset.Value.Row.assetPath)));
        }
        return kinds.Values.Where(kind => kind.Pieces.Count > 0);

        // All food has the same drawing, into which the game puts the picture of its row
        string? FoodOf(int unit) =>
            tables.All<tazuFoodItem>().Select(food => food.Row).FirstOrDefault(food => food.relateUnitId == unit)?.foodpic;

        // A piece that comes apart is shown whole
        string WholeOf(string drawing) =>
            drawing[..drawing.LastIndexOf('/')] is var whole && nodes.Nodes(whole) != null ? whole : drawing;
    }

    /// <summary>Adds the pages and pictures of a kind to the catalogue, and returns a template for each picture.</summary>
    public IEnumerable<(string Address, NodePlan[] Nodes)> Add(Kind kind, Func<string, NodePlan[]?> nodesOf)
    {
        var sketches = LayOut(kind, kind.Pieces.ConvertAll(piece => PartsOf(nodesOf(piece.Drawing) ?? [])), out var pageSizes);
        var contents = string.Join('\n', sketches.Select(sketch => $"{sketch.Place} {string.Join(' ', sketch.Parts)}"));
        var folder = $"{kind.Name.Replace('/', '-')}/{Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(contents)))[..12]}";
        var pages = pageSizes.Select((size, i) => new PagePlan($"{folder}/{i}", size.Width, size.Height)).ToList();
        foreach (var (i, page) in pages.Index())
        {
            var onPage = sketches.FindAll(sketch => sketch.Place.Page == i);
            PaintPage(page, onPage, density: 1);
            if (isSharp) PaintPage(page, onPage, density: 2);
        }
        Atlas.DeleteOld(Atlas.Earlier(Path.Combine(pagesFolder, folder)));

        var first = catalogue.Pictures.Count;
        catalogue.Pictures.AddRange(sketches.Select(sketch => sketch.Place with { Page = catalogue.Pages.Count + sketch.Place.Page }));
        catalogue.Pages.AddRange(pages);
        return kind.Pieces.Select((piece, i) =>
            (piece.Address, new[] { new NodePlan { Name = piece.Address[(piece.Address.LastIndexOf('/') + 1)..], Picture = first + i } }));
    }

    /// <summary>Gives each piece its size and its place on a page.</summary>
    static List<Sketch> LayOut(Kind kind, List<List<Part>> pieces, out IEnumerable<SKSizeI> pageSizes)
    {
        var boxes = pieces.ConvertAll(BoxAround);
        var sizes = boxes.ConvertAll(box => SizeIn(kind, box));
        var packing = Packing.Smallest([.. sizes.Select(Atlas.WithRim)]);
        pageSizes = packing.PageSizes;
        return [.. packing.Places.Select((at, i) => new Sketch(pieces[i], boxes[i], new PicturePlan(
            at.Page, at.X + Sheet.Rim, at.Y + Sheet.Rim, sizes[i].Width, sizes[i].Height, sizes[i].Width / 2f, sizes[i].Height / 2f,
            Picture.UsualGrain)))];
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
            var place = node.Position * new Vector2(1, -1) / Picture.UnitsPerPixel;
            areSeen[i] = isRoot || node.IsActive && areSeen[node.Parent];
            poses[i] = isRoot ? Matrix3x2.Identity
                : Matrix3x2.CreateScale(node.Scale) * Matrix3x2.CreateRotation(float.DegreesToRadians(-node.Angle))
                    * Matrix3x2.CreateTranslation(place) * poses[node.Parent];
            if (!areSeen[i] || node.Picture < 0 || !IsPainted(node)) continue;
            var picture = catalogue.Pictures[node.Picture];
            var corner = Matrix3x2.CreateTranslation(-picture.PivotX, -picture.PivotY);
            parts.Add(new Part(picture, catalogue.Pages[picture.Page], corner * poses[i]));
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

    static SKSizeI SizeIn(Kind kind, SKRect box)
    {
        var scale = Math.Min(kind.Largest, Math.Min(kind.Width / box.Width, kind.Height / box.Height));
        return new SKSizeI((int)Math.Ceiling(box.Width * scale), (int)Math.Ceiling(box.Height * scale));
    }

    string FileOf(PagePlan page, int density) => Path.Combine(pagesFolder, page.File) + (density > 1 ? Assets.SharpEnding : "");

    void PaintPage(PagePlan page, List<Sketch> sketches, int density)
    {
        var file = FileOf(page, density);
        if (File.Exists(file)) return;
        var sheet = new Sheet(new SKSizeI(page.Width, page.Height), density);
        foreach (var sketch in sketches) sheet.Paste(Paint(sketch, density), sketch.Place);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        sheet.Save(file + ".new");
        File.Move(file + ".new", file);
    }

    byte[] Paint(Sketch sketch, int density)
    {
        using var bitmap = new SKBitmap(Painter.Format(sketch.Place.Width * density, sketch.Place.Height * density));
        using var canvas = new SKCanvas(bitmap);
        var sampling = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        canvas.Clear(SKColors.Transparent);
        var scale = bitmap.Width / sketch.Box.Width;
        var paintedAt = scale > 1 ? 2 : 1;
        canvas.Scale(scale, bitmap.Height / sketch.Box.Height);
        canvas.Translate(-sketch.Box.Left, -sketch.Box.Top);
        foreach (var (picture, page, pose) in sketch.Parts)
        {
            if (paintedAt > 1) drawings.Sharpen(page);
            var sheet = Sheet.Open(FileOf(page, paintedAt), new SKSizeI(page.Width, page.Height), paintedAt);
            using var image = SKImage.FromPixelCopy(
                Painter.Format(picture.Width * paintedAt, picture.Height * paintedAt), sheet.Cut(picture));
            canvas.Save();
            canvas.Concat(new SKMatrix(pose.M11, pose.M21, pose.M31, pose.M12, pose.M22, pose.M32, 0, 0, 1));
            canvas.DrawImage(image, SKRect.Create(picture.Width, picture.Height), sampling);
            canvas.Restore();
        }
        return bitmap.GetPixelSpan().ToArray();
    }
}
