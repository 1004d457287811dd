using System.Globalization;

namespace QuorrinWorld.Interact;

/// <summary>
/// A unit's identity, which stays the same across saves until the world is wiped.
/// Two are equal when their <see cref="InsId"/> is; the default value means no unit.
/// </summary>
public record struct TazuIndex
{
    static readonly Dictionary<int, TazuIndex> byInsId = [];

    /// <summary>Takes the next number without registering it; see <see cref="CreateNew"/>.</summary>
    public TazuIndex(int unitid) => (InsId, Uid) = (++TazuIndexGenerator, unitid);

    /// <summary>Unique in the whole save; 0 means no unit.</summary>
    public int InsId { get; init; }

    /// <summary>Row of the unit.</summary>
    public int Uid { get; init; }

    /// <summary>Number of the unit's root unit, 0 when it has none.</summary>
    public int RootInd { get; set; }

    public int SameId { get; init; }

    /// <summary>The last instance number that was handed out.</summary>
    public static int TazuIndexGenerator { get; private set; }

    /// <summary>Every identity ever created, by the row of its unit, oldest first.</summary>
    public static OrderedDictionary<int, List<TazuIndex>> IndexDict { get; } = [];

    /// <summary>The root units of each scene that was ever entered, in the order of the scene's row.</summary>
    public static OrderedDictionary<int, List<int>> SceneIndDict { get; } = [];

    /// <summary>Creates and registers an identity. No other operation registers a new one.</summary>
    public static TazuIndex CreateNew(int unitid)
    {
        var index = new TazuIndex(unitid);
        Register(index);
        return index;
    }

    /// <summary>Unregisters the identity of a deleted unit that no record names, so that saves don't grow by it.</summary>
    internal static void Forget(TazuIndex index)
    {
        if (byInsId.Remove(index.InsId)) IndexDict[index.Uid].Remove(index);
    }

    public static bool TryFindIndByInsId(int insid, out TazuIndex index) => byInsId.TryGetValue(insid, out index);

    /// <summary>Finds the oldest identity of a unit row.</summary>
    public static bool TryFindIndByUnitId(int uid, out TazuIndex index)
    {
        index = IndexDict.TryGetValue(uid, out var all) && all.Count > 0 ? all[0] : default;
        return index.InsId != 0;
    }

    public static bool TryFindRoleIndex(int roleUid, out TazuIndex index) => TryFindIndByUnitId(roleUid, out index);

    public void SetRootIndex(int id) => RootInd = id;

    /// <summary>Puts the numbers of this unit and of its roots at the front of a list, outermost first.</summary>
    public readonly void GetSuperRootIndexes(List<int> list)
    {
        list.Insert(0, InsId);
        if (RootInd != 0 && TryFindIndByInsId(RootInd, out var root)) root.GetSuperRootIndexes(list);
    }

    public static void ResetAll()
    {
        TazuIndexGenerator = 0;
        byInsId.Clear();
        IndexDict.Clear();
        SceneIndDict.Clear();
    }

    /// <summary>Replaces the registry by that of a save.</summary>
    internal static void Restore(OrderedDictionary<int, List<TazuIndex>> identities, OrderedDictionary<int, List<int>> roots, int counter)
    {
        ResetAll();
        TazuIndexGenerator = counter;
        foreach (var index in identities.Values.SelectMany(ofOneRow => ofOneRow)) Register(index);
        foreach (var (scene, insIds) in roots) SceneIndDict.Add(scene, insIds);
    }

    static void Register(TazuIndex index)
    {
        byInsId.Add(index.InsId, index);
        if (!IndexDict.TryGetValue(index.Uid, out var ofOneRow)) IndexDict.Add(index.Uid, ofOneRow = []);
        ofOneRow.Add(index);
    }

    public readonly bool Equals(TazuIndex other) => InsId == other.InsId;

    public override readonly int GetHashCode() => InsId;

    public override readonly string ToString() => InsId.ToString(CultureInfo.InvariantCulture);

    /// <summary>Reads the number of a unit's row and takes a new identity for it.</summary>
    public static explicit operator TazuIndex(string uid) => new(int.Parse(uid, CultureInfo.InvariantCulture));
}
