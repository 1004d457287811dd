using System.Numerics;
using QuorrinWorld.Engine;
using SkiaSharp;

namespace QuorrinWorld.Desktop;

/// <summary>One picture with everything that lies in a folder, each thing above its name.</summary>
static class ContactSheet
{
    const int Cell = 200, Gap = 12, CaptionHeight = 24;
    const float Shape = 1.4f;    // columns for each row

    /// <summary>Null when there is nothing to see.</summary>
    public static SKBitmap? Make(World world, Offscreen camera, string folder, Settings wishes)
    {
        var things = Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .Where(file => Path.GetExtension(file) is ".svg" or ".tree" && !file.Contains("/_"))
            .Select(file => file[..^Path.GetExtension(file).Length]).Distinct().Order(StringComparer.Ordinal).ToList();
        if (things.Count == 0) return null;

        var columns = (int)Math.Ceiling(Math.Sqrt(things.Count * Shape));
        var cells = things.Select((_, i) => new Vector2(i % columns, i / columns) * new Vector2(Cell + Gap, Cell + CaptionHeight + Gap) + new Vector2(Gap)).ToList();
        var size = cells.Aggregate(Vector2.Max) + new Vector2(Cell + Gap, Cell + CaptionHeight + Gap);

        var sheet = WriteCaptions(world, camera, size, cells, things.ConvertAll(thing => Path.GetFileName(thing)), wishes);
        using var canvas = new SKCanvas(sheet);
        foreach (var (thing, cell) in things.Zip(cells))
        {
            using var portrait = Preview.Portray(world, camera, thing, wishes, fit: Cell);
            if (portrait != null) canvas.DrawBitmap(portrait, cell.X + (Cell - portrait.Width) / 2, cell.Y + (Cell - portrait.Height) / 2, SKSamplingOptions.Default);
        }
        return sheet;
    }

    /// <summary>The empty sheet, painted by the game because that brings its own letters.</summary>
    static SKBitmap WriteCaptions(World world, Offscreen camera, Vector2 size, List<Vector2> cells, List<string> names, Settings wishes)
    {
        var wall = new Node("wall");
        world.Screen.Settle((int)size.X, (int)size.Y);
        wall.Add(new Camera { Background = wishes.Color("wall", Preview.Paper), OrthographicSize = size.Y * Picture.UnitsPerPixel / 2 });
        foreach (var (cell, name) in cells.Zip(names))
        {
            var place = cell + new Vector2(Cell / 2, Cell + CaptionHeight / 2) - size / 2;
            new Node(name, wall) { LocalPosition = new Vector3(place.X, -place.Y, 0) * Picture.UnitsPerPixel }
                .Add(new WorldText { Text = name, Size = CaptionHeight * Picture.UnitsPerPixel, Color = Preview.Ink });
        }
        var sheet = camera.Render(world);
        wall.Destroy();
        return sheet;
    }
}
