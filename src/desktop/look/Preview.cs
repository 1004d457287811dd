using System.Globalization;
using System.Numerics;
using QuorrinWorld.Engine;
using SkiaSharp;

namespace QuorrinWorld.Desktop;

/// <summary>Renders one drawing or tree by itself, for the <c>look</c> command.</summary>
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
    public static SKBitmap? Render(World world, Offscreen camera, string thing, Settings wishes, float fit = 0)
    {
        using var preview = new Preview(world, wishes.Color("wall", Paper));
        if (world.Assets.Instantiate(AddressOf(thing)) is not { } subject) return null;
        preview.Parent(subject);
        Switch(subject, wishes.Text("on"), isOn: true);
        Switch(subject, wishes.Text("off"), isOn: false);
        if (wishes.Has("clip")) preview.Play(subject, wishes.Text("clip"));
        if (wishes.Has("beside")) preview.PutBeside(subject, wishes.Text("beside"));

        var seen = preview.Seen;
        preview.Aim(Box.Around(wishes.Point("at", seen.Center), wishes.Size("size", seen.Size)));
        fit = wishes.Number("fit", fit);
        return camera.Render(world, fit > 0 ? fit / Math.Max(world.Screen.Width, world.Screen.Height) : wishes.Number("zoom", 1));
    }

    /// <summary>Accepts an address, or the path of a content file.</summary>
    static string AddressOf(string thing)
    {
        const string content = "content/";
        var path = thing.Replace('\\', '/');
        var start = path.LastIndexOf(content, StringComparison.Ordinal);
        if (start >= 0) path = path[(start + content.Length)..];
        return Path.GetExtension(path) is ".svg" or ".tree" ? Path.ChangeExtension(path, null) : path;
    }

    /// <summary>Windows and their parts live on a canvas, everything else in the world.</summary>
    void Parent(Node subject)
    {
        var parent = room;
        if (subject.Get<RectTransform>() != null)
        {
            parent = new Node("canvas", room) { Layer = Layer.UI };
            parent.Add<RectTransform>();
            parent.Add<Canvas>();
            subject.SetLayerBelow(Layer.UI);
        }
        subject.SetParent(parent, keepPose: false);
    }

    static void Switch(Node subject, string paths, bool isOn)
    {
        foreach (var path in paths.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (subject.Find(path) is { } part) part.Active = isOn;
            else Log.Error($"{subject.Name} has no part {path}");
        }
    }

    void Play(Node subject, string clip)
    {
        var parts = clip.Split('@');
        var name = parts[0];
        var seconds = parts.Length > 1 ? float.Parse(parts[1], CultureInfo.InvariantCulture) : 0;
        if (subject.GetAllBelow<Animator>().FirstOrDefault(each => each.Clips.Find(name) != null) is { } animator) animator.Play(name);
        else if (subject.GetBelow<Armature>()?.Play(name) != true) Log.Error($"{subject.Name} has no clip {name}");
        for (var tick = 0; tick <= seconds / Clock.TickLength; tick++) world.Tick();
    }

    void PutBeside(Node subject, string other)
    {
        if (world.Assets.Instantiate(AddressOf(other)) is not { } neighbour) return;
        var right = neighbour.GetAllBelow<Renderer>().Max(renderer => renderer.Bounds.Max.X);
        neighbour.Position = subject.Position + new Vector3(Seen.Min.X - right, 0, 0);
        neighbour.SetParent(room);
    }

    /// <summary>The bounds of all visible renderers, with a margin.</summary>
    Box Seen
    {
        get
        {
            var shown = room.GetAllBelow<Renderer>().Select(renderer => renderer.Bounds).Where(box => box.Size != Vector2.Zero).ToList();
            return shown.Count == 0 ? Box.Around(Vector2.Zero, Vector2.One) : shown.Aggregate((a, b) => a.Union(b)).Grown(Margin);
        }
    }

    /// <summary>Points the camera at exactly this box, and gives the screen its size.</summary>
    void Aim(Box place)
    {
        var pixels = place.Size / Picture.UnitsPerPixel;
        world.Screen.Settle((int)MathF.Ceiling(pixels.X), (int)MathF.Ceiling(pixels.Y));
        eye.Node.Position = new Vector3(place.Center, 0);
        eye.OrthographicSize = world.Screen.Height * Picture.UnitsPerPixel / 2;
    }

    public void Dispose() => room.Destroy();
}
