using System.Text;

namespace QuorrinWorld.Engine;

/// <summary>
/// How a request ended. Either the server said something, be it a no, or <see cref="ConnectionError"/> tells why nothing
/// came of it: no network, too slow, no room on the disk.
/// </summary>
public sealed record WebAnswer(int Status, byte[] Body, string? ConnectionError)
{
    public bool IsOk => ConnectionError == null && Status is >= 200 and < 300;

    public string Text => Encoding.UTF8.GetString(Body);
}
