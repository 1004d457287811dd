/*
 * Builds 16-bit PCM WAV bytes in memory from a sample function, which Clip then parses through
 * SoundClip.Read.
 */
using System.Text;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

/// <summary>Sounds made for a test, sample by sample.</summary>
static class Wav
{
    public static byte[] File(int frames, Func<int, float> sound, int channels = 1, int rate = Mixer.SampleRate)
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes, Encoding.ASCII);
        writer.Write("RIFF    WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)channels);
        writer.Write(rate);
        writer.Write(rate * channels * 2);
        writer.Write((short)(channels * 2));
        writer.Write((short)16);
        // The length of 3 leaves out the zero after "hi!", which pads the chunk to an even size as
        // RIFF requires.
        writer.Write("note\u0003\0\0\0hi!\0data"u8);    // a chunk of odd length that nobody needs
        writer.Write(frames * channels * 2);
        // The index counts interleaved samples, not frames: in stereo, frame 3 asks for 6 and 7.
        // Results must stay within -1 to 1 to fit a short.
        for (var i = 0; i < frames * channels; i++) writer.Write((short)(sound(i) * 32767));
        return bytes.ToArray();
    }

    public static SoundClip Clip(int frames, Func<int, float> sound, int channels = 1, int rate = Mixer.SampleRate) =>
        SoundClip.Read("test", File(frames, sound, channels, rate));
}
