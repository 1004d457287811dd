/*
 * Finds the chunks of a wav file in memory by name, and takes its format and samples from them.
 * FormatOf and DecoderOf both search through Chunk and share no state. Only FormatOf checks for 16
 * bits; DecoderOf takes that for granted.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace QuorrinWorld.Engine;

/// <summary>Reads wav files of 16 bits.</summary>
static class WavFile
{
    public static SoundFormat FormatOf(byte[] file)
    {
        var format = Chunk(file, "fmt "u8).Span;
        if (format.Length < 16) throw new InvalidDataException("a wav file without a format");
        var bits = BinaryPrimitives.ReadInt16LittleEndian(format[14..]);
        if (bits != 16) throw new InvalidDataException($"a wav file of {bits} bits; there should be 16");
        var channels = BinaryPrimitives.ReadInt16LittleEndian(format[2..]);
        var rate = BinaryPrimitives.ReadInt32LittleEndian(format[4..]);
        // 400 data bytes in stereo are 200 values, so 100 for each channel; Max avoids a division
        // by 0 channels.
        return new SoundFormat(channels, rate, Chunk(file, "data"u8).Length / sizeof(short) / Math.Max((int)channels, 1));
    }

    static ReadOnlyMemory<byte> Chunk(byte[] file, ReadOnlySpan<byte> name)
    {
        const int FirstChunk = 12, Head = 8;
        for (long at = FirstChunk; at + Head <= file.Length;)
        {
            var size = BinaryPrimitives.ReadUInt32LittleEndian(file.AsSpan((int)at + 4));
            var rest = file.AsMemory((int)at + Head);
            if (file.AsSpan((int)at, 4).SequenceEqual(name)) return rest[..(int)Math.Min(size, rest.Length)];
            // Chunks are padded to even lengths: from 12, a size of 5 leads to 26.
            at += Head + size + size % 2;
        }
        return default;
    }

    public static Decoder DecoderOf(byte[] file)
    {
        var rest = Chunk(file, "data"u8);
        return values =>
        {
            var count = Math.Min(values.Length, rest.Length / sizeof(short));
            MemoryMarshal.Cast<byte, short>(rest.Span)[..count].CopyTo(values);
            // The closure keeps the rest, so each call goes on where the last ended, and returns 0
            // at the end.
            rest = rest[(count * sizeof(short))..];
            return count;
        };
    }
}
