using System.Runtime.ExceptionServices;

namespace QuorrinWorld.Engine;

/// <summary>The one place where the game writes down what happened, for the people who build it.</summary>
public static class Log
{
    /// <summary>Where lines go: the console, unless somebody collects them.</summary>
    public static Action<string> Sink { get; set; } = Console.Error.WriteLine;

    /// <summary>Tests set this, so that a fault in a handler fails the test instead of only being written down.</summary>
    public static bool RethrowFaults { get; set; }

    /// <summary>Whether a line came from <see cref="Error"/> or <see cref="Fault"/>.</summary>
    public static bool IsProblem(string line) =>
        line.StartsWith("error: ", StringComparison.Ordinal) || line.StartsWith("fault: ", StringComparison.Ordinal);

    public static void Info(string line) => Sink(line);

    public static void Error(string line) => Sink("error: " + line);

    /// <summary>A handler has thrown: say whose it was, and let the others run.</summary>
    public static void Fault(Exception fault, string whose)
    {
        if (fault is CannotStartException) ExceptionDispatchInfo.Throw(fault);    // ends the game
        if (RethrowFaults) throw new InvalidOperationException($"{whose}: {fault.Message}", fault);
        Sink($"fault: {whose}: {fault}");
    }
}
