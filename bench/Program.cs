/*
 * Runs either as the bench itself or as one of its child processes, depending on the first
 * argument. A child does the one piece of work that the switch picks and returns before any
 * measuring. Otherwise the arguments name measures, which run in the order given, or in the
 * table's order if there are no arguments.
 */
using QuorrinWorld.Bench;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;

Log.Sink = _ => { };    // a server has no sound card, and each start would say so
Log.RethrowFaults = true;    // a game that throws is quick for the wrong reason

switch (args)
{
    case [Child.Word, StartTime.Word, var what]:
        StartTime.Begin(what);
        return 0;
    case [Child.Word, Looking.Word, .. var words]:
        return LookCommand.Run(words);
    case [Child.Word, BenchGame.MovingIn, var folder]:
        BenchGame.MoveIn(folder);
        return 0;
    case [Child.Word, Frames.Word]:
        Frames.Tour();
        return 0;
    case [Child.Word, Memory.Word, var what, .. var scenes]:
        Memory.Tour(what, scenes);
        return 0;
}

var measures = new OrderedDictionary<string, Action>
{
    [Painting.Word] = Painting.Measure,
    [Ticking.Word] = Ticking.Measure,
    [Entering.Word] = Entering.Measure,
    [Touching.Word] = Touching.Measure,
    [Saving.Word] = Saving.Measure,
    [Scribbling.Word] = Scribbling.Measure,
    [Frames.Word] = Frames.Measure,
    [Memory.Word] = Memory.Measure,
    [Looking.Word] = Looking.Measure,
    [StartTime.Word] = StartTime.Measure,
};
// All is true for an empty list, so a call without arguments passes this check.
if (!args.All(measures.ContainsKey))
{
    Console.Error.WriteLine($"Name what to measure, or nothing for all of it: {string.Join(", ", measures.Keys)}");
    return 2;
}

Console.WriteLine("""
    Everything is compared with the same work done bare, in the same run, because machines differ. The best of several
    rounds counts, because other programs only ever make one slower.

    """);
// Reads the scene table now, while no world exists; the measures open worlds of their own and use
// the list that Scenes keeps.
Console.WriteLine($"The scene table has {Scenes.All.Count} scenes.");
foreach (var word in args.Length == 0 ? [.. measures.Keys] : args) measures[word]();
return 0;
