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

    public static Decoder DecoderOf(byte[] file)
    {
        var reader = new VorbisReader(new MemoryStream(file));    // it holds nothing but memory
        var buffer = new float[4096];
        return values =>
        {
            var count = reader.ReadSamples(buffer, 0, Math.Min(buffer.Length, values.Length));
            for (var i = 0; i < count; i++) values[i] = (short)Math.Clamp(buffer[i] * 32767, -32768, 32767);
            return count;
        };
    }
}
