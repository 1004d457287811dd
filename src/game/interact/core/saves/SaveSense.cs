using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>
/// Checks that a set of save files describes a world that can exist. A set is checked before it is loaded and before it
/// is written, so no other code has to expect nonsense in a save.
/// </summary>
public sealed class SaveSense
{
    const string ProfileFile = PlayerSaveDataHandlerImpl.PLAYER_DATA_SAVPATH;

    readonly SaveFiles files;

    /// <summary>The row of each identity, by instance number.</summary>
    readonly Dictionary<int, int> rows = [];

    /// <summary>The instance numbers that the records of each unit that holds something name as its contents.</summary>
    readonly Dictionary<int, List<int>> contents = [];

    /// <summary>The units that are built without a holder: the roots of the scenes, and the characters.</summary>
    readonly HashSet<int> starts = [];

    /// <summary>The rows of the units that the save or the role table calls characters.</summary>
    readonly HashSet<int> characterRows = [.. RealRoles.Select(role => role.tazuUnitId)];

    SaveSense(SaveFiles files) => this.files = files;

    /// <summary>The first thing in a set that makes no sense, for the log; null when the set is sound.</summary>
    public static string? FindNonsense(SaveFiles files)
    {
        try
        {
            new SaveSense(files).Check();
            return null;
        }
        catch (InvalidDataException nonsense)
        {
            return nonsense.Message;
        }
    }

    /// <summary>Reading an entry finds null lists, numbers that aren't finite and unknown classes; see <see cref="SaveJson"/>.</summary>
    void Check()
    {
        if (files.BytesOf(ProfileFile) is { } profile) CheckProfile(profile);
        files.Peek(SaveFiles.Cameras);
        files.Peek(SaveFiles.Activities);
        files.Peek(SaveFiles.Gifts);
        if (files.KeepsUnits) return;    // they were checked when they were loaded or saved; checking again would stall the game

        files.Peek(SaveFiles.TouchedPoses);
        files.Peek(SaveFiles.DefaultPlaces);
        files.Peek(SaveFiles.CreatedRoles);
        CheckCompleteness();
        CheckEdition();
        ReadIdentities();
        ReadCharacters();
        ReadRecords();
        CheckForRings();
        CheckForDoubles();
    }

    static void CheckProfile(byte[] file)
    {
        if (PlayerSaveDataHandlerImpl.Parse(file, ProfileFile)?.LoadData() == null) throw Nonsense($"{ProfileFile} holds no profile");
    }

    /// <summary>These entries are always saved together.</summary>
    void CheckCompleteness()
    {
        bool[] present =
        [
            files.Has(SaveFiles.Identities), files.Has(SaveFiles.SceneRoots), files.Has(SaveFiles.IdentityCounter),
            files.Has(SaveFiles.DefaultPlaces), files.Has(SaveFiles.Records), files.Has(SaveFiles.CreatedRoles),
            files.ForReading(SaveFiles.RoleSavePath).Text(nameof(ERoleType.INIT_ANIMAL_ROLE)) != null,
        ];
        if (present.Distinct().Count() > 1) throw Nonsense("identities, default places, records or characters are missing");
    }

    void CheckEdition()
    {
        if (files.Has(SaveFiles.Identities) && files.Peek(SaveFiles.Edition) < SaveFiles.CurrentEdition)
            throw Nonsense("it was saved by an earlier edition of the game, whose unit numbers meant other things");
    }

    void ReadIdentities()
    {
        var counter = files.Peek(SaveFiles.IdentityCounter);
        foreach (var (row, identities) in files.Peek(SaveFiles.Identities) ?? [])
        {
            foreach (var identity in identities)
            {
                if (identity.InsId <= 0 || identity.InsId > counter) throw Nonsense($"identity {identity} was never handed out");
                if (identity.Uid != row || !rows.TryAdd(identity.InsId, row)) throw Nonsense($"identity {identity} is of two rows");
            }
        }
        foreach (var roots in (files.Peek(SaveFiles.SceneRoots) ?? []).Values) roots.ForEach(AddStart);
    }

    void ReadCharacters()
    {
        foreach (var type in Enum.GetValues<ERoleType>())
        {
            if (files.ForReading(SaveFiles.RoleSavePath).Text(type.ToString()) is not { } text) continue;
            var characters = CharactersIn(type, text);
            characters.ForEach(AddStart);
            characterRows.UnionWith(characters.Select(insId => rows[insId]));
            if (type == ERoleType.INIT_ANIMAL_ROLE && characters.Count == 0 && HasAnimals) throw Nonsense("the list of animals is empty");
            if (type == ERoleType.INIT_CREATED_ROLE && characters.Count == 0 && HasPeople) throw Nonsense("the list of people is empty");
        }
    }

