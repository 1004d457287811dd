namespace QuorrinWorld.Engine;

/// <summary>
/// A sound as it lies in its file. Opening it only looks at its length; a worker decodes it, from front to back, when
/// it is first heard.
/// </summary>
abstract class Recording
{
    const int SecondsKept = 10;

    readonly string address;
    readonly WeakReference<Samples?> last = new(null);    // music is as good as streamed: it goes when nobody plays it
    Samples? kept;

    protected Recording(string address, int channels, int rate, long length)
    {
        if (channels is not (1 or 2)) throw new InvalidDataException($"{channels} channels; there should be one or two");
        if (rate <= 0 || length <= 0) throw new InvalidDataException("there is no sound in it");
        if (length > rate * 3600L) throw new InvalidDataException("longer than an hour");
        this.address = address;
        (Channels, Rate, Length) = (channels, rate, (int)length);
    }

    public int Channels { get; }

    /// <summary>Frames in a second. A frame is one number for each channel.</summary>
    public int Rate { get; }

    /// <summary>In frames, exactly: a loop has no gap.</summary>
    public int Length { get; }

    public static Recording Open(byte[] file, string address) => file.AsSpan() switch
    {
        [(byte)'O', (byte)'g', (byte)'g', (byte)'S', ..] => OggRecording.Open(file, address),
        [(byte)'R', (byte)'I', (byte)'F', (byte)'F', ..] => WavRecording.Open(file, address),
        _ => throw new InvalidDataException("neither an ogg nor a wav file"),
    };

    /// <summary>The samples, of which perhaps only the first are there yet.</summary>
    public Samples Listen()
    {
        if (last.TryGetTarget(out var samples)) return samples;
        samples = new Samples(Length, Channels);
        last.SetTarget(samples);
        if (Length < Rate * SecondsKept) kept = samples;
        samples.Decoding = Task.Run(() => Fill(samples));
        return samples;
    }

    void Fill(Samples samples)
    {
        try
        {
            Decode(samples);
        }
        catch (Exception fault) when (fault is InvalidDataException or ArgumentException or IndexOutOfRangeException or InvalidOperationException)
        {
            Log.Error($"{address} is damaged and goes silent: {fault.Message}");
        }
        samples.Ready = samples.Values.Length;
    }

    protected abstract void Decode(Samples samples);
}
