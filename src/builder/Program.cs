using System.Diagnostics;
using QuorrinWorld.Builder;

// builder <content folder> <built folder>
var watch = Stopwatch.StartNew();
var build = new Build(args[0], args[1]);
if (build.Run())
{
    Console.WriteLine($"content built in {watch.Elapsed.TotalSeconds:0.0} s");
    return 0;
}
foreach (var line in build.Faults.Lines()) Console.Error.WriteLine(line);
return 1;
