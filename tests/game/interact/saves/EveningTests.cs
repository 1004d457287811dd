using QuorrinWorld.Data;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A child that plays every evening: each time it leaves something in every file of the save.</summary>
public class EveningTests : PlayTest
{
    const int Room = 1, Sign = 101, Cup = 102, ShowsNextLook = 7040001;
    const int Looks = 7, CupsAtFirst = 1;

    /// <summary>Set it to a few hundred after a change of the way in which a world is saved.</summary>
    static readonly int Kills = int.Parse(Environment.GetEnvironmentVariable("QUORRIN_KILLS") ?? "12");

    public EveningTests() : this(null) { }

    internal EveningTests(string? folder) : base(folder)
    {
        Toys.Unit(Sign, "sign", new(0, 3), [ShowsNextLook], [.. Enumerable.Range(0, Looks).Select(look => $"{look}")]);
        Toys.Add(new tazuCustomBehaviourItem { id = ShowsNextLook });
        Toys.Unit(Cup, "cup", new(3, 0), []);
        Toys.Scene(Room, Sign, Cup);
        Open();
    }

    /// <summary>Says each evening that is saved.</summary>
    internal void PlayOn()
    {
        while (true)
        {
            Enter(Room);
            Tap(Unit(Sign));
            var cup = TazuIndex.CreateNew(Cup);
            Game.UnitDirtyDict[cup.InsId] = new UnitDirtyData(cup);    // or the next start would forget the cup
            Game.TargetCamPosX = Evening % 9;
            Leave();
            Console.WriteLine(Evening);
        }
    }

    /// <summary>How many evenings there were, as the list of all units has it.</summary>
    static int Evening => TazuIndex.IndexDict.TryGetValue(Cup, out var cups) ? cups.Count - CupsAtFirst : 0;

    [Fact]
    public void However_suddenly_the_game_ends_the_next_evening_finds_one_whole_world()
    {
        var random = TestRun.NewRandom();
        for (var kill = 0; kill < Kills; kill++)
        {
            World.Dispose();    // releases the lock
            var told = Program.RunUntilKilled(random.Next(30), "evenings", Folder);
            Restart();
            Open();
            Assert.InRange(Evening, told, told + 1);
            Assert.Equal(Evening + 2, TazuIndex.TazuIndexGenerator);
            Assert.Equal(Evening % 9, Game.CamDirtyDict[Room]);
            Enter(Room);
            Assert.Equal($"{Evening % Looks}", Unit(Sign).UnitView.TrsTazu.Children.Single(look => look.Active).Name);
        }
    }
}
