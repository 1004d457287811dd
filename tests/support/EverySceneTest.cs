using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>
/// A check that every scene of the real game must pass. <see cref="Scenes"/> makes a case for each row of the scene table,
/// named after the scene, so a new place is checked without a word in the tests.
/// </summary>
[Trait("Category", "Rooms")]
public abstract class EverySceneTest : WholeGameTest
{
    /// <summary>After so many seconds whatever fell has landed, and whatever was eaten is back in its place.</summary>
    protected const int SecondsToRest = 5;

    static readonly List<tazuSceneItem> Rows = ReadSceneTable();

    readonly HashSet<int> wereReset = [];

    /// <summary>The instance numbers of presents and the like that were thrown away. No default place awaits them.</summary>
    readonly HashSet<int> goneForGood = [];

    /// <summary>
    /// The instance numbers of things that a second finger has tapped in bed: it had come down on the thing while the first carried it
    /// there. A castle then tumbles where it lies, and its top is on the pillow again at the next visit.
    /// </summary>
    readonly HashSet<int> tappedInBed = [];

    World? listenedTo;

    public static TheoryData<string> Scenes => [.. Rows.Select(row => row.sceneName)];

    /// <summary>Each scene twice: with its doors shut, and with all of them open.</summary>
    public static IEnumerable<object[]> ScenesAndDoors =>
        Rows.SelectMany(row => new object[][] { [row.sceneName, false], [row.sceneName, true] });

    private protected Finder Finder => new(World);

    /// <summary>The units of the scene that is shown.</summary>
    protected static List<ITazuUnit> Units => [.. Manager.CurScene!.SceneUnitDict.Values];

