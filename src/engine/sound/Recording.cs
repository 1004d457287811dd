namespace QuorrinWorld.Engine;

/// <summary>What the header of a sound file says.</summary>
/// <param name="Rate">Frames a second. A frame is one sample for each channel.</param>
/// <param name="Length">In frames, exactly, so that a loop has no gap.</param>
readonly record struct SoundFormat(int Channels, int Rate, long Length);

/// <summary>
/// One sound file. Opening it only reads its format; a worker thread reads and decodes it, from front to back, when it is
/// first played.
/// </summary>
sealed class Recording
{
    /// <summary>Shorter sounds are decoded once and kept; longer ones are streamed.</summary>
    const int FramesKept = 10 * Mixer.SampleRate;

    /// <summary>Several sounds may begin in one frame. Two workers are quick enough, and leave the others to the picture.</summary>
    static readonly TaskFactory workers = new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, 2).ConcurrentScheduler);

    readonly string address;
    readonly Func<byte[]> readFile;
    readonly Func<byte[], Decoder> decoderOf;
    Samples? kept;

    Recording(string address, Func<byte[]> readFile, SoundFormat format, Func<byte[], Decoder> decoderOf)
    {
        var (channels, rate, length) = format;
        if (channels is not (1 or 2)) throw new InvalidDataException($"{channels} channels; there should be one or two");
        if (rate <= 0 || length <= 0) throw new InvalidDataException("there is no sound in it");
        if (length > rate * 3600L) throw new InvalidDataException("longer than an hour");
        (this.address, this.readFile, this.decoderOf) = (address, readFile, decoderOf);
        (Channels, Rate, Length) = (channels, rate, (int)length);
    }

    public int Channels { get; }

    /// <summary>Frames a second.</summary>
    public int Rate { get; }

    /// <summary>In frames.</summary>
    public int Length { get; }

    public static Recording Open(Func<byte[]> readFile, string address)
    {
        var file = readFile();
        if (file.AsSpan().StartsWith("OggS"u8)) return new Recording(address, readFile, OggFile.FormatOf(file), OggFile.DecoderOf);
        if (file.AsSpan().StartsWith("RIFF"u8)) return new Recording(address, readFile, WavFile.FormatOf(file), WavFile.DecoderOf);
        throw new InvalidDataException("neither an ogg nor a wav file");
    }

    /// <summary>The samples, of which perhaps only the first are decoded yet.</summary>
    public Samples Listen() => Length < FramesKept ? kept ??= StartDecoding() : new StreamedSamples(this);

    Samples StartDecoding()
    {
        var samples = new Samples(Length, Channels);
        samples.Decoding = workers.StartNew(() => samples.Fill(OpenDecoder()));
        return samples;
    }

    /// <summary>A decoder at the start of the file. It never throws: a damaged file is logged and ends early.</summary>
    public Decoder OpenDecoder()
    {
        Decoder? decoder = null;
        return values =>
        {
            try
            {
                return (decoder ??= decoderOf(readFile()))(values);
            }
            catch (Exception fault) when (fault is not OutOfMemoryException)
            {
                Log.Error($"{address} is damaged and goes silent: {fault.Message}");
                decoder = _ => 0;
                return 0;
            }
        };
    }
}
