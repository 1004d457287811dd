using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using Xunit.Abstractions;

namespace QuorrinWorld.Tests;

/// <summary>
/// The <see cref="RandomPlayer"/> visits a scene again and again, and leaves it in every way that there is. After each tick
/// the room must be in order; after each visit nothing is lost, and a room that was left at rest is found as it was.
/// </summary>
/// <remarks>QUORRIN_VISITS is the number of visits to each scene.</remarks>
public class RandomPlayTests(ITestOutputHelper output) : EverySceneTest
{
    const int TicksOfVisit = 15 * 60;

    /// <summary>Nobody can take a firework during its show.</summary>
    const int SecondsOfFireworks = 10;

    /// <summary>Only what is being eaten is held by nobody.</summary>
    const int TicksOfAMeal = 120;

    /// <summary>About so many ticks lie between two saves in mid-play, such as an unlocked character causes.</summary>
    const int TicksBetweenSaves = 600;

    const string Home = "ApartmentDown", Upstairs = "ApartmentUp";

    enum Ending { AtRest, DoorInMidAction, ClosingInMidAction, AtRestAndRestart, BackButtonInMidAction, PowerCutAfterSaveInMidAction }

    static readonly Ending[] Endings = Enum.GetValues<Ending>();
    static readonly int Visits = TestRun.Setting("QUORRIN_VISITS") ?? 2 * Endings.Length;

    readonly List<string> errors = [];
    readonly Dictionary<TazuIndex, int> ticksInTheAir = [];

    /// <summary>The loose things of the first day, and their names. A gift box is gone once it has been opened.</summary>
    readonly Dictionary<TazuIndex, string> inventory = [];

    /// <summary>The instance numbers of all units of the first day.</summary>
    readonly HashSet<int> firstDay = [];

    /// <summary>Null while nothing is thrown away.</summary>
    int? ticksBetweenResets;

    Random random = null!;
    RandomPlayer player = null!;
    string? checkedSave;

    static IEnumerable<ITazuUnit> Loose => Manager.CurScene!.SceneUnitDict.Values.Where(unit => unit.IsLoose());

    [Theory, MemberData(nameof(Scenes))]
    public void A_room_stands_whatever_children_do(string scene)
    {
        Begin(scene);
        for (var visit = 0; visit < Visits; visit++)
        {
            WithNotes(visit, () =>
            {
                Visit(scene, Endings[visit % Endings.Length]);
                AssertNone(Missing(Manager.AllUnitDict.Keys.Concat(Awaited())));
            });
        }
        AssertAllIsThereTomorrow(scene);

        output.WriteLine($"{scene}: {player}");
        if (inventory.Count == 0) return;
        // A player that no longer gets hold of anything would pass every check above
        Deed[] inEveryRoom = [Deed.PickUp, Deed.FetchFriend, Deed.LeaveWithThingInHand, Deed.CheckedSave];
        AssertNone(inEveryRoom.Where(deed => player.Deeds[deed] == 0).Select(deed => $"the player never came to: {deed}"));
    }

    [Theory, MemberData(nameof(Scenes))]
    public void Nothing_is_lost_when_friends_carry_things_to_the_apartment_and_back(string scene)
    {
        string[] scenes = [scene, scene == Home ? Upstairs : Home];
        Begin(scenes);
        TazuIndex? traveller = null;
        for (var visit = 0; visit < Visits / 2; visit++)
        {
            WithNotes(visit, () =>
            {
                EnterToStay(scenes[visit % 2]);
                Rest();
                if (traveller != null) BringIn(traveller.Value);
                Visit(scenes[visit % 2], random.GetItems(Endings, 1)[0]);
                traveller = SendOffFriendWithThing();
            });
        }
        output.WriteLine($"{scene}: {player}");
        AssertAllIsThereTomorrow(scenes);
    }

