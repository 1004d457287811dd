using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Desktop;

/// <summary>
/// Lets a script that moves the real mouse ask the running window what it shows, so that it needs no fixed pixels and no
/// sleeping. Only "show" changes anything in the game.
/// </summary>
sealed class Questions(World world)
{
    public const string Help = $"""
        answer

        The game in its window. It reads questions from its input, and ends each answer with an empty line. Points are
        x y in the picture's own pixels, 0 0 at the upper left; what a finger can't reach has an empty answer.
          wait 2                   answers after so many seconds of play, however long those take
          size                     of the picture
          shown                    logo, title, loading, town, creator, or scene and its number
          where btn_back           a point on a button of that name, the one nearest to the middle
          unit TazuDraggerNormal   a point on a unit with a behaviour of that class, and the unit's name
          friend                   a point on a character that waits on the strip
          house 40                 a point of the town that leads into that scene
          room                     a line for each unit: name, holder, look, x, y
          show alert               brings up a sample notice: {SampleNotices.Kinds}
        """;

    readonly Finder finder = new(world);
    readonly ConcurrentQueue<string> asked = [];
    double? waitsUntil;

    /// <summary>Starts to answer what comes from the standard input, between the ticks of a world.</summary>
    public static void Listen(World world)
    {
        var questions = new Questions(world);
        new Thread(questions.Read) { IsBackground = true }.Start();
        world.EachTick.Add(questions.AnswerNext);
    }

    void Read()
    {
        while (Console.ReadLine() is { } line) asked.Enqueue(line);
    }

    void AnswerNext()
    {
        if (!asked.TryPeek(out var question)) return;
        var words = question.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words is ["wait", var text] && double.TryParse(text, CultureInfo.InvariantCulture, out var seconds))
        {
            waitsUntil ??= world.Clock.Real + seconds;
            if (world.Clock.Real < waitsUntil) return;
            waitsUntil = null;
            words = [];
        }
        asked.TryDequeue(out _);
        foreach (var line in Answer(words)) Console.WriteLine(line);
        Console.WriteLine();
    }

    IEnumerable<string> Answer(string[] words) => words switch
    {
        [] => [],
        ["size"] => [$"{world.Screen.Width} {world.Screen.Height}"],
        ["shown"] => [Shown()],
        ["where", var name] => Nearest(finder.Nodes(name).Select(node => (finder.Spot(node), node.Name))),
        ["unit", var behaviour] => Nearest(UnitsWith(behaviour).Select(unit => (finder.Spot(unit), UnitState.NameOf(unit)))),
        ["friend"] => Nearest(Finder.WaitingFriends.Select(friend => (finder.SpotOnStrip(friend), UnitState.NameOf(friend)))),
        ["house", var id] when int.TryParse(id, out var scene) => Nearest([(HasBegun ? finder.Entrance(scene) : null, id)]),
        ["room"] => HasBegun ? UnitState.OfScene().Select(unit => $"{unit}") : [],
        ["show", var kind] when SampleNotices.Show(kind) => [],
        _ => ["no such question"],
    };

    static bool HasBegun => GameCore.Instance?.MonoHandle != null;

    /// <summary>What the player sees, in a word.</summary>
    public static string Shown()
    {
        if (!HasBegun) return "logo";
        var windows = GameCore.Modules.GuiModule;
        if (windows.GetExistedPanel(UIPanelID.Loading) != null) return "loading";
        if (windows.GetExistedPanel(UIPanelID.Map) != null) return "town";
        if (windows.GetExistedPanel(UIPanelID.CreateRole) != null) return "creator";
        return TazuInteractManager.Instance.CurScene is { } scene ? $"scene {scene.TazuSceneCfg.id}" : "title";
    }

    static IEnumerable<ITazuUnit> UnitsWith(string behaviour)
    {
        if (!HasBegun || NamedClasses.Named(behaviour) is not { } type || TazuInteractManager.Instance.CurScene is not { } scene) return [];
        return scene.SceneUnitDict.Values.Where(unit => unit.GetTargetBehaviourDecorator(type) != null);
    }

    IEnumerable<string> Nearest(IEnumerable<(Vector2? Spot, string Name)> things)
    {
        var middle = new Vector2(world.Screen.Width, world.Screen.Height) / 2;
        return things.Where(thing => thing.Spot != null)
            .Select(thing => (Spot: thing.Spot!.Value, thing.Name))
            .OrderBy(thing => Vector2.Distance(thing.Spot, middle))
            .Take(1)
            .Select(thing => FormattableString.Invariant($"{thing.Spot.X:0} {world.Screen.Height - thing.Spot.Y:0} {thing.Name}"));
    }
}
