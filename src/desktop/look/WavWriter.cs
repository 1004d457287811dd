using QuorrinWorld.Engine;

namespace QuorrinWorld.Desktop;

/// <summary>Writes down what is heard, as a wav file.</summary>
sealed class WavWriter(string file) : IDisposable
{
    const short Channels = 2, BytesOfSample = 2;
    const int HeadAfterSize = 36;

    readonly List<float> heard = [];

    public void Add(ReadOnlySpan<float> stereo) => heard.AddRange(stereo);

    public void Dispose()
    {
        using var writer = new BinaryWriter(File.Create(file));
        var size = heard.Count * BytesOfSample;
        writer.Write("RIFF"u8);
        writer.Write(HeadAfterSize + size);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);    // plain samples
        writer.Write(Channels);
        writer.Write(Mixer.SampleRate);
        writer.Write(Mixer.SampleRate * Channels * BytesOfSample);
        writer.Write((short)(Channels * BytesOfSample));
        writer.Write((short)(BytesOfSample * 8));
        writer.Write("data"u8);
        writer.Write(size);
        foreach (var sample in heard) writer.Write((short)(sample * short.MaxValue));
    }
}