    static List<tazuSceneItem> ReadSceneTable()
    {
        var folder = Directory.CreateTempSubdirectory("quorrin-");
        try
        {
            using var world = new World(folder.FullName);
            world.Assets.Open(BuiltContent.Folder);
            var tables = new DataManager();
            tables.LoadAll();
            return [.. tables.p_tazuScene!.Dict.Values.Where(row => row.id != TazuInteractManager.Map)];
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    protected static int IdOf(string scene) => Rows.Single(row => row.sceneName == scene).id;

    protected void Enter(string scene)
    {
        Do($"scene {IdOf(scene)}");
        if (listenedTo == World) return;
        listenedTo = World;
        new Listeners(this).On(Events.UNIT_ROLLBACK_FINISH, unit =>
        {
            wereReset.Add(unit.InsId);
            if (!HasHome(unit.InsId)) goneForGood.Add(unit.InsId);
        });
        Manager.ClickEvent += gesture =>
        {
            if (gesture is not { RaycastRes: [var hit, ..], PickedUp: [] }) return;
            if (Manager.UnitOf(hit.key.InsId)?.Holder() is TazuHolderBed) tappedInBed.Add(hit.key.InsId);
        };
    }

    static bool HasHome(int unit) =>
        TazuBehaviourDecoratorBase.DefRollbackData.Find(unit) != null || TazuIndex.SceneIndDict.Values.Any(roots => roots.Contains(unit));

    protected bool IsGoneForGood(TazuIndex unit) => goneForGood.Contains(unit.InsId);

    /// <summary>Enters a scene, and puts its lift, sewing machine or postcard desk out of service: the test ends the visit.</summary>
    protected void EnterToStay(string scene)
    {
        Enter(scene);
        var waysOut = Units.Where(unit => unit.Has<DianTi_Click_CB>() || unit.Has<PeopleChangeSceneHolder>()
            || unit.Has<ClickEnterCreateRole_CB>() || unit.Has<PostcardMakerWindow_CB>());
        foreach (var shape in waysOut.SelectMany(unit => unit.AllColliders)) shape.Enabled = false;
    }

    /// <summary>Takes the state of the room, leaves it in some way, comes back, and compares.</summary>
    protected void AssertFoundAsLeft(Action leaveAndComeBack)
    {
        var unsettled = Awaited().Select(unit => unit.InsId).Concat(Crowded()).ToHashSet();
        unsettled.UnionWith(Units.Where(MayBeBehindCurtain).Select(unit => unit.UnitIndex.InsId));
        unsettled.UnionWith(Units.Where(IsSweptUp).Select(unit => unit.UnitIndex.InsId));
        unsettled.UnionWith(Units.Where(IsRaisedBook).Select(unit => unit.UnitIndex.InsId));
        unsettled.UnionWith(Units.Where(WalksHome).Select(unit => unit.UnitIndex.InsId));
        var hovering = Units.Where(unit => Hovers(unit) || IsBeingDelivered(unit)).Select(unit => unit.UnitIndex.InsId).ToHashSet();
        // A reset drops a unit's records: a book comes out of the bin as it went in, and is shut at the next visit
        var reset = wereReset.ToHashSet();
        wereReset.Clear();
        var tapped = tappedInBed.ToHashSet();
        tappedInBed.Clear();

        var left = Look();
        leaveAndComeBack();
        // What was there on the first day and has been deleted, such as the puppy's mud, is back at the next visit
        var back = Units.Where(unit => IsDeletedByReset(unit) && !left.Exists(was => was.Name == UnitState.NameOf(unit)));
        unsettled.UnionWith(back.Select(unit => unit.UnitIndex.InsId).Intersect(reset).SelectMany(TazuInteractUtils.WithContents));
        AssertNone(UnitState.Differences(left, Look()));

        List<UnitState> Look() => Units.FindAll(unit => !unsettled.Contains(unit.UnitIndex.InsId) && !IsCrop(unit)).ConvertAll(StateOf);

        UnitState StateOf(ITazuUnit unit)
        {
            var state = UnitState.Of(unit);
            if (hovering.Contains(unit.UnitIndex.InsId)) state = state with { Holder = "", Place = null };
            if (tapped.Contains(unit.UnitIndex.InsId)) state = state with { Place = null };
            return reset.Contains(unit.UnitIndex.InsId) ? state with { Look = "" } : state;
        }
    }

    /// <summary>Rubbish, dishes and slices: the frog eats them for good.</summary>
    protected static bool IsDeletedByReset(ITazuUnit unit) => unit.Has<TazuRollbackDirectDispose>() || unit.Has<TazuRollbackDispose>();

    /// <summary>Scraps on the floor of the post office, which a robot eats sooner or later.</summary>
    static bool IsSweptUp(ITazuUnit unit) =>
        unit.Holder() is TazuHolderExpressRubbishFloor && unit.Has<TazuRollbackDirectDispose>();

    /// <summary>A deer that was put down in the village. At the next visit it goes back to its meadow, sooner or later.</summary>
    static bool WalksHome(ITazuUnit unit) => unit.Has<SantaDeerAgent_CB>() && unit.Holder() is not TazuHolderSantaDeerGarden;

    /// <summary>A book of the Halloween puzzle that waits for another one. At the next visit all stand on their board.</summary>
    static bool IsRaisedBook(ITazuUnit unit) => AbsBookGame.target?.UnitIndex == unit.UnitIndex;

    /// <summary>A bed makes the figure of its crop anew at each visit. It is compared as a part of the bed's look.</summary>
    static bool IsCrop(ITazuUnit unit) => AbsGrowPlant.AllPlantLiquid.Exists(bed => bed.UnitView.TrsTazu == unit.UnitView.TrsTazu.Parent);

    /// <summary>A balloon that was let go in a scene without a sky. It is saved on the floor below.</summary>
    protected static bool Hovers(ITazuUnit unit) =>
        unit.Has<TazuPlacer_Balloon>() && unit.Holder() == null && !Units.Exists(other => other.Has<BalloonSky>());

    /// <summary>The robot with the tray lets go of its load ten seconds after the last finger has left, and that may be just now.</summary>
    static bool IsBeingDelivered(ITazuUnit unit) =>
        Manager.UnitTweeners.ContainsKey(unit.UnitIndex) && Units.Exists(other => other.Has<TazuHolderRobotWaiter>());

    /// <summary>
    /// The contents of holders for one that have recorded two: a reset does that while the holder waits on the strip. One of the
    /// two falls to the floor when the holder is next built in a scene.
    /// </summary>
    static IEnumerable<int> Crowded() => Manager.AllUnitDict.Values
        .Where(unit => unit.Has<TazuHolderReplacedOnce>() && unit.DirtyData.Contents.Count() > 1)
        .SelectMany(holder => TazuInteractUtils.WithContents(holder.UnitIndex.InsId).Skip(1));

    /// <summary>The pets' curtain hides props while it is shut; one that a friend brings along, from the next visit on.</summary>
    protected static bool MayBeBehindCurtain(ITazuUnit unit) => PethouseCurtain_CB.RelatedUnitIds.Contains(unit.TazuUnitCfg.id)
        && Units.Exists(other => other.GetTargetBehaviourDecorator<PethouseCurtain_CB>() is { ifOpen: false });

    /// <summary>
    /// Units that are gone for now, and come back when their holder is built again: a doughnut that was eaten while its plate
    /// waited on the strip, and whatever belongs onto that in turn.
    /// </summary>
    protected static List<TazuIndex> Awaited()
    {
        var found = Manager.AllUnitDict.Keys.ToList();
        for (var i = 0; i < found.Count; i++)
            found.AddRange([.. Manager.UnitDirtyDict.GetValueOrDefault(found[i].InsId)?.Contents.Except(found) ?? []]);
        return found[Manager.AllUnitDict.Count..];
    }

    /// <summary>Strews the toys of the passes about the shown room, as if the child had been given them all.</summary>
    protected List<ITazuUnit> BringPresents()
    {
        var rows = DataManager.Instance.p_commonReward!.Dict.Values.Select(reward => reward.relatedIntVal).Where(toy => toy != 0).ToList();
        var (left, right) = ShownScene.CameraRange;
        var toys = rows.ConvertAll(row => TazuInteractUtils.Instance.GenerateSceneUnit(row, Manager.CurScene)!);
        foreach (var (i, toy) in toys.Index())
        {
            TazuInteractUtils.Instance.AddDirtyData(toy);    // the strawberry in the basket
            toy.UnitView.TrsTazu.Position = new(left + (right - left) * i / toys.Count, i % 2 - 4, 0);
            Events.UNIT_PLACE_INVALID_TRY_TO_DROP.Send(toy.UnitIndex);
        }
        Do($"wait {SecondsToRest}");
        return toys;
    }

    /// <summary>As a finger does that has carried a thing somewhere.</summary>
    protected static void LetGo(ITazuUnit thing, Vector2 place)
    {
        Events.START_MOVE_DRAGGER.Send(thing.UnitIndex);
        thing.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!.IsHandedOut = false;    // or a present would step aside
        thing.UnitView.TrsTazu.Position = new(place, thing.UnitView.TrsTazu.Position.Z);
        Events.DRAGGER_MOVE_END.Send(new(thing.UnitIndex, thing.GetDragEndValidatePos()));
        Manager.ClearUnitTween(thing.UnitIndex, ifFinish: true);
    }

    /// <summary>Opens or shuts every door, lid and drawer. A book or a basket that can be carried stays as it is.</summary>
    protected void SetDoors(bool areOpen)
    {
        foreach (var unit in Units.Where(unit => !unit.Has<TazuDraggerDecorator>()))
            unit.GetTargetBehaviourDecorator<DoorStateTrigger_CB>()?.SwitchState = areOpen ? ESwitchState.On : ESwitchState.Off;
        foreach (var sideboard in TazuHolderDecorator.AllHolders.OfType<TazuHolderNAreaDropperWithDoor>())
            foreach (var door in sideboard.DoorNodesDict.Values) door.DoorState = areOpen;
        var wanted = areOpen ? ESwitchState.On : ESwitchState.Off;
        foreach (var belly in TazuHolderDecorator.AllHolders.OfType<TazuHolderRobotSender>()) belly.SwitchState = wanted;
        foreach (var unit in Units)
            if (unit.GetTargetBehaviourDecorator<CommonDoorCtrl_CB>() is { } shutter && shutter.SwitchState != wanted) TapShutter(unit);
            else if (unit.GetTargetBehaviourDecorator<PethouseCurtain_CB>() is { } curtain && curtain.ifOpen != areOpen) TapShutter(unit);
        Do("wait 1");
    }

    /// <summary>A rolling door or the curtain of a stage moves only at a tap.</summary>
    void TapShutter(ITazuUnit shutter)
    {
        ShownScene.LookAt(shutter.Place().X);
        var spot = Finder.Spot(shutter) ?? throw new InvalidOperationException($"{UnitState.NameOf(shutter)} can't be tapped");
        new Finger(World).Press(spot).LetGo();
    }

    /// <summary>Fails with all the lines, so that one run tells everything that there is to mend.</summary>
    protected static void AssertNone(IEnumerable<string> faults)
    {
        var lines = faults.ToList();
        if (lines.Count > 0) Assert.Fail(string.Join('\n', lines));
    }

    /// <summary>A point of the scene in the pixels of the rows.</summary>
    protected static string Pixels(Vector2 place) => FormattableString.Invariant($"{place.X * 100:0},{-place.Y * 100:0}");
}
