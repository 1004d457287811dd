using System.Diagnostics;
using QuorrinWorld.Data;

namespace QuorrinWorld.Bench;

/// <summary>What stays in memory after every scene has been visited twice, against two visits to the fullest scene alone.</summary>
static class Memory
{
    public const string Word = "memory";

    const string Heap = "heap", Whole = "process";
    const double Megabyte = 1 << 20;

    public static void Measure()
    {
        var alone = Scenes.All.Select(scene => (scene.sceneName, Heap: Megabytes(Heap, [$"{scene.id}", $"{scene.id}"])[0]))
            .MaxBy(each => each.Heap);
        string[] twice = [.. Scenes.All.Concat(Scenes.All).Select(scene => $"{scene.id}")];
        var heap = Megabytes(Heap, twice)[0];
        Console.WriteLine($"the largest live heap in two tours of {Scenes.All.Count} scenes: {heap / alone.Heap:0.00} times that of "
            + $"the fullest alone ({heap:0} MB against {alone.Heap:0} in {alone.sceneName})");
        var process = Megabytes(Whole, twice);
        Console.WriteLine($"  and the process: {process[0]:0} MB at the end, {process[1]:0} MB at its peak");
    }

    static double[] Megabytes(string what, string[] scenes) =>
        Array.ConvertAll(Child.Run([Word, what, .. scenes]), bytes => double.Parse(bytes) / Megabyte);

    /// <summary>The child's part: visits these scenes and writes its figures, in bytes.</summary>
    /// <param name="what">Measuring the live heap forces collections, which would flatter the process: so each has its own tour.</param>
    public static void Tour(string what, string[] scenes)
    {
        using var visitor = new Visitor();
        var heap = 0L;
        foreach (var id in scenes)
        {
            visitor.Visit(DataManager.Instance.GetTazuSceneItemByID(int.Parse(id))!);
            if (what == Heap) heap = Math.Max(heap, HeapAtRest());
        }
        using var process = Process.GetCurrentProcess();
        Console.WriteLine(what == Heap ? $"{heap}" : $"{process.WorkingSet64}\n{process.PeakWorkingSet64}");
    }

    /// <summary>The least of a few readings: a worker that is still decoding a sound holds a megabyte of tables.</summary>
    static long HeapAtRest() => Enumerable.Range(0, 4).Min(_ =>
    {
        Thread.Sleep(50);
        return GC.GetTotalMemory(forceFullCollection: true);
    });
}
