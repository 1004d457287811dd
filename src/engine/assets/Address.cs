namespace QuorrinWorld.Engine;

/// <summary>
/// The path of an asset in the content. An address may continue into a drawing, to one of its nodes: "kitchen/cup/handle".
/// </summary>
public static class Address
{
    /// <summary>Every way to split an address into a drawing and a path within that drawing, the longest drawing first.</summary>
    public static IEnumerable<(string Drawing, string Path)> Readings(string address)
    {
        for (var end = address.Length; end > 0; end = address.LastIndexOf('/', end - 1)) yield return (address[..end], address[end..]);
    }
}
