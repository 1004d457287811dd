namespace QuorrinWorld.Engine;

/// <summary>A sound ready to be played. One without a recording is silence of its length.</summary>
public sealed class SoundClip
{
    public required string Address { get; init; }

    public required float Seconds { get; init; }

    internal Recording? Recording { get; private init; }

    /// <summary>Takes the bytes of an ogg or wav file. Throws <see cref="InvalidDataException"/> when they are neither.</summary>
    public static SoundClip Read(string address, byte[] file)
    {
        var recording = Recording.Open(file, address);
        return new SoundClip
        {
            Address = address,
            Seconds = (float)recording.Length / recording.Rate,
            Recording = recording,
        };
    }
}
