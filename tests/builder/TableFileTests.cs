/*
 * Writes unit rows to the bytes of a table file and reads them back, first whole and then damaged.
 * A file of another row type, an empty one or one cut short at any length must give null.
 */
using QuorrinWorld.Data;

namespace QuorrinWorld.Tests;

public class TableFileTests
{
    static readonly tazuUnitItem cup = new()
    {
        id = 40101,
        unitName = "cup",
        behaviourID = [3004001, 5002001],
        unitPos = "-3.2;0.5",
        syncTriggers = ["", "äpfel"],
    };

    [Fact]
    public void Rows_come_back_as_they_were_written()
    {
        var rows = TableFile.Read<tazuUnitItem>(TableFile.Write(typeof(tazuUnitItem), [cup, new tazuUnitItem { id = -7 }]))!;

        Assert.Equal([40101, -7], rows.Select(row => row.id));
        Assert.Equivalent(cup, rows[0], strict: true);
    }

    [Fact]
    public void Damage_gives_no_rows_and_no_crash()
    {
        var whole = TableFile.Write(typeof(tazuUnitItem), [cup, cup, cup]);

        Assert.Null(TableFile.Read<tazuAudioItem>(whole));
        Assert.Null(TableFile.Read<tazuUnitItem>([]));
        for (var length = 0; length < whole.Length; length++) Assert.Null(TableFile.Read<tazuUnitItem>(whole[..length]));
        for (var at = 0; at < whole.Length; at++)
        {
            var damaged = whole.ToArray();
            damaged[at] ^= 0xFF;
            // Only an exception fails here, since a flipped byte may still leave readable rows.
            TableFile.Read<tazuUnitItem>(damaged);
        }
    }
}
