using System.Diagnostics;
using QuorrinWorld.Builder;

// builder <content folder> <built folder> [--sharp]
// builder ship <built folder> <folder beside a published game> <folder with the game's assemblies>
// builder icon <drawing> <icon file>
// builder behaviours [word]
if (args is ["behaviours", .. var search])
{
    foreach (var line in BehaviourList.Lines(search.FirstOrDefault())) Console.WriteLine(line);
    return 0;
}
if (args is ["icon", var drawing, var icon])
{
    IconFile.Save(drawing, icon);
    return 0;
}
var watch = Stopwatch.StartNew();
var builtFolder = Directory.CreateDirectory(args[1]).FullName;
using var turn = WaitForTurn(Path.Combine(builtFolder, "lock"));
try
{
    if (args is ["ship", _, var target, var programs])
    {
        Shipment.Copy(builtFolder, target, programs);
        return 0;
    }
    var build = new Build(args[0], builtFolder, sharp: args.Contains("--sharp"), report: Console.WriteLine);
    if (build.IsUpToDate) return 0;
    if (!Directory.Exists(Path.Combine(builtFolder, "pages")))
        Console.WriteLine("Making the game's pictures and sounds. This takes a while, and only the first time.");
    if (build.Run())
    {
        Console.WriteLine($"content built in {watch.Elapsed.TotalSeconds:0.0} s");
        return 0;
    }
    foreach (var line in build.Faults.Lines()) Console.Error.WriteLine(line);
}
catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or AggregateException { InnerException: IOException })
{
    var reason = (fault.InnerException ?? fault).Message;
    Console.Error.WriteLine($"a file can't be read or written; if somebody is just changing it, try again: {reason}");
}
return 1;

// Two projects, or two people's tests, may want the content at the same time
static FileStream WaitForTurn(string file)
{
    while (true)
    {
        try
        {
            return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(file))
        {
            Thread.Sleep(50);
        }
    }
}
