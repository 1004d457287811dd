/*
 * Keeps the data chunk of a 16-bit wav file and copies its samples out on demand. Open checks the
 * format and finds both chunks, the constructor derives the length, and Decode reads the data.
 * That data is a view into the file's array, so later changes to the array would change the sound.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace QuorrinWorld.Engine;

sealed class WavRecording : Recording
{
    readonly ReadOnlyMemory<byte> data;

    WavRecording(ReadOnlyMemory<byte> data, string address, int channels, int rate)
        : base(address, channels, rate, data.Length / 2 / Math.Max(channels, 1)) => this.data = data;

    public static new WavRecording Open(byte[] file, string address)
    {
        var format = Chunk(file, "fmt "u8).Span;
        if (format.Length < 16) throw new InvalidDataException("a wav file without a format");
        var bits = BinaryPrimitives.ReadInt16LittleEndian(format[14..]);
        if (bits != 16) throw new InvalidDataException($"a wav file of {bits} bits; there should be 16");
        return new WavRecording(Chunk(file, "data"u8), address,
            channels: BinaryPrimitives.ReadInt16LittleEndian(format[2..]),
            rate: BinaryPrimitives.ReadInt32LittleEndian(format[4..]));
    }

    static ReadOnlyMemory<byte> Chunk(byte[] file, ReadOnlySpan<byte> name)
    {
        const int FirstChunk = 12, Head = 8;
        for (long at = FirstChunk; at + Head <= file.Length;)
        {
            var size = BinaryPrimitives.ReadUInt32LittleEndian(file.AsSpan((int)at + 4));
            var rest = file.AsMemory((int)at + Head);
            // A size that reaches beyond the end of the file is cut to the bytes that are there.
            if (file.AsSpan((int)at, 4).SequenceEqual(name)) return rest[..(int)Math.Min(size, rest.Length)];
            at += Head + size + size % 2;
        }
        return default;
    }

    /// <summary>
    /// Begins at the first sample on every call; asking for more values than the data holds throws.
    /// </summary>
    protected override void Decode(Samples samples) =>
        MemoryMarshal.Cast<byte, short>(data.Span)[..samples.Values.Length].CopyTo(samples.Values);
}
