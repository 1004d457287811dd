using System.Globalization;
using QuorrinWorld.Bench;
using QuorrinWorld.Engine;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
if (args is [StartTime.Word, var what])
{
    StartTime.Begin(what);
    return;
}

Log.Sink = _ => { };    // the sound card that a server lacks is no news here
Console.WriteLine("""
    Everything is compared with the same work done bare, in the same run, because machines differ. The best of several
    rounds counts, because other programs only ever make one slower.

    """);
foreach (var measure in args.Length == 0 ? ["paint", "tick", "play", StartTime.Word] : args)
{
    if (measure == "paint") Painting.Measure();
    else if (measure == "tick") Ticking.Measure();
    else if (measure == "play") Playing.Measure();
    else if (measure == StartTime.Word) StartTime.Measure();
}
