namespace QuorrinWorld.Engine;

/// <summary>Decoded sound. A worker fills it from front to back while the front may already be heard.</summary>
sealed class Samples(int length, int channels)
{
    const float Whole = 1 / 32768f;

    volatile int ready;

    public static readonly Samples None = new(0, 1);

    /// <summary>Left and right side by side, when there are two channels.</summary>
    public short[] Values { get; } = new short[length * channels];

    /// <summary>So many of the values are there. They are written before this grows.</summary>
    public int Ready
    {
        get => ready;
        set => ready = value;
    }

    /// <summary>For tests that want to hear all of it.</summary>
    public Task Decoding { get; set; } = Task.CompletedTask;

    /// <summary>What sounds between two frames. False when the worker isn't there yet.</summary>
    public bool TryRead(double position, bool isLoop, out float left, out float right)
    {
        (left, right) = (0, 0);
        if (length == 0) return true;
        var frame = (int)position;
        var next = frame + 1 < length ? frame + 1 : isLoop ? 0 : frame;
        if (Math.Max(frame, next) * channels + channels > ready) return false;

        var part = (float)(position - frame);
        left = Between(frame * channels, next * channels, part);
        right = channels == 1 ? left : Between(frame * channels + 1, next * channels + 1, part);
        return true;
    }

    float Between(int from, int to, float part) => (Values[from] + (Values[to] - Values[from]) * part) * Whole;
}
