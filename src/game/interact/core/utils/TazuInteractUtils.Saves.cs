using System.Globalization;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <remarks>
/// Maps are saved member by member, each as an entry of its own: whatever damages a file costs only what it hits.
/// </remarks>
public sealed partial class TazuInteractUtils
{
    const string SceneDataPath = "scene/scene.dat", CamDataPath = "CamDirty.dat", IndexDataPath = "Index.dat", RollbackPath = "Rollback.dat";
    const string RoleSavePath = "role.dat", TazuActivityPath = "TazuActivity.dat", TazuGiftPath = "TazuGift.dat";
    const string INDEX_DICT_TAG = "indexdict", SCENE_ROOT_INDEX_TAG = "scenerootind", GENERATOR_TAG = "indexgenerator";
    const string INIT_TRANSFORM_LIST_TAG = "initwithtransform_tag";
    const string ROLE_ID_SAVE_TAG = "RoleIndSaveTag", ROLE_CREATEDATA_SAVE_TAG = "RoleCreateDataSaveTag";
    const string TAZU_ACTIVITY_TAG = "TazuActivity", COMMON_GIFT_TAG = "CommonGift";

    readonly Dictionary<string, KeyValueFile> files = [];
    Dictionary<string, byte[]?>? together;

    /// <summary>While off, nothing is written; loading goes on.</summary>
    public bool SAVE_DATA_SWTICH { get; set; } = true;

    static UserFiles Files => World.Current.Files;

    /// <summary>
    /// Whatever is saved during the call becomes one set: tomorrow all of it is there, or all of what was there before.
    /// Identities, records and characters belong together, so save them together.
    /// </summary>
    public void SaveTogether(Action saves)
    {
        if (together != null)
        {
            saves();
            return;
        }
        var set = together = [];
        try
        {
            saves();
        }
        finally
        {
            together = null;
        }
        if (set.Count > 0) Files.Save(set);
    }

    /// <summary>Everything that a child has done, as it is now.</summary>
    public void SaveAll() => SaveTogether(() =>
    {
        SaveIndexData();
        SaveRoleData();
        SaveAllSceneData();
    });

    void Save(string path, Action<KeyValueFile> fill)
    {
        if (!SAVE_DATA_SWTICH) return;
        var file = files.GetValueOrDefault(path) ?? Read(path);
        file.Clear();
        fill(file);
        SaveTogether(() => together![path] = file.ToBytes());
    }

    KeyValueFile Read(string path) => files[path] = KeyValueFile.Read(Files, path);

    // Who everybody is

    public void SaveIndexData()
    {
        SaveTogether(() =>
        {
            Save(IndexDataPath, file =>
            {
                SetMap(file, INDEX_DICT_TAG, TazuIndex.IndexDict);
                SetMap(file, SCENE_ROOT_INDEX_TAG, TazuIndex.SceneIndDict);
                file.Set(GENERATOR_TAG, TazuIndex.TazuIndexGenerator);
                file.Set(INIT_TRANSFORM_LIST_TAG, SaveJson.Write(TazuInteractManager.Instance.DirtyInsList));
            });
            Save(RollbackPath, file => SetMap(file, "", TazuBehaviourDecoratorBase.DefRollbackData.Childs));
        });
    }

    public void LoadIndexData()
    {
        TazuIndex.ResetAll();
        var file = Read(IndexDataPath);
        foreach (var (_, same) in Map<List<TazuIndex>>(file, INDEX_DICT_TAG))
            foreach (var index in same) TazuIndex.Register(index);
        foreach (var (scene, roots) in Map<List<int>>(file, SCENE_ROOT_INDEX_TAG))
        {
            TazuIndex.SceneIndDict[scene] = roots;
            TazuIndex.RaiseGenerator(roots);
        }
        TazuIndex.RaiseGenerator(file.Int(GENERATOR_TAG) ?? 0);
        TazuInteractManager.Instance.DirtyInsList = SaveJson.TryRead<List<int>>(file.Text(INIT_TRANSFORM_LIST_TAG), out var list) ? list : [];

        var places = new UnitRollbackData { insId = UnitRollbackData.RootId };
        foreach (var (insId, holder) in Map<UnitRollbackData>(Read(RollbackPath), ""))
        {
            places.Childs[insId] = holder;
            TazuIndex.RaiseGenerator([insId, .. holder.Childs.Keys]);
        }
        TazuBehaviourDecoratorBase.DefRollbackData = places;
    }

    // What every unit remembers

    public void SaveAllSceneData()
    {
        if (!SAVE_DATA_SWTICH) return;
        foreach (var scene in DataManager.Instance.p_tazuScene?.Dict.Values ?? Enumerable.Empty<tazuSceneItem>())
            Events.BEFORM_SAVE_SCENE_DIRTY_DATA.Send(scene.id);
        Save(SceneDataPath, file =>
        {
            foreach (var records in TazuInteractManager.Instance.UnitDirtyDict.Values)
                SetMap(file, records.InsId.ToString(CultureInfo.InvariantCulture), records.DirtyDatas);
        });
    }

    public OrderedDictionary<int, UnitDirtyData> LoadSceneData()
    {
        var units = new OrderedDictionary<int, UnitDirtyData>();
        var file = Read(SceneDataPath);
        foreach (var entry in file.Keys.ToArray())
        {
            if (entry.Split('/') is not [var unit, var behaviour] || !int.TryParse(unit, out var insId) || !int.TryParse(behaviour, out var behaviourId)
                || !SaveJson.TryRead<ITazuDirty>(file.Text(entry), out var record))
            {
                file.SetAside(entry);
                continue;
            }
            TazuIndex.RaiseGenerator(insId);
            foreach (var other in (record as AbsTazuDirty)?.Others.ToArray() ?? [])
                if (!TazuIndex.Register(other)) record.RemoveUnitDirty(other.InsId);
            if (!units.TryGetValue(insId, out var records)) units.Add(insId, records = new UnitDirtyData(insId));
            records[behaviourId] = record;
        }
        foreach (var records in units.Values)
            foreach (var behaviourId in records.DirtyDatas.Keys.Where(id => !IsOfUse(records.InsId, id)).ToArray()) records.DirtyDatas.Remove(behaviourId);
        return units;
    }

