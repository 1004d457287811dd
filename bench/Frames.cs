using QuorrinWorld.Data;

namespace QuorrinWorld.Bench;

/// <summary>The longest frame after a scene has been entered, against a frame that repaints everything.</summary>
/// <remarks>
/// What stalls a frame mostly happens once in a process. So several processes play the same tour, and each frame counts with
/// its shortest time: a stall of the game's own is in all of them, one from a busy machine isn't.
/// </remarks>
static class Frames
{
    public const string Word = "frames";

    const int Tours = 3, Repaints = 8;
    const string Repaint = "repaint", Yardstick = "a fully repainted one";

    public static void Measure()
    {
        var frames = Enumerable.Range(0, Tours).SelectMany(_ => Child.Run(Word)).Select(line => line.Split('\t'))
            .GroupBy(words => (Scene: int.Parse(words[0]), Number: words[1], Act: words[2]), words => double.Parse(words[3]))
            .Select(times => (times.Key.Scene, times.Key.Act, Time: times.Min())).ToLookup(frame => frame.Scene);
        Scenes.ReportWorst("the longest frame in a room", Yardstick, scene => Longest(scene.id));
        var creator = Longest(GameConfig.CREATE_ROLE_SCENE_ID);
        Console.WriteLine($"  and in the character creator: {creator.Ratio:0.00} times {Yardstick} ({creator.Details})");

        Result Longest(int scene)
        {
            var repaint = frames[scene].Where(frame => frame.Act == Repaint).Average(frame => frame.Time);
            var longest = frames[scene].MaxBy(frame => frame.Time);
            return new Result(longest.Time / repaint, $"{longest.Time:0} ms for {longest.Act}");
        }
    }

    /// <summary>The child's part: writes a line for each frame.</summary>
    public static void Tour()
    {
        using var visitor = new Visitor();
        foreach (var scene in DataManager.Instance.p_tazuScene!.Dict.Values)
        {
            visitor.Enter(scene);
            Show(scene.id, visitor.Acts());
        }
        visitor.EnterCreator();
        Show(GameConfig.CREATE_ROLE_SCENE_ID, visitor.ListsOfParts());

        void Show(int scene, IEnumerable<string> acts)
        {
            // The repaints come first: an act may lead out of the room, and what follows it is loading
            acts = Enumerable.Repeat("standing still", 3).Concat(Enumerable.Repeat(Repaint, Repaints)).Concat(acts);
            foreach (var (number, act) in acts.Index())
            {
                var time = visitor.Frame(afresh: act == Repaint);
                if (!visitor.IsIn(scene)) break;    // the tap led to another scene
                Console.WriteLine($"{scene}\t{number}\t{act}\t{time:0.00}");
            }
        }
    }
}
