using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace QuorrinWorld.Engine;

/// <summary>
/// The list of a set: a line with checksum, length and name for each file, and a last line with the checksum of those lines.
/// </summary>
static class ChecksumList
{
    public const string FileName = "checksums.txt";

    const int Digits = 8;

    public static byte[] Write(IEnumerable<KeyValuePair<string, byte[]>> files)
    {
        var lines = Encoding.UTF8.GetBytes(string.Concat(files.Select(file => $"{Of(file.Value)} {file.Value.Length} {file.Key}\n")));
        return [.. lines, .. LastLine(lines)];
    }

    /// <summary>Null when the list itself is damaged.</summary>
    public static List<ListedFile>? Read(byte[] list)
    {
        if (list.Length < Digits + 1) return null;
        var lines = list.AsSpan(..^(Digits + 1));
        if (!list.AsSpan().EndsWith(LastLine(lines))) return null;

        var files = new List<ListedFile>();
        foreach (var line in Encoding.UTF8.GetString(lines).Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.Split(' ', 3) is not [var checksum, .. var length, var name] || !UserFiles.IsSafe(name)) return null;
            files.Add(new(name, length is [var known] ? int.Parse(known) : 0, checksum));    // earlier versions wrote no lengths
        }
        return files;
    }

    /// <summary>Whether a list has no last line yet.</summary>
    public static bool IsCut(ReadOnlySpan<byte> list) =>
        !list.EndsWith("\n"u8) || list.Length != Digits + 1 && !list[..^(Digits + 1)].EndsWith("\n"u8);

    /// <summary>The CRC-32C of some bytes, in hexadecimal.</summary>
    public static string Of(ReadOnlySpan<byte> bytes)
    {
        var crc = uint.MaxValue;
        for (; bytes.Length >= sizeof(ulong); bytes = bytes[sizeof(ulong)..])
            crc = BitOperations.Crc32C(crc, BinaryPrimitives.ReadUInt64LittleEndian(bytes));
        foreach (var rest in bytes) crc = BitOperations.Crc32C(crc, rest);
        return $"{~crc:x8}";
    }

    static byte[] LastLine(ReadOnlySpan<byte> lines) => Encoding.UTF8.GetBytes(Of(lines) + "\n");
}

/// <summary>What a list says of a file.</summary>
readonly record struct ListedFile(string Name, int Length, string Checksum)
{
    /// <summary>Whether the end is missing. Some programs give a copy its full length first, and fill in the bytes then.</summary>
    public bool IsCut(ReadOnlySpan<byte> bytes) => bytes.Length < Length || bytes.EndsWith("\0"u8) && ChecksumList.Of(bytes) != Checksum;
}
