using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using Xunit.Abstractions;

namespace QuorrinWorld.Tests.Rooms;

/// <summary>
/// The <see cref="RandomPlayer"/> visits a scene again and again, and leaves it in every way that there is. After each tick
/// the room must be in order; after each visit nothing is lost, and a room that was left at rest is found as it was.
/// </summary>
/// <remarks>QUORRIN_VISITS is the number of visits to each scene.</remarks>
public class RandomPlayTests(ITestOutputHelper output) : EverySceneTest
{
    const int TicksOfVisit = 15 * 60;

    /// <summary>Only what is being eaten is held by nobody.</summary>
    const int TicksOfAMeal = 120;

    enum Ending { AtRest, AtRestAndRestart, DoorInMidAction, BackButtonInMidAction, ClosingInMidAction }

    static readonly Ending[] Endings = Enum.GetValues<Ending>();
    static readonly int Visits = TestRun.Setting("QUORRIN_VISITS") ?? 2 * Endings.Length;

    readonly List<string> errors = [];
    readonly Dictionary<TazuIndex, int> ticksInTheAir = [];

    /// <summary>The loose things of the first day, and their names.</summary>
    Dictionary<TazuIndex, string> inventory = [];
    string? checkedSave;
    Random random = null!;
    RandomPlayer player = null!;

    static IEnumerable<ITazuUnit> Loose => Manager.CurScene!.SceneUnitDict.Values.Where(unit => unit.IsLoose());

    [Theory, MemberData(nameof(Scenes))]
    public void A_room_stands_whatever_children_do(string scene)
    {
        random = TestRun.NewRandom(IdOf(scene));
        player = new RandomPlayer(random);
        Log.Sink = line =>
        {
            if (line.StartsWith("error")) errors.Add(line);
        };
        Enter(scene);
        inventory = Loose.ToDictionary(unit => unit.UnitIndex, UnitState.NameOf);

        for (var visit = 0; visit < Visits; visit++)
        {
            var ending = Endings[visit % Endings.Length];
            try
            {
                Visit(scene, ending);
            }
            catch (Exception fault)
            {
                var when = $"with QUORRIN_SEED={TestRun.Seed}, in visit {visit + 1} ({ending})";
                throw new InvalidOperationException($"{when}: {fault.Message}\n{player.Notes}", fault);
            }
        }

        output.WriteLine($"{scene}: {string.Join(", ", player.Deeds.Select(deed => $"{deed.Key} {deed.Value}"))}");
        if (inventory.Count == 0) return;
        // A player that no longer gets hold of anything would pass every check above
        Deed[] inEveryRoom = [Deed.PickUp, Deed.FetchFriend, Deed.GiveToCharacter];
        AssertNone(inEveryRoom.Where(deed => player.Deeds[deed] == 0).Select(deed => $"the player never came to: {deed}"));
    }

    void Visit(string scene, Ending ending)
    {
        ShownScene.LookAt(float.Lerp(ShownScene.CameraRange.Left, ShownScene.CameraRange.Right, random.NextSingle()));
        for (var tick = 0; tick < TicksOfVisit; tick++) PlayTick();

        if (ending is Ending.AtRest or Ending.AtRestAndRestart)
        {
            World.Fingers.ReleaseAll();
            Rest();
            AssertFoundAsLeft(LeaveAndComeBack);
            return;
        }
        PlayUntilInMidAction();
        LeaveAndComeBack();

        void LeaveAndComeBack()
        {
            Leave(ending);
            player.ForgetPlans();
            Enter(scene);
            Rest();
        }
    }

    void PlayTick()
    {
        player.Step();
        World.Tick();
        if (Manager.CurScene != null) CheckOrder();
    }

    void PlayUntilInMidAction()
    {
        for (var tick = 0; tick < TicksOfVisit && !(Loose.Any(IsInFlight) && Loose.Any(unit => unit.IsInHand())); tick++) PlayTick();
    }