    /// <summary>Everything in sight may also be thrown away meanwhile, in any order.</summary>
    [Fact]
    public void Nothing_is_lost_when_two_friends_carry_things_between_three_places()
    {
        string[] scenes = [.. Scenes.Cast<object[]>().Select(row => (string)row[0])];
        TestRun.NewRandom(3).Shuffle(scenes);
        scenes = scenes[..3];
        Begin(scenes);
        List<TazuIndex> travellers = [];
        for (var visit = 0; visit < Visits; visit++)
        {
            WithNotes(visit, () =>
            {
                var scene = random.GetItems(scenes, 1)[0];
                EnterToStay(scene);
                Rest();
                foreach (var traveller in travellers) BringIn(traveller);
                ticksBetweenResets = 120;
                Visit(scene, random.GetItems(Endings, 1)[0]);
                ticksBetweenResets = null;
                travellers = [.. Enumerable.Range(0, 2).Select(_ => SendOffFriendWithThing()).OfType<TazuIndex>()];
            });
        }
        output.WriteLine($"{string.Join(", ", scenes)}: {player}");
        AssertAllIsThereTomorrow(scenes);
    }

    [Fact]
    public void Nothing_is_lost_when_the_apartment_lift_leaves_in_mid_action()
    {
        string[] floors = [Upstairs, Home];
        Begin(floors);
        for (var visit = 0; visit < Visits; visit++)
        {
            WithNotes(visit, () =>
            {
                PlayUntilTheLiftLeaves(withPassenger: visit % 3 != 2);
                World.Fingers.ReleaseAll();
                player.ForgetPlans();
                Do("wait 8");
                Assert.Equal(IdOf(floors[visit % 2]), Manager.CurScene?.TazuSceneCfg.id);
                Rest();
            });
        }
        AssertAllIsThereTomorrow(floors);
    }

    /// <summary>The player may set the lift going by chance. If it doesn't, the lift is sent off under its fingers.</summary>
    void PlayUntilTheLiftLeaves(bool withPassenger)
    {
        var floor = Manager.CurScene;
        for (var tick = 0; tick < TicksOfVisit && Manager.CurScene == floor; tick++)
        {
            player.Step();
            World.Tick();
            if (Manager.CurScene != floor) return;
            CheckOrder();
            if (tick == TicksOfVisit / 3) SendLiftOff(withPassenger);
        }
    }

    void SendLiftOff(bool withPassenger)
    {
        var friend = Units.Find(unit => unit.Has<TazuPlacerRole>() && !unit.IsInHand());
        if (!withPassenger || friend?.GetTargetBehaviourDecorator<TazuPlacerRole>() is not { } passenger)
        {
            Manager.TravelTo(IdOf(Manager.CurScene!.TazuSceneCfg.sceneName == Home ? Upstairs : Home));
            return;
        }
        player.Note($"{UnitState.NameOf(passenger)} takes the lift");
        var cabin = TazuHolderDecorator.AllHolders.OfType<PeopleChangeSceneHolder>().Single();
        Events.START_MOVE_DRAGGER.Send(passenger.UnitIndex);
        cabin.SetPlacerOnHolder(passenger, HoldId.Point, cabin.UnitView.TrsTazu.Position, ifOrder: true, ifImmediately: false);
    }

    /// <summary>Counts what stands in the rooms and on the strip after a restart.</summary>
    void AssertAllIsThereTomorrow(params string[] scenes)
    {
        Reopen();
        var found = new HashSet<TazuIndex>();
        foreach (var each in scenes)
        {
            EnterToStay(each);
            found.UnionWith(Manager.AllUnitDict.Keys);
        }
        AssertNone(Missing(found));
    }

    /// <summary>Takes stock of the scenes, and stays in the last one.</summary>
    void Begin(params string[] scenes)
    {
        random = TestRun.NewRandom(scenes.Sum(IdOf) + IdOf(scenes[0]));
        player = new RandomPlayer(random);
        Log.Sink = line =>
        {
            if (line.StartsWith("error")) errors.Add(line);
        };
        foreach (var scene in scenes)
        {
            EnterToStay(scene);
            foreach (var unit in Loose.Where(unit => !unit.Has<TazuRollbackGenGift>())) inventory[unit.UnitIndex] = UnitState.NameOf(unit);
            firstDay.UnionWith(Units.Select(unit => unit.UnitIndex.InsId));
        }
    }

