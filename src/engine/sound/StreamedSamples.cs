namespace QuorrinWorld.Engine;

/// <summary>
/// A long sound for one voice, decoded a few seconds ahead into a ring buffer: a whole tune would take 20 MB. At the end of
/// the file decoding starts over, so that a loop has no gap.
/// </summary>
sealed class StreamedSamples : Samples
{
    const int RingFrames = 1 << 17;    // three seconds

    readonly Recording recording;
    Decoder? decoder;

    // All count frames since the voice began, through any number of loops
    long decoded, played, loopStart;
    int isDecoding;

    public StreamedSamples(Recording recording) : base(RingFrames, recording.Channels)
    {
        this.recording = recording;
        StartDecoding();
    }

    /// <remarks>Positions must not go backwards, except where the sound loops.</remarks>
    public override bool TryRead(double position, bool isLoop, out float left, out float right)
    {
        (left, right) = (0, 0);
        var inFile = (int)position;
        if (loopStart + inFile < played) loopStart += recording.Length;
        var frame = loopStart + inFile;
        var next = isLoop || inFile + 1 < recording.Length ? frame + 1 : frame;
        Volatile.Write(ref played, frame);

        var ready = Volatile.Read(ref decoded);
        if (ready - frame < RingFrames / 2) StartDecoding();
        if (next >= ready) return false;
        (left, right) = Between((int)(frame % RingFrames), (int)(next % RingFrames), (float)(position - inFile));
        return true;
    }

    void StartDecoding()
    {
        if (Interlocked.Exchange(ref isDecoding, 1) == 0) Decoding = Task.Run(FillRing);
    }

    void FillRing()
    {
        var channels = recording.Channels;
        while (decoded + Block <= Volatile.Read(ref played) + RingFrames)
        {
            var (inFile, inRing) = ((int)(decoded % recording.Length), (int)(decoded % RingFrames));
            if (inFile == 0) decoder = recording.OpenDecoder();
            var frames = Math.Min(Block / channels, Math.Min(recording.Length - inFile, RingFrames - inRing));
            var values = Values.AsSpan(inRing * channels, frames * channels);
            while (!values.IsEmpty && decoder!(values) is var count and > 0) values = values[count..];
            values.Clear();    // what a damaged file lacks is silence
            Volatile.Write(ref decoded, decoded + frames);
        }
        Volatile.Write(ref isDecoding, 0);
    }
}
