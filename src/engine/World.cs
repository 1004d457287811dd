using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>
/// Everything that is alive, and the tick that keeps it so. There is one world at a time; a test makes its own.
/// </summary>
public sealed class World : IDisposable
{
    static World? current;

    /// <exception cref="CannotStartException">Another copy of the game uses the folder.</exception>
    public World(string userFolder)
    {
        Files = new UserFiles(userFolder);
        current = this;
        Players = new Players(Clock);
        Saves = new SaveSets(Files);
        Preferences = new Preferences(Files);
    }

    public static World Current => current ?? throw new InvalidOperationException("there is no world yet");

    /// <summary>Nodes that hang under no other.</summary>
    internal List<Node> Roots { get; } = [];

    /// <summary>Everything there is, each node before its children: for looking things up by hand.</summary>
    public IEnumerable<Node> AllNodes => Roots.SelectMany(root => root.Subtree());

    internal Dictionary<string, Node> Tagged { get; } = [];

    public Clock Clock { get; } = new();
    public Screen Screen { get; } = new();

    /// <summary>The language that the player's system speaks, such as "en" or "zh".</summary>
    public string Language { get; set; } = "en";

    /// <summary>All that happens by chance. Who wants the same game twice gives it a seed.</summary>
    public Random Random { get; set; } = Random.Shared;

    /// <summary>Calls at the beginning of each tick.</summary>
    public HookList EachTick { get; } = new();

    /// <summary>Calls after <see cref="EachTick"/> and before the routines: waits of the game fall due here.</summary>
    public HookList Waits { get; } = new();

    /// <summary>Calls when everything has moved: the camera follows here.</summary>
    public HookList LateTick { get; } = new();

    /// <summary>Calls when the cameras stand where they will look from: what hangs at the edges of their pictures follows here.</summary>
    internal HookList Framing { get; } = new();

    /// <summary>Calls when the player has turned to another window and all fingers have let go.</summary>
    public HookList FocusLost { get; } = new();

    /// <summary>Calls when the player has come back to the game's window.</summary>
    public HookList FocusGained { get; } = new();

    /// <summary>Calls when the player leaves: whoever has something to save does it now.</summary>
    public HookList Closing { get; } = new();

    public Routines Routines { get; } = new();
    public Tweens Tweens { get; } = new();
    public Players Players { get; }
    public Drawing Drawing { get; } = new();
    public Letters Letters { get; } = new();
    public TouchShapes TouchShapes { get; } = new();
    public Pointers Pointers { get; } = new();
    public Fingers Fingers { get; } = new();
    public Mixer Mixer { get; } = new();
    public Assets Assets { get; } = new();
    public UserFiles Files { get; }
    public SaveSets Saves { get; }
    public Preferences Preferences { get; }
    public Web Web { get; } = new();

    /// <summary>One sixtieth of a second. Drawing is up to the window, which does it between ticks.</summary>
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

    /// <summary>The player has turned to another window.</summary>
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

    /// <summary>Takes down every root but those that <see cref="Survives"/>, so that another scene can be built.</summary>
    public void ClearScene()
    {
        foreach (var root in Roots.ToArray())
            if (!survivors.Contains(root)) root.Destroy();
    }

    /// <summary>This root stays when the scene changes.</summary>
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

/// <summary>The picture's size in logical pixels, 0,0 at the lower left. Settled at start; resizing the window only scales the picture.</summary>
public sealed class Screen
{
    public const int StandardWidth = 1920, StandardHeight = 1080;

    public int Width { get; private set; } = StandardWidth;
    public int Height { get; private set; } = StandardHeight;

    /// <summary>How often a second the window draws at most. The world's own ticks don't care.</summary>
    public int FrameRate { get; set; } = 60;

    /// <summary>What notches and round corners leave free.</summary>
    public Box SafeArea { get; private set; } = new(Vector2.Zero, new Vector2(StandardWidth, StandardHeight));

    /// <summary>Pixels that pictures should have for each logical one: 2 on fine displays.</summary>
    public int Density { get; private set; } = 1;

    /// <summary>Pixels that each logical one has in the picture painted last. Writing is painted to fit them.</summary>
    public float PaintedScale { get; set; } = 1;

    public void Settle(int width, int height, Box? safeArea = null, int density = 1)
    {
        (Width, Height, Density) = (width, height, density);
        SafeArea = safeArea ?? new Box(Vector2.Zero, new Vector2(width, height));
    }
}
