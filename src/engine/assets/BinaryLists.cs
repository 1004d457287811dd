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
}
