using System.Runtime.ExceptionServices;

namespace QuorrinWorld.Engine;

/// <summary>The game's log, for developers.</summary>
public static class Log
{
    /// <summary>Receives every line. The console, unless it is replaced.</summary>
    public static Action<string> Sink { get; set; } = Console.Error.WriteLine;

    /// <summary>Set by tests, so that an exception in a handler fails the test instead of only being logged.</summary>
    public static bool RethrowFaults { get; set; }

    /// <summary>How many exceptions handlers have thrown so far.</summary>
    public static int Faults { get; private set; }

    /// <summary>Whether a line came from <see cref="Error"/> or <see cref="Fault"/>.</summary>
    public static bool IsProblem(string line) =>
        line.StartsWith("error: ", StringComparison.Ordinal) || line.StartsWith("fault: ", StringComparison.Ordinal);

    public static void Info(string line) => Sink(line);

    public static void Error(string line) => Sink("error: " + line);

    /// <summary>Logs an exception that a handler has thrown, with the handler's owner, so that the caller can go on.</summary>
    public static void Fault(Exception fault, string whose)
    {
        if (fault is CannotStartException) ExceptionDispatchInfo.Throw(fault);    // ends the game
        if (RethrowFaults) throw new InvalidOperationException($"{whose}: {fault.Message}", fault);
        Faults++;
        Sink($"fault: {whose}: {fault}");
    }
}
