using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Where a value is saved: as one JSON text, under a key of a key-value file.</summary>
public readonly record struct SaveEntry<T>(string File, string Key);

/// <summary>The layout of the save, and typed access to the entries of one set of its files.</summary>
/// <param name="set">The files by name. They are not changed: what is set here is collected in <see cref="Changes"/>.</param>
public sealed class SaveFiles(IReadOnlyDictionary<string, byte[]> set)
{
    public const string SceneDataPath = "scene/", SceneRecordsPath = SceneDataPath + "scene.dat";
    public const string IndexDataPath = "Index.dat", RollbackPath = "Rollback.dat", CamDataPath = "CamDirty.dat", RoleSavePath = "role.dat";
    public const string TazuActivityPath = "TazuActivity.dat", TazuGiftPath = "TazuGift.dat";

    public const string INDEX_DICT_TAG = "indexdict", SCENE_ROOT_INDEX_TAG = "scenerootind", GENERATOR_TAG = "indexgenerator";
    public const string INIT_TRANSFORM_LIST_TAG = "initwithtransform_tag", ROLE_CREATEDATA_SAVE_TAG = "RoleCreateDataSaveTag";
    public const string TAZU_ACTIVITY_TAG = "TazuActivity", COMMON_GIFT_TAG = "CommonGift";

    /// <summary>The operation by which a group of characters names its key in <see cref="RoleSavePath"/>.</summary>
    public const string SAVE_TAG_METHOD_NAME = nameof(IRoleData<>.GetSaveTag);

    /// <summary>The one entry that is a number and no text, in <see cref="RoleSavePath"/>.</summary>
    public const string ROLE_ID_SAVE_TAG = "RoleIndSaveTag";

    /// <summary>
    /// Counts how often unit numbers were given new meanings. A world of an earlier edition would be built of the wrong things,
    /// so the game refuses it. Raising this locks every child out of its world: never reuse a number instead.
    /// </summary>
    public const int CurrentEdition = 1;

    public static readonly SaveEntry<int> Edition = new(IndexDataPath, "edition");
    public static readonly SaveEntry<OrderedDictionary<int, List<TazuIndex>>> Identities = new(IndexDataPath, INDEX_DICT_TAG);
    public static readonly SaveEntry<OrderedDictionary<int, List<int>>> SceneRoots = new(IndexDataPath, SCENE_ROOT_INDEX_TAG);
    public static readonly SaveEntry<int> IdentityCounter = new(IndexDataPath, GENERATOR_TAG);
    public static readonly SaveEntry<List<int>> TouchedPoses = new(IndexDataPath, INIT_TRANSFORM_LIST_TAG);
    public static readonly SaveEntry<UnitRollbackData> DefaultPlaces = new(RollbackPath, "");
    public static readonly SaveEntry<OrderedDictionary<int, UnitDirtyData>> Records = new(SceneRecordsPath, "");
    public static readonly SaveEntry<OrderedDictionary<int, float>> Cameras = new(CamDataPath, "");
    public static readonly SaveEntry<TazuActivityProfile> Activities = new(TazuActivityPath, TAZU_ACTIVITY_TAG);
    public static readonly SaveEntry<CommonGiftProfile> Gifts = new(TazuGiftPath, COMMON_GIFT_TAG);

    public static readonly SaveEntry<OrderedDictionary<int, TazuRolesManager.RoleGenData>> CreatedRoles =
        new(RoleSavePath, ROLE_CREATEDATA_SAVE_TAG);

    readonly Dictionary<string, KeyValueFile> opened = [];
    readonly HashSet<string> changed = [];
    readonly Dictionary<string, byte[]> others = [];

    /// <summary>The objects that were set here, by file and key. They save the check of a set from reading their texts again.</summary>
    readonly Dictionary<(string File, string Key), object> written = [];

    /// <summary>The sets of this world. The first use loads the newest one that can be trusted.</summary>
    /// <exception cref="CannotStartException">A newer version of the game has saved this world. Every set stays as it is.</exception>
    public static SaveSets Sets
    {
        get
        {
            var sets = World.Current.Saves;
            if (!sets.IsLoaded) sets.Load(files => FindDamage(new SaveFiles(files)));
            return sets;
        }
    }

    static string? FindDamage(SaveFiles save)
    {
        NewerGame.Refuse(save);
        return SaveSense.FindNonsense(save);
    }

    /// <summary>The files that were opened for writing or set, as they are now.</summary>
    public IEnumerable<KeyValuePair<string, byte[]>> Changes =>
        changed.Select(name => KeyValuePair.Create(name, opened[name].ToBytes())).Concat(others);

    public bool HasChanges => changed.Count + others.Count > 0;

    /// <summary>Whether the changes leave identities, records and characters as they are. Those are always saved together.</summary>
    internal bool KeepsUnits => HasChanges && !changed.Contains(SceneRecordsPath);

    /// <summary>The bytes of a file that is no key-value file; null when the set has no such file.</summary>
    public byte[]? BytesOf(string name) => others.GetValueOrDefault(name) ?? set.GetValueOrDefault(name);

    /// <summary>Sets a file that is no key-value file.</summary>
    public void SetBytes(string name, byte[] bytes) => others[name] = bytes;

    /// <summary>A file that the set lacks has no entries.</summary>
    /// <exception cref="InvalidDataException">The file is no key-value file.</exception>
    public KeyValueFile ForReading(string name)
    {
        if (!opened.TryGetValue(name, out var file)) opened[name] = file = new KeyValueFile(BytesOf(name));
        return file.IsDamaged ? throw new InvalidDataException($"{name} has a line that is no entry") : file;
    }

    /// <summary>Opens a file without entries, which replaces the one in the set. A second call returns the same file.</summary>
    public KeyValueFile ForWriting(string name)
    {
        if (changed.Add(name)) opened[name] = new KeyValueFile();
        return opened[name];
    }

    public bool Has<T>(SaveEntry<T> entry) => ForReading(entry.File).Utf8(entry.Key) != null;

    /// <summary>The value of an entry, for reading only: the very object that was set here, or else a new one from the set.</summary>
    /// <inheritdoc cref="Get"/>
    internal T? Peek<T>(SaveEntry<T> entry) => written.TryGetValue((entry.File, entry.Key), out var value) ? (T)value : Get(entry);

    /// <summary>The value of an entry; the default, usually null, when the entry is missing.</summary>
    /// <exception cref="InvalidDataException">The entry's text is no such value.</exception>
    public T? Get<T>(SaveEntry<T> entry)
    {
        if (ForReading(entry.File).Utf8(entry.Key) is not { } text) return default;
        return SaveJson.Read<T>(text, entry.File) ?? throw new InvalidDataException($"{entry.File}: \"{entry.Key}\" is null");
    }

    public void Set<T>(SaveEntry<T> entry, T value)
    {
        ForWriting(entry.File).Set(entry.Key, SaveJson.WriteUtf8(value));
        if (value != null) written[(entry.File, entry.Key)] = value;
    }
}
