using System.Runtime.InteropServices;

namespace QuorrinWorld.Engine;

/// <summary>Lists in binary files, read so that a damaged length can't ask for more memory than the file could fill.</summary>
public static class BinaryLists
{
    public static int ReadCount(this BinaryReader reader)
    {
        var count = reader.Read7BitEncodedInt();
        if (count < 0 || count > reader.BaseStream.Length - reader.BaseStream.Position)
            throw new FormatException("a list is longer than its file");
        return count;
    }

    public static List<T> ReadList<T>(this BinaryReader reader, Func<BinaryReader, T> readItem)
    {
        var count = reader.ReadCount();
        var list = new List<T>(count);
        for (var i = 0; i < count; i++) list.Add(readItem(reader));
        return list;
    }

    public static void WriteList<T>(this BinaryWriter writer, IReadOnlyCollection<T> items, Action<BinaryWriter, T> writeItem)
    {
        writer.Write7BitEncodedInt(items.Count);
        foreach (var item in items) writeItem(writer, item);
    }

    /// <summary>Reads plain structs that <see cref="WriteBlock"/> has written.</summary>
    public static T[] ReadBlock<T>(this BinaryReader reader) where T : unmanaged =>
        MemoryMarshal.Cast<byte, T>(reader.ReadBytes(reader.ReadCount())).ToArray();

    /// <summary>Writes plain structs in one piece, as they lie in memory.</summary>
    public static void WriteBlock<T>(this BinaryWriter writer, ReadOnlySpan<T> items) where T : unmanaged
    {
        var bytes = MemoryMarshal.AsBytes(items);
        writer.Write7BitEncodedInt(bytes.Length);
        writer.Write(bytes);
    }
}
