using System.Globalization;
using System.Numerics;
using QuorrinWorld.Engine;
using SkiaSharp;

namespace QuorrinWorld.Desktop;

/// <summary>One thing of the content alone before an eye, for a picture of it.</summary>
sealed class Preview : IDisposable
{
    const float Margin = 0.1f;

    public static readonly Color Paper = new(0.98f, 0.95f, 0.89f), Ink = new(0.25f, 0.16f, 0.23f);

    readonly World world;
    readonly Node room = new("room");
    readonly Camera eye;

    Preview(World world, Color wall)
    {
        this.world = world;
        world.Screen.Settle(Screen.StandardWidth, Screen.StandardHeight);
        eye = new Node("eye", room).Add(new Camera { Background = wall });
        eye.Sees.UnionWith(Enum.GetValues<Layer>());
    }

    /// <summary>Null when there is no such thing.</summary>
    /// <param name="fit">Pixels of the longer side, when the thing's own size doesn't matter.</param>
    public static SKBitmap? Portray(World world, Offscreen camera, string thing, Settings wishes, float fit = 0)
    {
        using var preview = new Preview(world, wishes.Color("wall", Paper));
        if (world.Assets.Instantiate(AddressOf(thing)) is not { } sitter) return null;
        preview.Seat(sitter);
        Switch(sitter, wishes.Text("on"), isOn: true);
        Switch(sitter, wishes.Text("off"), isOn: false);
        if (wishes.Has("clip")) preview.Play(sitter, wishes.Text("clip"));
        if (wishes.Has("beside")) preview.PutBeside(sitter, wishes.Text("beside"));

        var seen = preview.Seen;
        preview.Aim(Box.Around(wishes.Point("at", seen.Center), wishes.Size("size", seen.Size)));
        fit = wishes.Number("fit", fit);
        return camera.Render(world, fit > 0 ? fit / Math.Max(world.Screen.Width, world.Screen.Height) : wishes.Number("zoom", 1));
    }

    /// <summary>People may also name the file that they have just drawn.</summary>
    static string AddressOf(string thing)
    {
        const string content = "content/";
        var path = thing.Replace('\\', '/');
        var start = path.LastIndexOf(content, StringComparison.Ordinal);
        if (start >= 0) path = path[(start + content.Length)..];
        return Path.GetExtension(path) is ".svg" or ".tree" ? Path.ChangeExtension(path, null) : path;
    }

    /// <summary>Windows and their parts live on a canvas, everything else in the world.</summary>
    void Seat(Node sitter)
    {
        var seat = room;
        if (sitter.Get<RectTransform>() != null)
        {
            seat = new Node("canvas", room) { Layer = Layer.UI };
            seat.Add<RectTransform>();
            seat.Add<Canvas>();
            sitter.SetLayerBelow(Layer.UI);
        }
        sitter.SetParent(seat, keepPose: false);
    }

    static void Switch(Node sitter, string paths, bool isOn)
    {
        foreach (var path in paths.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (sitter.Find(path) is { } part) part.Active = isOn;
            else Log.Error($"{sitter.Name} has no part {path}");
        }
    }

    void Play(Node sitter, string clip)
    {
        var (name, seconds) = clip.Split('@') is [var first, var second] ? (first, float.Parse(second, CultureInfo.InvariantCulture)) : (clip, 0);
        if (sitter.GetBelow<Armature>()?.Play(name) != true) Log.Error($"{sitter.Name} has no clip {name}");
        for (var tick = 0; tick <= seconds / Clock.TickLength; tick++) world.Tick();
    }

    void PutBeside(Node sitter, string other)
    {
        if (world.Assets.Instantiate(AddressOf(other)) is not { } neighbour) return;
        var right = neighbour.GetAllBelow<Renderer>().Max(renderer => renderer.Bounds.Max.X);
        neighbour.Position = sitter.Position + new Vector3(Seen.Min.X - right, 0, 0);
        neighbour.SetParent(room);
    }

    /// <summary>Around all that shows something.</summary>
    Box Seen
    {
        get
        {
            var shown = room.GetAllBelow<Renderer>().Select(renderer => renderer.Bounds).Where(box => box.Size != Vector2.Zero).ToList();
            return shown.Count == 0 ? Box.Around(Vector2.Zero, Vector2.One) : shown.Aggregate((a, b) => a.Union(b)).Grown(Margin);
        }
    }

    /// <summary>Lets the eye see just this place, and makes the picture as large.</summary>
    void Aim(Box place)
    {
        var pixels = place.Size / Picture.UnitsPerPixel;
        world.Screen.Settle((int)MathF.Ceiling(pixels.X), (int)MathF.Ceiling(pixels.Y));
        eye.Node.Position = new Vector3(place.Center, 0);
        eye.OrthographicSize = world.Screen.Height * Picture.UnitsPerPixel / 2;
    }

    public void Dispose() => room.Destroy();
}
