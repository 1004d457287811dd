using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A test in a small game of its own: it fills a toybox, opens the game, and plays in its scenes with a finger.</summary>
public abstract class PlayTest(string? folder = null) : WorldTest(folder)
{
    protected Toybox Toys { get; } = new();

    protected static TazuInteractManager Game => TazuInteractManager.Instance;

    /// <summary>Starts the game with what is in the toybox, up to the map.</summary>
    protected void Open()
    {
        if (!Directory.Exists(Built)) Toys.BuildInto(Built);
        GameStart.AddWords();
        World.Assets.Open(Built);
        new Node("events").Add<GameEventDispatcher>();
        Scenes.LoadMain();
        World.Tick();
        Game.Init();
        Game.InitLocalData();
    }

    /// <summary>Closes the window and starts the game again the next day.</summary>
    protected void Reopen()
    {
        World.Close();
        Restart();
        Open();
    }

    protected void Enter(int scene)
    {
        Game.ChangeToScene(scene);
        World.Tick();
    }

    protected static void Leave() => Game.LeaveScene();

    /// <summary>The first unit of a row in the scene.</summary>
    protected static ITazuUnit Unit(int row) => Game.CurScene!.SceneUnitDict.Values.First(unit => unit.TazuUnitCfg.id == row);

    /// <summary>Numbers of the sounds that are playing, oldest first.</summary>
    protected static IEnumerable<int> Sounds => GameCore.Modules.AudioModule.Sounding;

    protected static void Send(GameEvent key) => key.Send();

    protected static void Send<T>(GameEvent<T> key, T payload) => key.Send(payload);

    // Playing

    protected Finger Finger(int number = 0) => new(World, number);

    protected void Tap(ITazuUnit unit) => Tap(PlaceOf(unit));

    protected void Tap(Vector2 place) => Finger().Press(OnScreen(place)).LetGo();

    protected void Drag(ITazuUnit unit, Vector2 to) => Drag(PlaceOf(unit), to);

    /// <summary>Puts a finger down at one place of the scene, moves it to another within half a second, and lifts it.</summary>
    protected void Drag(Vector2 from, Vector2 to)
    {
        const int Steps = 30;
        var (start, end) = (OnScreen(from), OnScreen(to));
        World.Fingers.Press(0, start);
        for (var step = 1; step <= Steps; step++)
        {
            World.Tick();
            World.Fingers.Move(0, Vector2.Lerp(start, end, step / (float)Steps));
        }
        World.Tick();
        World.Fingers.Release(0, end);
        World.Tick();
    }

    protected static Vector2 PlaceOf(ITazuUnit unit) => unit.UnitView.TrsTazu.Position.AsVector2();

    protected static Vector2 OnScreen(Vector2 place) => Game.TazuCam.WorldToScreen(new Vector3(place, 0));

    /// <summary>A node of a drawing, as SVG.</summary>
    protected static string Part(string name, string inside = "", string place = "0 0", bool isOff = false) =>
        $"""<g inkscape:label="{name}" transform="translate({place})"{(isOff ? " display=\"none\"" : "")}>{inside}</g>""";

    /// <summary>A rectangular touch shape, as SVG.</summary>
    protected static string Shape(int left, int top, int right, int bottom) =>
        $"""<polygon class="collider" points="{left},{top} {right},{top} {right},{bottom} {left},{bottom}"/>""";
}
