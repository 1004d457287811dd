namespace QuorrinWorld.Engine;

/// <summary>Decodes the next values of a sound file and returns how many it wrote: 0 at the end of the file.</summary>
delegate int Decoder(Span<short> values);

/// <summary>A whole decoded sound. A worker thread fills it from front to back while the front may already be playing.</summary>
class Samples(int length, int channels)
{
    /// <summary>How many values are decoded in one step.</summary>
    protected const int Block = 4096;

    const float Whole = 1 / 32768f;

    volatile int ready;

    public static readonly Samples None = new(0, 1);

    /// <summary>
    /// Left and right side by side, when there are two channels. Up to a megabyte is made when the worker first asks, so that no frame
    /// has to wait for it.
    /// </summary>
    public short[] Values => field ??= new short[length * channels];

    /// <summary>The worker's task, for tests that must not run ahead of it.</summary>
    public Task Decoding { get; set; } = Task.CompletedTask;

    /// <summary>Decodes everything. What a file lacks at its end stays silent.</summary>
    public void Fill(Decoder decoder)
    {
        while (ready < Values.Length && decoder(Values.AsSpan(ready, Math.Min(Block, Values.Length - ready))) is var count and > 0)
            ready += count;
        ready = Values.Length;
    }

    /// <summary>Interpolates the sound at a position between two frames. False when the worker hasn't got there yet.</summary>
    public virtual bool TryRead(double position, bool isLoop, out float left, out float right)
    {
        (left, right) = (0, 0);
        if (length == 0) return true;
        var frame = (int)position;
        var next = frame + 1 < length ? frame + 1 : isLoop ? 0 : frame;
        if (Math.Max(frame, next) * channels + channels > ready) return false;
        (left, right) = Between(frame, next, (float)(position - frame));
        return true;
    }

    protected (float Left, float Right) Between(int frame, int next, float part)
    {
        var left = Blend(frame * channels, next * channels);
        return (left, channels == 1 ? left : Blend(frame * channels + 1, next * channels + 1));

        float Blend(int from, int to) => (Values[from] + (Values[to] - Values[from]) * part) * Whole;
    }
}
