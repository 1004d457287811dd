using System.Buffers.Binary;
using NVorbis;

namespace QuorrinWorld.Engine;

/// <summary>Reads Ogg Vorbis files.</summary>
static class OggFile
{
    /// <summary>
    /// Reads the first and the last page by hand: that takes microseconds, where a decoder sets up tables of a megabyte
    /// before it tells the length.
    /// </summary>
    public static SoundFormat FormatOf(byte[] file)
    {
        var firstPacket = file.AsSpan().IndexOf("\u0001vorbis"u8);
        var lastPage = file.AsSpan().LastIndexOf("OggS"u8);
        if (firstPacket < 0 || firstPacket + 16 > file.Length || lastPage + 14 > file.Length)
            throw new InvalidDataException("an ogg file, but not vorbis");
        return new SoundFormat(
            Channels: file[firstPacket + 11],
            Rate: BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(firstPacket + 12)),
            Length: BinaryPrimitives.ReadInt64LittleEndian(file.AsSpan(lastPage + 6)));
    }

    public static void Decode(byte[] file, Samples samples)
    {
        using var reader = new VorbisReader(new MemoryStream(file), closeOnDispose: true);
        var buffer = new float[4096];
        var values = samples.Values;
        for (var at = 0; at < values.Length;)
        {
            // the last packet holds more than belongs to the sound
            var count = Math.Min(reader.ReadSamples(buffer, 0, buffer.Length), values.Length - at);
            if (count == 0) break;
            for (var i = 0; i < count; i++) values[at + i] = (short)Math.Clamp(buffer[i] * 32767, -32768, 32767);
            samples.Ready = at += count;
        }
    }
}
