namespace QuorrinWorld.Engine;

/// <summary>The game can't run on this machine as it is now.</summary>
/// <param name="sentence">Tells a parent what is wrong and what to do. It is shown as it stands, without a stack trace.</param>
public sealed class CannotStartException(string sentence) : Exception(sentence);