    static List<int> CharactersIn(ERoleType type, string text) => type switch
    {
        ERoleType.INIT_ANIMAL_ROLE => SaveJson.Read<List<int>>(text, SaveFiles.RoleSavePath) ?? [],
        ERoleType.INIT_CREATED_ROLE or ERoleType.CUSTOM_CRAETED_ROLE =>
            SaveJson.Read<List<KValue<int, int>>>(text, SaveFiles.RoleSavePath)?.ConvertAll(human => human.value) ?? [],
        _ => SaveJson.Read<UnlockedRoleData.SceneAvailableData>(text, SaveFiles.RoleSavePath)?.AllInsId
            ?? throw Nonsense($"{type} is null"),
    };

    bool HasAnimals => RealRoles.Any(role =>
        role.id >= GameConfig.InitAnimalsRange.key && role.id <= GameConfig.InitAnimalsRange.value && rows.ContainsValue(role.tazuUnitId));

    bool HasPeople => RealRoles.Any(role => role.roleType == (int)ERoleType.INIT_CREATED_ROLE && rows.ContainsValue(role.tazuUnitId));

    static IEnumerable<tazuRoleItem> RealRoles => DataManager.Instance.p_tazuRole?.Dict.Values.Where(role => role.isRealRole == 1) ?? [];

    void AddStart(int insId)
    {
        if (!rows.ContainsKey(insId)) throw Nonsense($"the root or character {insId} has no identity");
        if (!starts.Add(insId)) throw Nonsense($"the root or character {insId} is listed twice");
    }

    void ReadRecords()
    {
        foreach (var (insId, unit) in files.Peek(SaveFiles.Records) ?? [])
        {
            if (unit.InsId != insId) throw Nonsense($"the records of unit {unit.InsId} stand under {insId}");
            foreach (var (behaviourId, record) in unit.DirtyDatas)
            {
                if (record.GetType() != RecordClasses.Of(behaviourId))
                    throw Nonsense($"record {behaviourId} of unit {insId} is of another class");

                // Paired holders in two scenes share their contents, and never build them.
                if (record is AbsTazuDirty holder and not PeopleChangeSceneDirty) AddContents(insId, holder);
            }
        }
    }

    void AddContents(int holder, AbsTazuDirty record)
    {
        foreach (var held in record.Contents)
        {
            var isKnown = rows.TryGetValue(held.InsId, out var row) && (held.Uid == 0 || held.Uid == row);
            if (!isKnown) throw Nonsense($"unit {holder} holds {held}, which has no identity of row {held.Uid}");
            if (!contents.TryGetValue(holder, out var known)) contents.Add(holder, known = []);
            known.Add(held.InsId);
        }
    }

    /// <summary>Finds holders that hold each other: removes all that nothing holds, until none is left or only cycles are.</summary>
    void CheckForRings()
    {
        var holderCounts = contents.Values.SelectMany(held => held).Where(contents.ContainsKey).CountBy(insId => insId).ToDictionary();
        var free = new Queue<int>(contents.Keys.Where(insId => !holderCounts.ContainsKey(insId)));
        while (free.TryDequeue(out var holder))
        {
            foreach (var held in contents[holder].Where(contents.ContainsKey))
                if (--holderCounts[held] == 0) free.Enqueue(held);
        }
        foreach (var (insId, count) in holderCounts)
            if (count > 0) throw Nonsense($"unit {insId} is in a ring of holders");
    }

    /// <summary>Counts only units that will be built: the records of deleted units stay in the save, and mean nothing.</summary>
    void CheckForDoubles()
    {
        var holders = new Dictionary<int, int>();
        var open = new Queue<int>(starts);
        while (open.TryDequeue(out var holder))
        {
            foreach (var held in ContentsOf(holder))
            {
                if (characterRows.Contains(rows[held])) continue;    // a character may stand in several scenes
                if (!holders.TryAdd(held, holder)) throw Nonsense($"unit {held} is in two holders, {holders[held]} and {holder}");
                if (!starts.Contains(held)) open.Enqueue(held);
            }
        }
    }

    List<int> ContentsOf(int holder) => contents.GetValueOrDefault(holder) ?? [];

    static InvalidDataException Nonsense(string what) => new(what);
}
