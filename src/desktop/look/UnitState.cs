using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Desktop;

/// <summary>What a child sees of a unit and expects to find again tomorrow. It is read from the scene, not from the save records.</summary>
/// <param name="Name">The name of its row and its instance number: cup#17.</param>
/// <param name="Holder">The name of the unit that holds it; a dash for none.</param>
/// <param name="Look">The parts that are shown, for a unit that saves a state: on.</param>
/// <param name="Place">In pixels of the scene. Null for a unit that is hidden, or in ever-moving hands, a rocking chair or a ride.</param>
sealed record UnitState(string Name, string Holder, string Look, Vector2? Place)
{
    /// <summary>Pixels. Places are saved as text, relative to holders that may be scaled.</summary>
    const float Tolerance = 1;

    static TazuInteractManager Game => TazuInteractManager.Instance;

    /// <summary>All units of the shown scene, oldest first. Take this when nothing moves any more.</summary>
    public static List<UnitState> OfScene() =>
        [.. Game.CurScene?.SceneUnitDict.Values.OrderBy(unit => unit.UnitIndex.InsId).Select(Of) ?? []];

    public static UnitState Of(ITazuUnit unit)
    {
        var view = unit.UnitView.TrsTazu;
        var holder = unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.PlacerHolder;
        // A part that is a unit itself, such as a bed's crop, has a new instance number before its name at every visit
        var parts = view.Children.Where(part => part.Active).Select(part => part.Name.Split(' ')[^1]);
        var look = SavesState(unit) ? string.Join(',', parts) : "";
        return new(NameOf(unit), holder == null ? "-" : NameOf(holder), look, PlaceOf(unit) * 100);
    }

    /// <summary>A rocking seat never rests, so its load is measured as if the seat stood straight.</summary>
    static Vector2? PlaceOf(ITazuUnit unit)
    {
        if (!unit.UnitView.TrsTazu.ActiveInTree || NeverRests(unit)) return null;
        var place = unit.UnitView.TrsTazu.Position.AsVector2();
        for (var held = unit; HolderOf(held) is { } holder; held = holder)
        {
            if (holder is TazuHolderRoleNew or TazuHolderLawnRockingChair or TazuHolderBalloonInHand || NeverRests(holder)) return null;
            if (holder is TazuHolderMagicPhoto) return null;    // the painted hand keeps moving
            if (holder is TazuHolderRobotSender) return null;    // the belly keeps moving, and is shut at the next visit
            if (holder is TazuHolderRainbowHorse) return null;    // it may stand now, and lies at the next visit
            if (holder is TazuHolderNAreaDropperWithDoor sideboard && sideboard.IsBehindShutDoor(held)) return null;
            if (holder is RotateHolder { UnitView.TrsTazu: var seat })
                place = TazuInteractUtils.GetPointRotByPointPos(place, seat.Position.AsVector2(), -seat.LocalAngle);
        }
        return place;
    }

    /// <summary>
    /// A ride may be running, a liana always swings, a cow or a deer walks, a mole ducks, shelves climb, a robot is out with a
    /// parcel, what a juggler holds is on its way, and a horn of plenty offers its food now here, now there.
    /// </summary>
    static bool NeverRests(ITazuUnit unit)
    {
        if (Game.UnitOf(unit.UnitIndex.InsId) is not { } whole) return false;
        return Has<AbsBtnAccepter>() || Has<ClickToPlayDragon_CB>() || Has<Big_Animal_CB>() || Has<Mouse_Animal_CB>()
            || Has<CommonNavAgent_CB>() || Has<SantaReindeerCart_CB>() || Has<SyncNodePosWithDBBone_CB>() || Has<JokerSyncPosRegister_CB>()
            || Has<TazuHolderGiftWall>() || Has<TazuHolderRobotWaiter>() || Has<TazuPlacerRobotCleaner>()
            || Has<Click_Create_Thing_CB>();

        bool Has<T>() where T : class => whole.GetTargetBehaviourDecorator<T>() != null;
    }

    public static string NameOf(ITazuUnit unit) => $"{unit.TazuUnitCfg.unitName}#{unit.UnitIndex.InsId}";

    /// <summary>One line for each unit that isn't the same in both lists.</summary>
    public static IEnumerable<string> Differences(List<UnitState> before, List<UnitState> after)
    {
        var (old, now) = (before.ToDictionary(unit => unit.Name), after.ToDictionary(unit => unit.Name));
        foreach (var name in old.Keys.Union(now.Keys))
        {
            var (was, @is) = (old.GetValueOrDefault(name), now.GetValueOrDefault(name));
            if (was?.IsSameAs(@is) != true) yield return $"{name} was {was?.Description ?? "not there"}, is {@is?.Description ?? "gone"}";
        }
    }

    bool IsSameAs(UnitState? other)
    {
        if (other == null || Holder != other.Holder || Look != other.Look) return false;
        return Place is { } here && other.Place is { } there ? Vector2.Distance(here, there) <= Tolerance : Place == other.Place;
    }

    string Description => FormattableString.Invariant($"on {Holder} showing [{Look}] at {Place?.X:0} {-Place?.Y:0}");

    /// <summary>Name, holder, look, x and y, with tabs between them.</summary>
    public override string ToString() => FormattableString.Invariant($"{Name}\t{Holder}\t{Look}\t{Place?.X:0.0}\t{-Place?.Y:0.0}");

    /// <summary>A radio has a kind of record, but never writes to it.</summary>
    static bool SavesState(ITazuUnit unit) =>
        unit.GetTargetBehaviourDecorator<ClickChangeActive_CB>() == null &&
        unit.TazuUnitCfg.behaviourID.Any(id => new BehaviourId(id).Kind == ETazuBehaviourType.Custom && RecordClasses.Of(id) != null);

    static TazuHolderDecorator? HolderOf(ITazuUnit unit) =>
        TazuBehaviourDecoratorBase.RollbackGraph.SourceOf(unit.UnitIndex.InsId) is { } holder
            ? Game.UnitOf(holder)?.GetTargetBehaviourDecorator<TazuHolderDecorator>()
            : null;
}
