using System.Globalization;

namespace QuorrinWorld.Interact;

/// <summary>
/// Who a unit is, from the moment it is built until the child's world is wiped: the same number tomorrow as today.
/// Two are equal when their <see cref="InsId"/> is; the default value means no unit.
/// </summary>
public record struct TazuIndex
{
    /// <summary>Higher numbers only come from damaged files.</summary>
    const int BeyondAllPlay = 1_000_000_000;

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

    /// <summary>The number handed out last.</summary>
    public static int TazuIndexGenerator { get; private set; }

    /// <summary>Every identity ever created, by the row of its unit, oldest first.</summary>
    public static OrderedDictionary<int, List<TazuIndex>> IndexDict { get; } = [];

    /// <summary>The root units of each scene that was ever entered, in the order of the scene's row.</summary>
    public static OrderedDictionary<int, List<int>> SceneIndDict { get; } = [];

    /// <summary>The one way to a new registered identity.</summary>
    public static TazuIndex CreateNew(int unitid)
    {
        var index = new TazuIndex(unitid);
        Register(index);
        return index;
    }

    public static bool TryFindIndByInsId(int insid, out TazuIndex index) => byInsId.TryGetValue(insid, out index);

    /// <summary>The oldest one of a unit's row.</summary>
    public static bool TryFindIndByUnitId(int uid, out TazuIndex index)
    {
        index = IndexDict.TryGetValue(uid, out var all) && all.Count > 0 ? all[0] : default;
        return index.InsId != 0;
    }

    public static bool TryFindRoleIndex(int roleUid, out TazuIndex index) => TryFindIndByUnitId(roleUid, out index);

    /// <summary>Who a unit of a row is: one of those that are known, which then counts as found, or somebody new.</summary>
    internal static TazuIndex Recognise(int unitid, List<TazuIndex> known)
    {
        var at = known.FindIndex(index => index.Uid == unitid);
        if (at < 0) return CreateNew(unitid);
        var index = known[at];
        known.RemoveAt(at);
        return index;
    }

    /// <summary>The identities that belong to some numbers, as far as there are any.</summary>
    internal static List<TazuIndex> Known(IEnumerable<int> insIds) => [.. insIds.Where(byInsId.ContainsKey).Select(insId => byInsId[insId])];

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

    /// <summary>
    /// Puts back what a file remembers. Where that is only a number, it is never handed out again. False when the number
    /// belongs to a unit of another row.
    /// </summary>
    internal static bool Register(TazuIndex index)
    {
        RaiseGenerator(index.InsId);
        if (index.Uid == 0) return true;
        if (!byInsId.TryAdd(index.InsId, index)) return byInsId[index.InsId].Uid == index.Uid;
        if (!IndexDict.TryGetValue(index.Uid, out var same)) IndexDict.Add(index.Uid, same = []);
        same.Add(index);
        return true;
    }

    /// <summary>A number that was seen anywhere is never handed out again.</summary>
    internal static void RaiseGenerator(params IEnumerable<int> insIds)
    {
        foreach (var insId in insIds)
            if (insId <= BeyondAllPlay) TazuIndexGenerator = Math.Max(TazuIndexGenerator, insId);
    }

    public readonly bool Equals(TazuIndex other) => InsId == other.InsId;

    public override readonly int GetHashCode() => InsId;

    public override readonly string ToString() => InsId.ToString(CultureInfo.InvariantCulture);

    /// <summary>Reads the number of a unit's row and takes a new identity for it.</summary>
    public static explicit operator TazuIndex(string uid) => new(int.Parse(uid, CultureInfo.InvariantCulture));
}
