/*
 * Builds a world around a single thing, paints it offscreen and writes the result as a PNG. Run
 * switches parts and plays the clip before Place measures the thing, because both may change what
 * there is to measure. Aim then sizes the screen and adds a camera for that box. Rendering has to
 * come after that, since it takes the picture's size from the screen.
 */
using System.Globalization;
using System.Numerics;
using QuorrinWorld.Engine;
using SkiaSharp;

namespace QuorrinWorld.Desktop;

/// <summary>
/// Shows one thing of the content as a picture file, without a window: how somebody who draws or writes clips sees
/// what they made.
/// </summary>
static class LookingGlass
{
    const string Help = """
        look <address or file> <picture.png> [clip=name@seconds] [on=part/path,..] [off=part/path,..] [at=x,y size=w,h] [zoom=2]
        "at" is the middle of what is shown, in pixels from the drawing's own 0,0 with y downwards; without "size" all of it is shown.
        """;

    static readonly Color Paper = new(0.98f, 0.95f, 0.89f);

    public static int Run(string[] words)
    {
        if (words.Length < 2)
        {
            Console.Error.WriteLine(Help);
            return 2;
        }
        var wishes = words.Skip(2).Select(word => word.Split('=', 2)).ToDictionary(pair => pair[0], pair => pair[^1]);

        using var world = new World(Path.GetTempPath());
        world.Assets.Open(BuiltContent.Folder);
        if (world.Assets.Instantiate(AddressOf(words[0])) is not { } thing) return 1;
        // Off comes second, so it wins for a part named in both lists.
        SwitchParts(thing, wishes.GetValueOrDefault("on"), isOn: true);
        SwitchParts(thing, wishes.GetValueOrDefault("off"), isOn: false);
        PlayClip(world, thing, wishes.GetValueOrDefault("clip"));

        var zoom = wishes.TryGetValue("zoom", out var text) ? Number(text) : 1;
        var place = Place(thing, wishes);
        Aim(world, place);
        using var offscreen = new Offscreen();
        using var picture = offscreen.Render(world, zoom);
        // Created only after rendering, so a failure before this leaves an existing picture
        // untouched.
        using var file = File.Create(words[1]);
        picture.Encode(file, SKEncodedImageFormat.Png, 100);
        Console.WriteLine($"{words[1]}: {picture.Width} x {picture.Height}");
        return 0;
    }

    /// <summary>People may also name the file that they have just drawn.</summary>
    static string AddressOf(string word)
    {
        const string content = "content/";
        var path = word.Replace('\\', '/');
        // For example /home/me/content/animals/cow.svg becomes animals/cow; a word without
        // content/ in it keeps its folders.
        var start = path.LastIndexOf(content, StringComparison.Ordinal);
        if (start >= 0) path = path[(start + content.Length)..];
        return Path.GetExtension(path) is ".svg" or ".tree" ? Path.ChangeExtension(path, null) : path;
    }

    static void SwitchParts(Node thing, string? paths, bool isOn)
    {
        foreach (var path in (paths ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (thing.Find(path) is { } part) part.Active = isOn;
            else Log.Error($"{thing.Name} has no part {path}");
        }
    }

    static void PlayClip(World world, Node thing, string? clip)
    {
        if (clip == null) return;
        var (name, seconds) = clip.Split('@') is [var first, var second] ? (first, Number(second)) : (clip, 0);
        // The loop includes its upper end, so even 0 seconds runs one tick. A missing clip is only
        // logged, and the picture is still made.
        if (thing.GetBelow<Armature>() is { } armature && armature.Play(name))
            for (var tick = 0; tick <= seconds / Clock.TickLength; tick++) world.Tick();
        else Log.Error($"{thing.Name} has no clip {name}");
    }

    static Box Place(Node thing, Dictionary<string, string> wishes)
    {
        const float margin = 0.1f;
        // Empty boxes are left out, or the union would stretch to wherever they lie.
        var all = thing.GetAllBelow<Renderer>().Select(renderer => renderer.Bounds).Where(box => box.Size != Vector2.Zero).ToList();
        var place = all.Count == 0 ? Box.Around(Vector2.Zero, Vector2.One) : all.Aggregate((a, b) => a.Union(b)).Grown(margin);
        // Pixels with y down become units with y up: at=50,20 gives 0.5,-0.2.
        var middle = wishes.TryGetValue("at", out var at) ? Pair(at) * new Vector2(1, -1) * Picture.UnitsPerPixel : place.Center;
        var size = wishes.TryGetValue("size", out var wanted) ? Pair(wanted) * Picture.UnitsPerPixel : place.Size;
        return Box.Around(middle, size);
    }

    /// <summary>Puts up an eye that sees just this place, and makes the picture as large.</summary>
    static void Aim(World world, Box place)
    {
        // Rounded up so that a fraction of a pixel isn't cut off: 200.4 becomes 201.
        var pixels = place.Size / Picture.UnitsPerPixel;
        world.Screen.Settle((int)MathF.Ceiling(pixels.X), (int)MathF.Ceiling(pixels.Y));
        // The orthographic size is half the height in units: 300 pixels are 3 units, which gives
        // 1.5.
        var eye = new Node("eye") { LocalPosition = new Vector3(place.Center, 0) }
            .Add(new Camera { OrthographicSize = world.Screen.Height * Picture.UnitsPerPixel / 2, Background = Paper });
        eye.Sees.UnionWith(Enum.GetValues<Layer>());
    }

    static Vector2 Pair(string text) => text.Split(',') is [var x, var y] ? new Vector2(Number(x), Number(y)) : throw new FormatException($"{text} should be two numbers with a comma between them");

    /// <summary>
    /// The decimal separator is a point whatever the machine's language is.
    /// </summary>
    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
