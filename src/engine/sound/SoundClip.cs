namespace QuorrinWorld.Engine;

/// <summary>
/// A loaded sound. With several takes, each play picks another, so that frequent sounds vary. A clip without takes is silence of
/// its length.
/// </summary>
public sealed class SoundClip
{
    int lastTake;

    public required string Address { get; init; }

    /// <summary>Of the longest take.</summary>
    public required float Seconds { get; init; }

    internal IReadOnlyList<Recording> Takes { get; private init; } = [];

    /// <summary>Takes the bytes of ogg or wav files. Throws <see cref="InvalidDataException"/> when they are neither.</summary>
    public static SoundClip Read(string address, params IEnumerable<byte[]> files) =>
        Read(address, files.Select(file => (Func<byte[]>)(() => file)));

    /// <summary>Reads a clip without keeping its files in memory: each is read again when its take is decoded.</summary>
    internal static SoundClip Read(string address, IEnumerable<Func<byte[]>> files)
    {
        var takes = files.Select(file => Recording.Open(file, address)).ToList();
        return new SoundClip
        {
            Address = address,
            Seconds = takes.Max(take => (float)take.Length / take.Rate),
            Takes = takes,
        };
    }

    /// <summary>Makes the clip pick its next take as a newly loaded one would.</summary>
    internal void ForgetLastTake() => lastTake = 0;

    /// <summary>Picks a random take, never the last one again if there are others.</summary>
    internal Recording? NextTake()
    {
        if (Takes.Count > 1) lastTake = (lastTake + World.Current.Random.Next(1, Takes.Count)) % Takes.Count;
        return Takes.ElementAtOrDefault(lastTake);
    }
}
