using System.Numerics;
using QuorrinWorld.Engine;
using SkiaSharp;

namespace QuorrinWorld.Desktop;

/// <summary>One picture with everything that lies in a folder, each thing above its name.</summary>
static class ContactSheet
{
    const int Cell = 200, Gap = 12, CaptionHeight = 24;
    const float Shape = 1.4f;    // columns for each row

    /// <summary>Null when the folder has no drawings.</summary>
    public static SKBitmap? Make(World world, Offscreen camera, string folder, Settings wishes)
    {
        var things = Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .Where(file => Path.GetExtension(file) is ".svg" or ".tree" && !file.Contains("/_"))
            .Select(file => file[..^Path.GetExtension(file).Length]).Distinct().Order(StringComparer.Ordinal).ToList();
        if (things.Count == 0) return null;

        var columns = (int)Math.Ceiling(Math.Sqrt(things.Count * Shape));
        var pitch = new Vector2(Cell + Gap, Cell + CaptionHeight + Gap);
        var cells = things.Select((_, i) => new Vector2(i % columns, i / columns) * pitch + new Vector2(Gap)).ToList();
        var size = cells.Aggregate(Vector2.Max) + pitch;

        var sheet = WriteCaptions(world, camera, size, cells, things.ConvertAll(thing => Path.GetFileName(thing)), wishes);
        using var canvas = new SKCanvas(sheet);
        foreach (var (thing, cell) in things.Zip(cells))
        {
            using var picture = Preview.Render(world, camera, thing, wishes, fit: Cell);
            if (picture == null) continue;
            var (left, top) = (cell.X + (Cell - picture.Width) / 2, cell.Y + (Cell - picture.Height) / 2);
            canvas.DrawBitmap(picture, left, top, SKSamplingOptions.Default);
        }
        return sheet;
    }

    /// <summary>The empty sheet, painted by the game because that brings its own letters.</summary>
    static SKBitmap WriteCaptions(World world, Offscreen camera, Vector2 size, List<Vector2> cells, List<string> names, Settings wishes)
    {
        var wall = new Node("wall");
        world.Screen.Settle((int)size.X, (int)size.Y);
        var background = wishes.Color("wall", Preview.Paper);
        wall.Add(new Camera { Background = background, OrthographicSize = size.Y * Picture.UnitsPerPixel / 2 });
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
