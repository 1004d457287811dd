using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using SDL;
using Silk.NET.OpenGL;

namespace QuorrinWorld.Bench;

/// <summary>What a picture costs: many small sprites from many drawings, then a room of the game.</summary>
static class Painting
{
    const int Rounds = 40;

    public static void Measure()
    {
        foreach (var count in new[] { 2_000, 10_000 })
        {
            using var world = Crowd(count);
            Compare($"{count:N0} sprites", world);
        }
        using var game = new ScriptedGame(Directory.CreateTempSubdirectory().FullName);
        game.Do("wait 8");
        game.Do("tap btn_start/start");
        game.Do("wait 6");
        Compare("the town", game.World, isPlayed: true);
        game.Do("scene 40");
        Compare("a room of the game", game.World, isPlayed: true);
    }

    static World Crowd(int count)
    {
        var world = new World(Path.GetTempPath());
        world.Assets.Open(BuiltContent.Folder);
        new Node("eye").Add<Camera>();
        var pictures = new[] { "food", "clothes", "apartment", "toys", "furniture", "crockery" }
            .SelectMany(place => world.Assets.LoadAll<Picture>("tazuscenedata/" + place)).Where(picture => picture.Size.X < 300).ToList();
        var dice = new Random(1);
        for (var i = 0; i < count; i++)
        {
            var place = new Vector3(dice.NextSingle() * 19 - 9.5f, dice.NextSingle() * 10 - 5, 0);
            new Node("thing") { LocalPosition = place, LocalScale = new Vector3(0.3f) }.Add(new Sprite { Picture = pictures[i % pictures.Count], Order = dice.Next(100) });
        }
        return world;
    }

    static void Compare(string what, World world, bool isPlayed = false)
    {
        using GlWindow ours = OpenWindow(), others = OpenWindow();
        var batches = world.Drawing.Cameras.Select(world.Drawing.Show).Where(list => !list.Vertices.IsEmpty).Select(list => new BareBatch(others.Gl, list)).ToList();
        ours.Take();
        var picture = new LastingPicture(ours.Gl);
        var bytes = 0L;
        void Paint(bool afresh)
        {
            ours.Take();
            var before = GC.GetAllocatedBytesForCurrentThread();
            picture.Show(world, new PixelArea(0, 0, Screen.StandardWidth, Screen.StandardHeight), afresh);
            bytes = GC.GetAllocatedBytesForCurrentThread() - before;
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
        Console.WriteLine($"{what}: {whole[0] / whole[1]:0.00} times the bare quads ({whole[0]:0.0} ms and {bytes} bytes a picture)");
        if (!isPlayed) return;
        var played = Best.Of(Rounds, () =>
        {
            world.Tick();
            Paint(afresh: false);
        }, PaintBare);
        Console.WriteLine($"  and when only what is alive moves: {played[0] / played[1]:0.00} times");
    }

    public static GlWindow OpenWindow()
    {
        GlWindow.OpenDisplay("offscreen");
        return new GlWindow("", Screen.StandardWidth, Screen.StandardHeight, SDL_WindowFlags.SDL_WINDOW_HIDDEN);
    }
}
