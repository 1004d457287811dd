using QuorrinWorld.Engine;
using SkiaSharp;

namespace QuorrinWorld.Desktop;

/// <summary>The <c>look</c> command: renders drawings, clips and scenes to PNG files, without a window.</summary>
static class LookCommand
{
    public const string Help = """
        look <thing> <picture.png> [wishes] [<thing> <picture.png> [wishes]] ...

        A thing is a drawing or a tree, as a file (content/ui/letters.svg) or an address (ui/letters); a folder gives
        one picture with everything in it; the name or number of a scene (ApartmentDown) the whole scene. Wishes:
          clip=wave@0.5      0.5 seconds into that movement
          on=lamp/on,lid     switches parts on; off= switches them off
          zoom=2             twice as large
          fit=600            as large as needed for its longer side to have 600 pixels
          at=-20,-80         the middle of what is shown, in pixels from the drawing's 0,0, y downwards
          size=200,150       how much of it is shown
          wall=#D0E6DB       what it stands before
          names= shapes=     in a scene: what each thing is called and where its 0,0 lies; where fingers find things
          beside=tazuscenedata/role/rabbit    puts something else to the left of it, to compare

        The thing "people" is sixty people, put together at random. Wishes:
          of=3               one for each detail of a type; of=cast the ready-made ones, of=skins, of=feelings
          cells= seated=     the details as the creator's cells show them; everybody sits
          seed=2             other people
        """;

    public static int Run(string[] words)
    {
        var looks = Read(words);
        if (looks.Count == 0)
        {
            Console.Error.WriteLine(Help);
            return 2;
        }
        if (!BuiltContent.Refresh()) return 1;
        Log.Sink = line =>
        {
            if (Log.IsProblem(line)) Console.Error.WriteLine(line);
        };

        GameStart.AddWords();
        using var camera = new Offscreen();
        var isAllFound = true;
        foreach (var (thing, file, wishes) in looks)
        {
            using var picture = Look(thing, camera, wishes);
            if (picture != null) Save(picture, file);
            isAllFound &= picture != null;
        }
        return isAllFound ? 0 : 1;
    }

    /// <summary>Renders in a new world with empty saves.</summary>
    static SKBitmap? Look(string thing, Offscreen camera, Settings wishes)
    {
        var saves = Directory.CreateTempSubdirectory("look-");
        try
        {
            using var world = new World(saves.FullName);
            world.Assets.Open(BuiltContent.Folder);
            new Node("events").Add<GameEventDispatcher>();    // things that sound listen to what happens
            return Directory.Exists(thing) ? ContactSheet.Make(world, camera, thing, wishes)
                : thing == PeopleSheet.Thing ? PeopleSheet.Take(world, camera, wishes)
                : SceneTour.Find(thing) is { } scene ? SceneTour.Take(world, camera, scene, wishes)
                : Preview.Render(world, camera, thing, wishes);
        }
        finally
        {
            saves.Delete(recursive: true);
        }
    }

    /// <summary>Splits the arguments into requests: a thing, a file, then any number of key=value wishes.</summary>
    static List<(string Thing, string File, Settings Wishes)> Read(string[] words)
    {
        var looks = new List<(string, string, Settings)>();
        for (var i = 0; i + 1 < words.Length;)
        {
            var (thing, file) = (words[i++], words[i++]);
            var wishes = new Dictionary<string, string>();
            for (; i < words.Length && words[i].Split('=', 2) is [var wish, var value]; i++) wishes[wish] = value;
            looks.Add((thing, file, new Settings(wishes, Picture.UnitsPerPixel, $"how to show {thing}")));
        }
        return looks;
    }

    static void Save(SKBitmap picture, string file)
    {
        using (var stream = File.Create(file)) picture.Encode(stream, SKEncodedImageFormat.Png, 100);
        Console.WriteLine($"{file}: {picture.Width} x {picture.Height}");
    }
}
