/*
 * Paints the same world through the game's LastingPicture in one hidden window and through
 * BareBatch in another, and reports the ratio of the shortest times. Measure does this for crowds
 * of random sprites, for the town and for each scene. Compare holds the timing: it builds the bare
 * batches from the draw lists, then runs both painters in turn, first with full repaints, then
 * with a tick before each picture. Each painter takes its own window before it draws.
 */
using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using SDL;
using Silk.NET.OpenGL;

namespace QuorrinWorld.Bench;

/// <summary>What a picture costs: many small sprites from many drawings, then a room of the game.</summary>
static class Painting
{
    public const string Word = "paint";

    const string Yardstick = "the bare quads", OnlyChanges = "  and from one tick to the next";
    const int Rounds = 20;

    public static void Measure()
    {
        foreach (var count in new[] { 2_000, 10_000 })
        {
            // Disposed at the end of each pass, because only one world can exist at a time.
            using var world = Crowd(count);
            Report($"{count:N0} sprites", Compare(world).Whole);
        }

        using var game = new BenchGame("wait 8", "tap btn_start/start", "wait 6");
        var town = Compare(game.World);
        Report("the town", town.Whole);
        Report(OnlyChanges, town.Changes);

        // Both figures are kept, so that the two reports below share one visit and one timing of
        // each scene.
        var rooms = Scenes.All.ToDictionary(scene => scene.id, scene =>
        {
            game.Do($"scene {scene.id}");
            return Compare(game.World);
        });
        Scenes.ReportWorst("painting a room", Yardstick, scene => rooms[scene.id].Whole);
        Scenes.ReportWorst(OnlyChanges, Yardstick, scene => rooms[scene.id].Changes);
    }

    static void Report(string what, Result result) =>
        Console.WriteLine($"{what}: {result.Ratio:0.00} times {Yardstick} ({result.Details})");

    static World Crowd(int count)
    {
        var world = new World(TempFolder.OfProcess.Path);
        world.Assets.Open(BuiltContent.Folder);
        new Node("eye").Add<Camera>();
        var pictures = new[] { "food", "clothes", "apartment", "toys", "furniture", "crockery" }
            .SelectMany(place => world.Assets.LoadAll<Picture>("tazuscenedata/" + place))
            .Where(picture => picture.Size.X < 300).ToList();
        // The fixed seed gives the same places and orders in each run.
        var dice = new Random(1);
        for (var i = 0; i < count; i++)
        {
            var place = new Vector3(dice.NextSingle() * 19 - 9.5f, dice.NextSingle() * 10 - 5, 0);
            var node = new Node("thing") { LocalPosition = place, LocalScale = new Vector3(0.3f) };
            node.Add(new Sprite { Picture = pictures[i % pictures.Count], Order = dice.Next(100) });
        }
        return world;
    }

    /// <summary>Times a picture that is repainted whole, and one in which only the changes of a tick are.</summary>
    static (Result Whole, Result Changes) Compare(World world)
    {
        using GlWindow ours = OpenWindow(), others = OpenWindow();
        // ToList runs the constructors here, outside the timing and before the other window is
        // taken.
        var batches = world.Drawing.Cameras.Select(world.Drawing.Show).Where(list => !list.Vertices.IsEmpty)
            .Select(list => new BareBatch(others.Gl, list)).ToList();
        ours.Take();
        var picture = new LastingPicture(ours.Gl);
        // Holds the last picture's allocations, on this thread only. wholeResult reads it before
        // the second timing overwrites it.
        var bytes = 0L;
        void Paint(bool afresh)
        {
            ours.Take();
            var before = GC.GetAllocatedBytesForCurrentThread();
            picture.Show(world, new PixelArea(0, 0, Screen.StandardWidth, Screen.StandardHeight), afresh);
            bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            // Waits until OpenGL has drawn everything; otherwise the time might cover little more
            // than handing over the commands.
            ours.Gl.Finish();
        }
        void PaintBare()
        {
            others.Take();
            others.Gl.Clear(ClearBufferMask.ColorBufferBit);
            batches.ForEach(batch => batch.Paint());
            others.Gl.Finish();
        }
        var whole = Best.Of(Rounds, () => Paint(afresh: true), PaintBare);
        var wholeResult = new Result(whole[0] / whole[1], $"{whole[0]:0.0} ms and {bytes} bytes a picture");
        // The tick is timed along with the painting, while the bare quads stay as they were before
        // the first tick.
        var played = Best.Of(Rounds, () =>
        {
            world.Tick();
            Paint(afresh: false);
        }, PaintBare);
        return (wholeResult, new Result(played[0] / played[1], $"{played[0]:0.0} ms"));
    }

    public static GlWindow OpenWindow()
    {
        GlWindow.OpenDisplay("offscreen");
        return new GlWindow("", Screen.StandardWidth, Screen.StandardHeight, SDL_WindowFlags.SDL_WINDOW_HIDDEN);
    }
}