    static bool IsInFlight(ITazuUnit unit) => !unit.IsInHand() && (Manager.UnitTweeners.ContainsKey(unit.UnitIndex) || unit.IsBeingEaten());

    void Leave(Ending ending)
    {
        if (Loose.Any(unit => unit.IsInHand())) player.Count(Deed.LeaveWithThingInHand);
        if (Loose.Any(IsInFlight)) player.Count(Deed.LeaveWithThingInFlight);
        switch (ending)
        {
            case Ending.AtRest or Ending.DoorInMidAction:
                Manager.LeaveScene();
                break;
            case Ending.AtRestAndRestart or Ending.ClosingInMidAction:
                Reopen();
                break;
            case Ending.BackButtonInMidAction:
                // A fourth finger; the others stay down
                Do("down 3 tl/btn_back");
                Do("up 3 tl/btn_back");
                Do("wait 10");
                Assert.Equal("town", Questions.Shown());
                break;
        }
        World.Fingers.ReleaseAll();
    }

    // What must be true

    void Rest()
    {
        for (var tick = 0; tick < SecondsToRest * 60; tick++)
        {
            World.Tick();
            CheckOrder();
        }
        var somewhere = Manager.UnitDirtyDict.Values.SelectMany(unit => unit.Contents).Concat(Manager.AllUnitDict.Keys).ToHashSet();
        AssertNone(inventory.Where(thing => !somewhere.Contains(thing.Key)).Select(thing => $"{thing.Value} is lost"));
        AssertNone(Loose.Where(unit => unit.IsInHand()).Select(unit => $"{UnitState.NameOf(unit)} is still in a hand"));
        AssertNone(Loose.Where(unit => !IsInSomeView(unit)).Select(unit => $"{UnitState.Of(unit)} is outside of the room"));
    }

    /// <summary>Somewhere where the camera gets, at least with one half.</summary>
    static bool IsInSomeView(ITazuUnit unit)
    {
        var (place, range) = (unit.Place(), Manager.CameraAdaptRealRange);
        return ShownScene.ViewsOf(place).Select(x => Math.Clamp(x, range.X, range.Y))
            .Select(x => Box.Around(new Vector2(x, Manager.CurScene!.CamMoveFunction(x)), Manager.TazuCam.View.Size))
            .Any(view => view.Grown(0.5f).Contains(place));
    }

    void CheckOrder()
    {
        Assert.Empty(errors);
        if (World.Saves.NewestFolder != checkedSave) Assert.Null(SaveSense.FindNonsense(new SaveFiles(World.Saves.Files)));
        checkedSave = World.Saves.NewestFolder;

        var holders = new Dictionary<TazuIndex, TazuHolderDecorator>();
        foreach (var holder in TazuHolderDecorator.AllHolders)
            foreach (var held in holder.ContainedUnits.Keys)
                if (!holders.TryAdd(held, holder)) Assert.Fail($"unit {held.InsId} is held twice: by {holders[held]} and {holder}");

        foreach (var unit in Loose)
        {
            if (unit.Holder() is { } holder && holder.UnitInScene != Manager.CurScene)
                Assert.Fail($"{UnitState.NameOf(unit)} is held by {holder}, which isn't here");
            var ticks = ticksInTheAir[unit.UnitIndex] = IsInTheAir(unit) ? ticksInTheAir.GetValueOrDefault(unit.UnitIndex) + 1 : 0;
            if (ticks >= TicksOfAMeal) Assert.Fail($"{UnitState.NameOf(unit)} hangs in the air at {Pixels(unit.Place())}");
        }
    }

    /// <summary>No holder and no finger has it, and it doesn't stand where its row puts it.</summary>
    static bool IsInTheAir(ITazuUnit unit)
    {
        if (unit.Holder() != null || unit.IsInHand()) return false;
        if (TazuBehaviourDecoratorBase.RollbackGraph.SourceOf(unit.UnitIndex.InsId) != null) return false;
        return Extensions.String2Vec2(unit.TazuUnitCfg.unitPos) != unit.UnitView.TrsTazu.LocalPosition.AsVector2();
    }
}
