namespace QuorrinWorld.Engine;

/// <summary>A text or other file of the content, as it is.</summary>
public sealed record TextAsset(string Address, byte[] Bytes)
{
    public string Text => System.Text.Encoding.UTF8.GetString(Bytes);
}
