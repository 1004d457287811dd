using QuorrinWorld.Desktop;

// A damaged or missing file of the program shows when a method that needs it is compiled. So this one, and what it calls in its
// catch, need no other assembly of ours.
try
{
    return Commands.Run(args);
}
catch (Exception fault) when (Refusal.IsOfProgramFiles(fault))
{
    return Refusal.Tell(Refusal.DamagedFiles, isPlaying: args is []);
}