    /// <summary>Adds to a failure what is needed to follow it up.</summary>
    void WithNotes(int visit, Action play)
    {
        try
        {
            play();
        }
        catch (Exception fault)
        {
            var when = $"visit {visit + 1} with QUORRIN_SEED={TestRun.Seed}";
            throw new InvalidOperationException($"{when}: {fault.Message}\n{player.Notes}", fault);
        }
    }

    /// <summary>Sends a friend onto the strip with a thing in its hand, because by chance alone few things would travel.</summary>
    /// <returns>The friend; null when the scene has none, or nothing for a hand.</returns>
    TazuIndex? SendOffFriendWithThing()
    {
        var things = Loose.Where(unit => FitsInHand(unit) && !unit.IsPackedAway() && !IsBehindDoor(unit)).ToArray();
        var friend = Units.Find(unit => unit.Has<TazuPlacerRole>());    // not a baby, who never goes to the strip
        if (friend == null || things is []) return null;
        var thing = random.GetItems(things, 1)[0];
        player.Note($"{UnitState.NameOf(friend)} takes {UnitState.NameOf(thing)} along");
        Events.START_MOVE_DRAGGER.Send(thing.UnitIndex);
        Events.SET_PLACER_ON_ROLE.Send(new RolePlaceData
        {
            roleInd = friend.UnitIndex,
            unitInd = thing.UnitIndex,
            handleType = EPlacerHandleType.LeftHand,
            ifDrop = true,
        });
        Events.RETURN_ROLE_BACK_TO_ROLE_PANEL.Send(friend.UnitIndex);
        return friend.UnitIndex;
    }

    /// <summary>Not the chair on which somebody sits.</summary>
    static bool FitsInHand(ITazuUnit unit) => unit.GetTargetBehaviourDecorator<TazuPlacerRoleRelated>() is { ifHandheld: true }
        && !TazuInteractUtils.WithContents(unit.UnitIndex.InsId).Exists(insId => Manager.UnitOf(insId)!.Has<TazuHolderRoleNew>());

    static bool IsBehindDoor(ITazuUnit unit) =>
        unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider is not { IsLive: true };

