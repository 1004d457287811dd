/*
 * Saves a good game once, then damages one of its files per round and opens the game from the
 * result. Each round writes the whole set again with a single damaged file, so damage doesn't add
 * up. In every round the room must still open and close; for the records file, each line that
 * survived must also be read back unchanged.
 */
using System.Text;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests.Interact;

/// <summary>A disk that loses, mixes up and makes up what was written on it.</summary>
public class DamageTests : RoomTest
{
    /// <summary>Set it to a few thousand after a change of what is saved, or of how it is read.</summary>
    static readonly int Damages = int.Parse(Environment.GetEnvironmentVariable("DAMAGES") ?? "60");

    const string Records = "scene/scene.dat";

    static readonly string[] Saves = [Records, "Index.dat", "Rollback.dat", "CamDirty.dat", "role.dat"];

    /// <summary>
    /// The fixed seed repeats the same damages on each run, so a failing round can be reproduced.
    /// </summary>
    readonly Random chance = new(4);

    [Fact]
    public void A_damaged_save_costs_only_what_is_damaged()
    {
        Enter(Room);
        Leave();
        var whole = Saves.Where(World.Files.Exists).ToDictionary(name => name, name => World.Files.Read(name));
        Log.RethrowFaults = false;
        Log.Sink = _ => { };
        for (var number = 0; number < Damages; number++)
        {
            var name = whole.Keys.ElementAt(number % whole.Count);
            var damaged = Damage(whole[name]!);
            World.Files.Save(new Dictionary<string, byte[]?>(whole) { [name] = damaged });
            Restart();
            Open();
            // Compared before Enter and Leave, which may change the records in memory.
            if (name == Records) ExpectAllWholeRecords(whole[name]!, damaged);
            Enter(Room);
            Leave();
        }
    }

    static void ExpectAllWholeRecords(byte[] whole, byte[] damaged)
    {
        // A line reads unit/behaviour:record, so "12/3:{...}" is looked up under 12, then 3. Only
        // the first colon splits, as the record may hold more.
        foreach (var line in Lines(whole).Intersect(Lines(damaged)))
        {
            var (unit, behaviour) = (line[..line.IndexOf('/')], line[(line.IndexOf('/') + 1)..line.IndexOf(':')]);
            var record = Game.UnitDirtyDict[int.Parse(unit)][int.Parse(behaviour)];
            Assert.Equal(line[(line.IndexOf(':') + 1)..], SaveJson.Write(record));
        }
    }

    static string[] Lines(byte[] file) => Encoding.UTF8.GetString(file).Split('\n', StringSplitOptions.RemoveEmptyEntries);

    byte[] Damage(byte[] file)
    {
        // The length is 1 to 39, and the end is clamped: in 100 bytes, from 90 with length 30
        // stops at 100. Case 4 then repeats the last 10 bytes, giving 110, while case 2 puts all
        // 30 made bytes in their place, giving 120.
        var (from, length) = (chance.Next(file.Length), chance.Next(1, 40));
        var to = Math.Min(file.Length, from + length);
        var made = new byte[length];
        chance.NextBytes(made);
        return chance.Next(6) switch
        {
            0 => file[..from],
            1 => [.. file[..from], .. file[to..]],
            2 => [.. file[..from], .. made, .. file[to..]],
            3 => [.. file[..from], .. new byte[to - from], .. file[to..]],
            4 => [.. file[..to], .. file[from..]],
            _ => [.. file[..from], (byte)('0' + chance.Next(10)), .. file[(from + 1)..]],
        };
    }
}
