using System.Text;

namespace QuorrinWorld.Engine;

/// <summary>
/// The result of a request: the server's answer, also an error status, or a <see cref="ConnectionError"/> such as no network, a
/// time-out or a full disk.
/// </summary>
public sealed record WebAnswer(int Status, byte[] Body, string? ConnectionError)
{
    public bool IsOk => ConnectionError == null && Status is >= 200 and < 300;

    /// <summary>What went wrong, for the log; null when nothing did.</summary>
    public string? Error => IsOk ? null : ConnectionError ?? $"HTTP status {Status}";

    public string Text => Encoding.UTF8.GetString(Body);
}
