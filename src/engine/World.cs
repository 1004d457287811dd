using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>
/// Owns the scene graph and all engine services, and advances them tick by tick. There is one world at a time; a test makes its
/// own.
/// </summary>
public sealed class World : IDisposable
{
    static World? current;

    /// <exception cref="CannotStartException">Another copy of the game uses the folder, or a backup is being copied into it.</exception>
    public World(string userFolder)
    {
        Files = new UserFiles(userFolder);
        current = this;
        Players = new Players(Clock);
        Saves = new SaveSets(Files);
        Preferences = new Preferences(Files);
    }

    public static World Current => current ?? throw new InvalidOperationException("there is no world yet");

    /// <summary>The nodes without a parent.</summary>
    internal List<Node> Roots { get; } = [];

    /// <summary>All nodes, parents before children. Slow: for tools and for loading.</summary>
    public IEnumerable<Node> AllNodes => Roots.SelectMany(root => root.Subtree());

    /// <summary>All components of a type, those of inactive nodes too.</summary>
    public IEnumerable<T> All<T>() where T : class => Roots.SelectMany(root => root.GetAllBelow<T>(inactiveToo: true));

    internal Dictionary<string, Node> Tagged { get; } = [];

    public Clock Clock { get; } = new();
    public Screen Screen { get; } = new();

    /// <summary>The language that the player's system speaks, such as "en" or "zh".</summary>
    public string Language { get; set; } = "en";

    /// <summary>The source of all random numbers in the game. Seed it to repeat a game.</summary>
    public Random Random { get; set; } = Random.Shared;

    /// <summary>Runs at the beginning of each tick.</summary>
    public HookList EachTick { get; } = new();

    /// <summary>Runs after <see cref="EachTick"/> and before the routines: the game's timed callbacks fall due here.</summary>
    public HookList Waits { get; } = new();

    /// <summary>Runs after routines, tweens and clips: the camera follows here.</summary>
    public HookList LateTick { get; } = new();

    /// <summary>Runs after the cameras have moved, for nodes that are anchored to the edges of the screen.</summary>
    internal HookList Framing { get; } = new();

    /// <summary>Runs when the window has lost the focus and all fingers are released.</summary>
    public HookList FocusLost { get; } = new();

    /// <summary>Runs when the window has the focus again.</summary>
    public HookList FocusGained { get; } = new();

    /// <summary>Runs when the window closes: the last chance to save.</summary>
    public HookList Closing { get; } = new();

    public Routines Routines { get; } = new();
    public Tweens Tweens { get; } = new();
    public Players Players { get; }
    public Drawing Drawing { get; } = new();
    public Letters Letters { get; } = new();
    public TouchShapes TouchShapes { get; } = new();
    public Pointers Pointers { get; } = new();
    public Fingers Fingers { get; } = new();
    public Keyboard Keyboard { get; } = new();
    public Mixer Mixer { get; } = new();
    public Assets Assets { get; } = new();
    public UserFiles Files { get; }
    public SaveSets Saves { get; }
    public Preferences Preferences { get; }
    public Web Web { get; } = new();

    /// <summary>Advances the world by one sixtieth of a second. The window draws between ticks.</summary>
    public void Tick()
    {
        Clock.Advance();
        Web.Deliver();
        Fingers.Step();
        Mixer.Sweep();
        EachTick.Run();
        Waits.Run();
        Routines.Step();
        Tweens.Step();
        Players.Step();
        LateTick.Run();
        Framing.Run();
        Routines.StepEndOfFrame();
    }

    /// <summary>Called by the window when it loses the focus.</summary>
    public void LoseFocus() => FocusLost.Run();

    /// <summary>The player has come back to the game's window.</summary>
    public void GainFocus() => FocusGained.Run();

    /// <summary>The game has asked for its window to be closed.</summary>
    public bool IsQuitting { get; private set; }

    /// <summary>Asks the window to close after this frame, which saves like any other closing.</summary>
    public void Quit() => IsQuitting = true;

    /// <summary>The window is being closed. Nothing ticks after this.</summary>
    public void Close()
    {
        Closing.Run();
        Saves.WritePending();
        Files.WritePending();
    }

    public Node? FindTagged(string tag) => Tagged.GetValueOrDefault(tag);

    /// <summary>The first component of a kind in the whole world.</summary>
    public T? Find<T>(bool inactiveToo = false) where T : class
    {
        foreach (var root in Roots)
            if (root.GetBelow<T>(inactiveToo) is { } found) return found;
        return null;
    }

    /// <summary>Destroys all roots but those marked with <see cref="Survives"/>.</summary>
    public void ClearScene()
    {
        foreach (var root in Roots.ToArray())
            if (!survivors.Contains(root)) root.Destroy();
    }

    /// <summary>Keeps a root alive through <see cref="ClearScene"/>.</summary>
    public void Survives(Node root) => survivors.Add(root);

    readonly HashSet<Node> survivors = [];

    public void Dispose()
    {
        foreach (var root in Roots.ToArray()) root.Destroy();
        Web.Dispose();
        Files.Dispose();
        if (current == this) current = null;
    }
}

/// <summary>The picture's size in logical pixels, 0,0 at the lower left. Fixed at start: resizing the window only scales it.</summary>
public sealed class Screen
{
    public const int StandardWidth = 1920, StandardHeight = 1080;

    public int Width { get; private set; } = StandardWidth;
    public int Height { get; private set; } = StandardHeight;

    /// <summary>The most frames a second that the window draws. Ticks don't depend on it.</summary>
    public int FrameRate { get; set; } = 60;

    /// <summary>The part of the screen that notches and round corners leave free.</summary>
    public Box SafeArea { get; private set; } = new(Vector2.Zero, new Vector2(StandardWidth, StandardHeight));

    /// <summary>Pixels for each logical one that pictures should have: 2 on high-resolution displays.</summary>
    public int Density { get; private set; } = 1;

    /// <summary>Window pixels for each logical one in the last frame. Letters are rasterised at this scale.</summary>
    public float PaintedScale { get; set; } = 1;

    public void Settle(int width, int height, Box? safeArea = null, int density = 1)
    {
        (Width, Height, Density) = (width, height, density);
        SafeArea = safeArea ?? new Box(Vector2.Zero, new Vector2(width, height));
    }
}