    /// <summary>Lets a friend fall into the middle of the picture, unless it is in the scene already.</summary>
    void BringIn(TazuIndex traveller)
    {
        if (Manager.AllUnitDict[traveller].UnitInScene == null)
        {
            var friend = TazuInteractManager.RolePanel!.AddRoleToScene(traveller.InsId, Manager.CurScene)!;
            friend.UnitView.TrsTazu.Position = Manager.TazuCam.Node.Position with { Z = Manager.CurScene!.TazuScene.Position.Z };
            Events.UNIT_PLACE_INVALID_TRY_TO_DROP.Send(traveller);
        }
        if (Loose.Any(unit => unit.Holder()?.UnitIndex == traveller)) player.Count(Deed.BringThingFromOtherScene);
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
            EnterToStay(scene);
            Rest();
        }
    }

    void PlayTick()
    {
        player.Step();
        World.Tick();
        if (random.Next(TicksBetweenSaves) == 0) SaveInMidAction();
        if (ticksBetweenResets is { } ticks && random.Next(ticks) == 0) ThrowAway();
        CheckOrder();
    }

    void ThrowAway()
    {
        var things = Loose.Where(unit => !unit.Has<TazuHolderRoleNew>() && !IsDeletedByReset(unit)).ToArray();
        if (things is []) return;
        var thing = random.GetItems(things, 1)[0];
        player.Note($"{UnitState.NameOf(thing)} is thrown away");
        Events.TRY_ROLLBACK_TARGET_UNIT.Send(thing.UnitIndex);
    }

    void SaveInMidAction()
    {
        player.Count(Deed.SaveInMidAction);
        Assert.True(TazuInteractUtils.Instance.SaveAll());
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
        player.Note($"the visit ends: {ending}");
        switch (ending)
        {
            case Ending.AtRest or Ending.DoorInMidAction:
                Manager.LeaveScene();
                break;
            case Ending.AtRestAndRestart or Ending.ClosingInMidAction:
                Reopen();
                break;
            case Ending.PowerCutAfterSaveInMidAction:
                SaveInMidAction();
                CheckSave();
                ReopenAfterPowerCut();
                break;
            case Ending.BackButtonInMidAction:
                // A fourth finger; the others stay down. What covers the room is put away first
                foreach (var window in (UIPanelID[])[UIPanelID.HalloweenHint, UIPanelID.GenPostcard])
                    GameCore.Modules.GuiModule.ClosePanel(window);
                if (Manager.CurScene is EditTazuScene { InEditMode: true })
                {
                    Do("down 3 btn_edit");
                    Do("up 3 btn_edit");
                    Do("wait 3");
                }
                Do("down 3 tl/btn_back");
                Do("up 3 tl/btn_back");
                Do("wait 10");
                Assert.Equal("town", Questions.Shown());
                break;
        }
        World.Fingers.ReleaseAll();
        CheckSave();
    }

    // What must be true

    void Rest()
    {
        if (Manager.CurScene is EditTazuScene room) room.InEditMode = false;    // friends are out of sight while a room is furnished
        for (var tick = 0; tick < SecondsToRest * 60 || (tick < SecondsOfFireworks * 60 && Loose.Any(IsInShow)); tick++)
        {
            World.Tick();
            CheckOrder();
        }
        AssertNone(Loose.Where(IsDoubled).Select(unit => $"{UnitState.NameOf(unit)} has been created a second time"));
        AssertNone(Loose.Where(unit => unit.IsInHand()).Select(unit => $"{UnitState.NameOf(unit)} is still in a hand"));
        AssertNone(Loose.Where(unit => unit.Holder() is TazuHolderDropperCatcherBase && !MayBeBehindCurtain(unit))
            .Select(FaultOnFloor).OfType<string>());
        // A hovering balloon's place is the end of its string, which may hang below the screen. A hat comes down with its friend
        AssertNone(Loose.Where(unit => !unit.IsPackedAway() && !Hovers(unit) && !IsInSomeView(unit) && !ClimbsGiftWall(unit))
            .Where(unit => unit.Holder() is not TazuHolderRoleNew)
            .Select(unit => $"{UnitState.Of(unit)} is outside of the room"));
    }

    /// <summary>Whether a firework goes off, or flies home afterwards.</summary>
    static bool IsInShow(ITazuUnit unit) => unit.GetTargetBehaviourDecorator<TapFired>() is { } firework
        && (!firework.CanBeDragged || Manager.UnitTweeners.ContainsKey(unit.UnitIndex));

    /// <summary>Whatever lies on a floor can be seen and taken.</summary>
    static string? FaultOnFloor(ITazuUnit unit)
    {
        var dragger = unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!;
        if (!dragger.CanBeDragged) return $"{UnitState.NameOf(unit)} is locked";
        if (!unit.UnitView.TrsTazu.ActiveInTree) return $"{UnitState.NameOf(unit)} is hidden";
        if (dragger.DragCollider is not { IsLive: true }) return $"{UnitState.NameOf(unit)} can't be touched";
        return unit.UnitView.TrsTazu.GetAllBelow<Renderer>().Exists(IsBlack) ? $"{UnitState.NameOf(unit)} is black" : null;

        static bool IsBlack(Renderer renderer) =>
            renderer.Overrides.Has(MaterialSettings.Tint) && renderer.Overrides.Color(MaterialSettings.Tint) == new Color(0, 0, 0);
    }

    IEnumerable<string> Missing(IEnumerable<TazuIndex> found) =>
        inventory.Keys.Except(found).Where(thing => !IsGoneForGood(thing)).Select(thing => $"{inventory[thing]} is lost");

    /// <summary>A holder of the first day counts it among its default contents, but it wasn't there then.</summary>
    bool IsDoubled(ITazuUnit unit) => !firstDay.Contains(unit.UnitIndex.InsId) && !unit.Has<TazuHolderRoleNew>()
        && TazuBehaviourDecoratorBase.DefRollbackData.Find(unit.UnitIndex.InsId) is { } place && firstDay.Contains(place.Parent);

    /// <summary>Checks the newest save set, if there is a new one.</summary>
    void CheckSave()
    {
        var sets = World.Saves;
        if (!sets.IsLoaded || sets.NewestFolder == checkedSave) return;
        checkedSave = sets.NewestFolder;
        Assert.Null(SaveSense.FindNonsense(new SaveFiles(sets.Files)));
        player.Count(Deed.CheckedSave);
    }

    /// <summary>Somewhere where the camera gets, at least with one half.</summary>
    static bool IsInSomeView(ITazuUnit unit)
    {
        var (place, range) = (unit.Place(), Manager.CameraAdaptRealRange);
        return ShownScene.ViewsOf(place).Select(x => Math.Clamp(x, range.X, range.Y))
            .Select(x => Box.Around(new Vector2(x, Manager.CurScene!.CamMoveFunction(x)), Manager.TazuCam.View.Size))
            .Any(view => view.Grown(0.5f).Contains(place));
    }

    /// <summary>What is piled on the topmost shelf rides out of the picture, and comes round again.</summary>
    static bool ClimbsGiftWall(ITazuUnit unit) => TazuHolderDecorator.AllHolders.OfType<TazuHolderGiftWall>()
        .Any(shelf => TazuInteractUtils.WithContents(shelf.UnitIndex.InsId).Contains(unit.UnitIndex.InsId));

    void CheckOrder()
    {
        AssertNone(errors);
        CheckSave();
        var holders = new Dictionary<TazuIndex, TazuHolderDecorator>();
        foreach (var holder in TazuHolderDecorator.AllHolders)
            foreach (var held in holder.ContainedUnits.Keys)
                if (!holders.TryAdd(held, holder)) Assert.Fail($"unit {held.InsId} is held twice: by {holders[held]} and {holder}");

        foreach (var unit in Manager.AllUnitDict.Values)
            if (Disagreement(unit) is { } fault) Assert.Fail($"{UnitState.NameOf(unit)} {fault}");

        foreach (var unit in Loose)
        {
            var ticks = ticksInTheAir[unit.UnitIndex] = IsInTheAir(unit) ? ticksInTheAir.GetValueOrDefault(unit.UnitIndex) + 1 : 0;
            if (ticks >= TicksOfAMeal) Assert.Fail($"{UnitState.NameOf(unit)} hangs in the air at {Pixels(unit.Place())}");
        }
    }

    /// <summary>The unit, its holder, the containment graph and the scene each record where it is; they must agree.</summary>
    static string? Disagreement(ITazuUnit unit)
    {
        var holder = unit.Holder();
        var isListed = Manager.CurScene!.SceneUnitDict.ContainsKey(unit.UnitIndex);
        if (isListed != (unit.UnitInScene != null)) return isListed ? "is listed by the scene, but has none" : "isn't listed by its scene";
        if (holder == null)
            return isListed || unit.Has<TazuHolderRoleNew>() || unit.IsPackedAway() ? null : "is neither in the scene nor with a character";
        if (holder.UnitInScene != unit.UnitInScene) return $"is held by {holder}, which is somewhere else";
        var inGraph = TazuBehaviourDecoratorBase.RollbackGraph.SourceOf(unit.UnitIndex.InsId);
        return inGraph == holder.UnitIndex.InsId ? null : $"is held by {holder}, but the graph says {inGraph}";
    }

    /// <summary>No holder and no finger has it, and it doesn't stand where its row puts it.</summary>
    static bool IsInTheAir(ITazuUnit unit)
    {
        if (unit.Holder() != null || unit.IsInHand() || Hovers(unit)) return false;
        if (TazuBehaviourDecoratorBase.RollbackGraph.SourceOf(unit.UnitIndex.InsId) != null) return false;
        return Extensions.String2Vec2(unit.TazuUnitCfg.unitPos) != unit.UnitView.TrsTazu.LocalPosition.AsVector2();
    }
}
