namespace QuorrinWorld.Engine;

/// <summary>The raw bytes of a text or table.</summary>
public sealed record TextAsset(string Address, byte[] Bytes)
{
    public string Text => System.Text.Encoding.UTF8.GetString(Bytes);
}
