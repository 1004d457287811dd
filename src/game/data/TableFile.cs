/*
 * Turns the rows of one table into bytes and back, driven by the public properties of the row
 * class. A file starts with the mark, the class name and the property names, followed by the row
 * count and the values, row by row. Read compares that header with the current class before it
 * reads any row, so a file written for other properties is refused and has to be written again.
 * WriteValue and ReaderInto must agree on the form of each type.
 */
using System.Reflection;

namespace QuorrinWorld.Data;

/// <summary>
/// Reads and writes the binary file of one table. The format holds only numbers, texts and lists of them, so a file can't make the game
/// create any other object.
/// </summary>
public static class TableFile
{
    /// <summary>
    /// BinaryWriter puts the low byte first, so the file begins with the bytes 51 57 54 31, which
    /// read as the text.
    /// </summary>
    const int Mark = 0x31545751;    // "QWT1"

    /// <summary>A table is named after the class of its rows: "tazuUnit" has rows of the class tazuUnitItem.</summary>
    public static string NameOf(Type rowType) => rowType.Name[..^"Item".Length];

    public static string AddressOf(Type rowType) => $"{GameConfig.BINDATA_FOLDER_NAME}/{NameOf(rowType)}";

    /// <summary>All rows must be of the class <paramref name="rowType"/>.</summary>
    public static byte[] Write(Type rowType, IReadOnlyCollection<ITableRow> rows)
    {
        var fields = rowType.GetProperties();
        using var bytes = new MemoryStream();
        using (var writer = new BinaryWriter(bytes))
        {
            writer.Write(Mark);
            writer.Write(rowType.Name);
            writer.Write7BitEncodedInt(fields.Length);
            foreach (var field in fields) writer.Write(field.Name);
            writer.Write7BitEncodedInt(rows.Count);
            // Values come from the getters, so an empty rewardIconPath is written as the
            // mainIconPath it falls back to.
            foreach (var row in rows)
                foreach (var field in fields) WriteValue(writer, field.GetValue(row));
        }
        return bytes.ToArray();
    }

    static void WriteValue(BinaryWriter writer, object? value)
    {
        switch (value)
        {
            case int number:
                writer.Write(number);
                break;
            case string text:
                writer.Write(text);
                break;
            case Array list:
                writer.Write7BitEncodedInt(list.Length);
                foreach (var item in list) WriteValue(writer, item);
                break;
            default:
                throw new NotSupportedException($"a row can't hold {value?.GetType().Name ?? "null"}");
        }
    }

    /// <summary>The rows in their written order; null when the file is damaged, out of date or that of another table.</summary>
    public static TRow[]? Read<TRow>(byte[] bytes) where TRow : class, ITableRow, new()
    {
        try
        {
            using var reader = new BinaryReader(new MemoryStream(bytes));
            var fields = typeof(TRow).GetProperties();
            if (reader.ReadInt32() != Mark || reader.ReadString() != typeof(TRow).Name) return null;
            if (reader.Read7BitEncodedInt() != fields.Length) return null;
            foreach (var field in fields)
                if (reader.ReadString() != field.Name) return null;

            var count = reader.Read7BitEncodedInt();
            // Checked before the array is created: a 100-byte file that claims a million rows is
            // refused without allocating them.
            if (count < 0 || count > bytes.Length) return null;
            // Built once per table, so the reflection isn't repeated for each row.
            var setters = Array.ConvertAll(fields, ReaderInto<TRow>);
            var rows = new TRow[count];
            for (var i = 0; i < count; i++)
            {
                rows[i] = new TRow();
                foreach (var readInto in setters) readInto(reader, rows[i]);
            }
            return rows;
        }
        catch (Exception fault) when (fault is IOException or FormatException or ArgumentException or OverflowException)
        {
            // A file that ends too early lands here as well, since EndOfStreamException is an
            // IOException.
            return null;
        }
    }

    static Action<BinaryReader, TRow> ReaderInto<TRow>(PropertyInfo field)
    {
        if (field.PropertyType == typeof(int)) return Into<int>(reader => reader.ReadInt32());
        if (field.PropertyType == typeof(string)) return Into(reader => reader.ReadString());
        if (field.PropertyType == typeof(int[])) return Into(reader => ReadList(reader, 4, item => item.ReadInt32()));
        // What is left is taken to be string[]. A property of type long would make CreateDelegate
        // throw, and Read would return null, so a new type needs a case here and in WriteValue.
        return Into(reader => ReadList(reader, 1, item => item.ReadString()));

        Action<BinaryReader, TRow> Into<T>(Func<BinaryReader, T> read)
        {
            var set = field.SetMethod!.CreateDelegate<Action<TRow, T>>();
            return (reader, row) => set(row, read(reader));
        }
    }

    static T[] ReadList<T>(BinaryReader reader, int smallestItem, Func<BinaryReader, T> readItem)
    {
        var count = reader.Read7BitEncodedInt();
        if (count == 0) return [];
        // An int takes 4 bytes and a text at least 1 for its length. With 10 bytes left, 2 ints
        // pass and 3 throw, which Read turns into null.
        if (count < 0 || count > (reader.BaseStream.Length - reader.BaseStream.Position) / smallestItem)
            throw new FormatException("a list is longer than its file");
        var items = new T[count];
        for (var i = 0; i < count; i++) items[i] = readItem(reader);
        return items;
    }
}