    /// <summary>
    /// Whether anybody is going to read a record. An update may have taken its unit or its behaviour out of the game, or a
    /// damaged file has made it up; then what it claims to hold would be missing where it belongs.
    /// </summary>
    static bool IsOfUse(int insId, int behaviourId) => DataManager.Instance.p_tazuUnit is not { } units
        || TazuIndex.TryFindIndByInsId(insId, out var index) && units.Dict.GetValueOrDefault(index.Uid)?.behaviourID.Contains(behaviourId) == true;

    public void SaveCameraDirtyData() => Save(CamDataPath, file => SetMap(file, "", TazuInteractManager.Instance.CamDirtyDict));

    public void LoadCamreaDirtyData() =>
        TazuInteractManager.Instance.CamDirtyDict = new(Map<float>(Read(CamDataPath), ""));

    // Characters

    public void SaveRoleData() => Save(RoleSavePath, file =>
    {
        file.Set(ROLE_ID_SAVE_TAG, CreatedRoleUnitData.IndexGenerator);
        SetMap(file, ROLE_CREATEDATA_SAVE_TAG, CreatedRoleUnitData.CreatedRoleGenDict);
        foreach (var roles in TazuRolesManager.Instance.AllRoleDatas.Values) file.Set(roles.GetSaveTag(), roles.GetSaveData());
    });

    public void LoadRoleData()
    {
        var file = Read(RoleSavePath);
        CreatedRoleUnitData.IndexGenerator = file.Int(ROLE_ID_SAVE_TAG) ?? CreatedRoleUnitData.IndexGenerator;
        foreach (var (saveInd, created) in Map<TazuRolesManager.RoleGenData>(file, ROLE_CREATEDATA_SAVE_TAG))
            CreatedRoleUnitData.CreatedRoleGenDict[saveInd] = created;

        var all = TazuRolesManager.Instance.AllRoleDatas;
        all.Clear();
        foreach (var type in Enum.GetValues<ERoleType>())
        {
            if (NamedClasses.Make(type) is not IRoleData<AbsRoleUnitData> roles) continue;
            all.Add((int)type, roles);
            if (file.Text(roles.GetSaveTag()) is { } saved) roles.LoadSaveData(saved);
            else roles.LoadDefData();
        }
        if (!PlayerManager.Instance.IfGameUpdated) return;
        Events.ROLEDAT_VERSION_CHANGED.Send();
        SaveAll();
    }

    // Activities and gifts

    public void SaveActivityData() => Save(TazuActivityPath, file =>
        SetMap(file, TAZU_ACTIVITY_TAG, TazuActivityManager.Instance.ActivitySaveProfile?.ActSaveDataDict ?? []));

    public void LoadActivityData()
    {
        var profile = new TazuActivityProfile();
        foreach (var (activity, saved) in Map<IActivitySaveData>(Read(TazuActivityPath), TAZU_ACTIVITY_TAG))
        {
            saved.SetActivityCfgId(activity);
            profile.ActSaveDataDict[activity] = saved;
        }
        TazuActivityManager.Instance.ActivitySaveProfile = profile;
    }

    public void SaveGiftData() => Save(TazuGiftPath, file => SetMap(file, COMMON_GIFT_TAG, CommonGiftManager.Instance.GiftSaveProfile.ReceivedGifts));

    public void LoadGiftData() => CommonGiftManager.Instance.GiftSaveProfile = new CommonGiftProfile
    {
        ReceivedGifts = new(Map<int>(Read(TazuGiftPath), COMMON_GIFT_TAG)),
    };

    // Starting over

    /// <summary>The world as on the first day. Only the gifts that were received stay received.</summary>
    public void ClearLocalDirty()
    {
        string[] wiped = [CamDataPath, SceneDataPath, IndexDataPath, RollbackPath, RoleSavePath, PlayerManager.PLAYER_DATA_SAVPATH, TazuActivityPath, .. Files.List("scene")];
        Files.Save(wiped.Distinct().ToDictionary(path => path, _ => (byte[]?)null));

        TazuRolesManager.Instance.DelAllRoles();
        CreatedRoleUnitData.ClearCache();
        TazuInteractManager.Instance.ResetAll();
        TazuActivityManager.Instance.ActivitySaveProfile = null;
        PlayerManager.Instance.LoadPlayerData();
        TazuInteractManager.Instance.InitLocalData();
    }

    static void SetMap<T>(KeyValueFile file, string tag, IEnumerable<KeyValuePair<int, T>> map)
    {
        foreach (var (key, value) in map) file.Set($"{tag}/{key}", SaveJson.Write(value));
    }

    static IEnumerable<KeyValuePair<int, T>> Map<T>(KeyValueFile file, string tag)
    {
        foreach (var entry in file.Keys.Where(entry => entry.StartsWith(tag + "/", StringComparison.Ordinal)).ToArray())
        {
            if (int.TryParse(entry.AsSpan(tag.Length + 1), CultureInfo.InvariantCulture, out var key) && SaveJson.TryRead<T>(file.Text(entry), out var value))
                yield return new(key, value);
            else
                file.SetAside(entry);
        }
    }
}
