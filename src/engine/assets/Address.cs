namespace QuorrinWorld.Engine;

/// <summary>Where something lies in the content. An address may go on into a drawing, to one of its nodes: "kitchen/cup/handle".</summary>
public static class Address
{
    /// <summary>All ways to read it as a drawing and a path within, the longest drawing first.</summary>
    public static IEnumerable<(string Drawing, string Path)> Readings(string address)
    {
        for (var end = address.Length; end > 0; end = address.LastIndexOf('/', end - 1)) yield return (address[..end], address[end..]);
    }
}
