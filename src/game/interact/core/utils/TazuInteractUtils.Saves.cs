using System.Text.Json;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <remarks>
/// Every save operation writes a whole new set, unless it runs inside <see cref="SaveTogether"/>. It returns false, after
/// a line in the log, when nothing was written. What the disk has refused goes into the next save, or is written at closing.
/// </remarks>
public sealed partial class TazuInteractUtils
{
    /// <summary>The entries collected by the running <see cref="SaveTogether"/>.</summary>
    SaveFiles? collected;

    /// <summary>Whether the running <see cref="SaveTogether"/> is to write identities, records and characters at its end.</summary>
    bool areUnitsDue;

    public static JsonSerializerOptions SerializeSetting => SaveJson.Options;

    /// <summary>While this is off, the save operations write nothing. Loading is not affected.</summary>
    public bool SAVE_DATA_SWTICH { get; set; } = true;

    /// <summary>Loading has thrown, so only a part of the world is in memory. Saving would overwrite the rest.</summary>
    internal bool IsHalfLoaded { get; set; }

    static SaveFiles Saved => new(SaveFiles.Sets.Files);

    static TazuInteractManager Manager => TazuInteractManager.Instance;

    /// <summary>Makes one set of everything that is saved during the call. Calls may be nested; the outermost one writes.</summary>
    public bool SaveTogether(Action saves)
    {
        if (collected != null)
        {
            saves();
            return true;
        }
        var files = collected = Saved;
        var takeOutLooseUnits = () => { };
        try
        {
            saves();
            if (areUnitsDue)
            {
                StaleEntries.Drop();
                takeOutLooseUnits = Manager.LooseUnits.RecordAll();
                SetUnitEntries(files);
            }
            return Write(files);
        }
        catch (JsonException nonsense)
        {
            Log.Fault(new InvalidDataException(nonsense.Message, nonsense), "nothing is saved");
            return false;
        }
        finally
        {
            takeOutLooseUnits();    // after the check, which reads the same records
            (collected, areUnitsDue) = (null, false);
        }
    }

    /// <summary>Saves identities, characters and all records as one set: the save in the middle of a scene.</summary>
    public bool SaveAll() => SaveAllSceneData();

    /// <summary>
    /// Saves a value in a file of its own, such as the lines of a drawing board. Called from a handler of
    /// <see cref="Events.BEFORM_SAVE_SCENE_DIRTY_DATA"/>, the file goes into the same set as the records.
    /// </summary>
    public bool Save<T>(SaveEntry<T> entry, T value) => Save(() => collected!.Set(entry, value));

    /// <summary>
    /// The value that was last saved in a file of its own; null when there is none. A file that holds something else is set
    /// aside, so that the next save doesn't overwrite it. It is carried from set to set, so an older set would be no help.
    /// </summary>
    public T? Load<T>(SaveEntry<T> entry) where T : class
    {
        try
        {
            if ((collected ?? Saved).Get(entry) is { } value) return value;
            SaveFiles.Sets.SetAside(entry.File, $"it has no entry \"{entry.Key}\"");
        }
        catch (InvalidDataException nonsense)
        {
            SaveFiles.Sets.SetAside(entry.File, nonsense.Message);
        }
        return null;
    }

    /// <summary>
    /// Saves a file that is no key-value file, such as the player's profile. During a <see cref="SaveTogether"/> it joins that set.
    /// </summary>
    internal bool SaveFile(string name, byte[] bytes)
    {
        if (collected == null) return SaveFiles.Sets.Save([new(name, bytes)]);
        collected.SetBytes(name, bytes);
        return true;
    }

    bool Save(Action collect) => SAVE_DATA_SWTICH && SaveTogether(collect);

    bool Write(SaveFiles files)
    {
        if (!files.HasChanges) return false;
        if (IsHalfLoaded)
        {
            Log.Error("nothing is saved, because a part of the world could not be loaded");
            return false;
        }

        // A senseless file would be carried over into the next set, which pushes the last sound one off the disk.
        try
        {
            if (SaveSense.FindNonsense(files) is { } nonsense) throw new InvalidDataException(nonsense);
        }
        catch (Exception fault)
        {
            Log.Fault(fault, "nothing is saved");
            return false;
        }
        if (!SaveFiles.Sets.Save(files.Changes)) return false;
        if (areUnitsDue) CaptureManager.Instance.DeleteBinned();
        return true;
    }

    // Identities, default places, records and characters name each other, so saving one of them saves all four.

    public bool SaveIndexData() => areUnitsDue || SaveAllSceneData();

    public bool SaveRoleData() => areUnitsDue || SaveAllSceneData();

    /// <summary>First asks all behaviours to bring their records up to date.</summary>
    public bool SaveAllSceneData() => Save(() =>
    {
        areUnitsDue = true;
        foreach (var scene in DataManager.Instance.p_tazuScene?.Dict.Values ?? Enumerable.Empty<tazuSceneItem>())
            Events.BEFORM_SAVE_SCENE_DIRTY_DATA.Send(scene.id);
    });

    static void SetUnitEntries(SaveFiles files)
    {
        files.Set(SaveFiles.Identities, TazuIndex.IndexDict);
        files.Set(SaveFiles.SceneRoots, TazuIndex.SceneIndDict);
        files.Set(SaveFiles.Edition, SaveFiles.CurrentEdition);
        files.Set(SaveFiles.IdentityCounter, TazuIndex.TazuIndexGenerator);
        files.Set(SaveFiles.TouchedPoses, Manager.DirtyInsList);
        files.Set(SaveFiles.DefaultPlaces, Manager.DefRollbackData);

        var roleFile = files.ForWriting(SaveFiles.RoleSavePath);
        roleFile.Set(SaveFiles.ROLE_ID_SAVE_TAG, CreatedRoleUnitData.IndexGenerator);
        files.Set(SaveFiles.CreatedRoles, CreatedRoleUnitData.CreatedRoleGenDict);
        foreach (var roles in TazuRolesManager.Instance.AllRoleDatas.Values) roleFile.Set(roles.GetSaveTag(), roles.GetSaveData());

        files.Set(SaveFiles.Records, Manager.UnitDirtyDict);
        Log.Info("角色存档");
    }

    public void LoadIndexData()
    {
        var saved = Saved;
        var counter = saved.Get(SaveFiles.IdentityCounter);
        TazuIndex.Restore(saved.Get(SaveFiles.Identities) ?? [], saved.Get(SaveFiles.SceneRoots) ?? [], counter);
        Manager.DirtyInsList = saved.Get(SaveFiles.TouchedPoses) ?? [];
        Manager.DefRollbackData = saved.Get(SaveFiles.DefaultPlaces) ?? new UnitRollbackData { insId = UnitRollbackData.RootId };
    }

    public OrderedDictionary<int, UnitDirtyData> LoadSceneData()
    {
        var units = Load(SaveFiles.Records) ?? [];
        foreach (var unit in units.Values) unit.JoinGame();
        return units;
    }

    public void LoadRoleData()
    {
        var saved = Saved;
        var roleFile = saved.ForReading(SaveFiles.RoleSavePath);
        CreatedRoleUnitData.IndexGenerator = roleFile.Int(SaveFiles.ROLE_ID_SAVE_TAG) ?? CreatedRoleUnitData.IndexGenerator;
        CreatedRoleUnitData.CreatedRoleGenDict = saved.Get(SaveFiles.CreatedRoles) ?? CreatedRoleUnitData.CreatedRoleGenDict;

        var all = TazuRolesManager.Instance.AllRoleDatas;
        all.Clear();
        foreach (var type in Enum.GetValues<ERoleType>())
        {
            if (NamedClasses.Make(type) is not IRoleData<AbsRoleUnitData> roles) continue;
            all.Add((int)type, roles);
            if (roleFile.Text(roles.GetSaveTag()) is { } text) roles.LoadSaveData(text);
            else roles.LoadDefData();
        }
        if (!PlayerManager.Instance.IfGameUpdated) return;
        Events.ROLEDAT_VERSION_CHANGED.Send();
        SaveTogether(() =>
        {
            PlayerManager.Instance.RememberVersion();
            SaveAll();
        });
    }

    // Cameras, activities and gifts

    public bool SaveCameraDirtyData() => Save(SaveFiles.Cameras, Manager.CamDirtyDict);

    public void LoadCamreaDirtyData() => Manager.CamDirtyDict = Load(SaveFiles.Cameras) ?? [];

    public bool SaveActivityData() => Save(SaveFiles.Activities, TazuActivityManager.Instance.ActivitySaveProfile);

    public void LoadActivityData()
    {
        var profile = Load(SaveFiles.Activities) ?? new();
        foreach (var (activity, progress) in profile.ActSaveDataDict) progress.SetActivityCfgId(activity);
        TazuActivityManager.Instance.ActivitySaveProfile = profile;
    }

    public bool SaveGiftData() => Save(SaveFiles.Gifts, CommonGiftManager.Instance.GiftSaveProfile);

    public void LoadGiftData() => CommonGiftManager.Instance.GiftSaveProfile = Load(SaveFiles.Gifts) ?? new();

    /// <summary>
    /// The wipe: starts a new world, in which only the received gifts are kept. False when the disk refuses; the world
    /// then stays as it was, in memory too.
    /// </summary>
    public bool ClearLocalDirty()
    {
        if (!SaveFiles.Sets.Wipe(kept: SaveFiles.Gifts.File)) return false;

        TazuRolesManager.Instance.DelAllRoles();
        CreatedRoleUnitData.ClearCache();
        Manager.ResetAll();
        PlayerManager.Instance.LoadPlayerData();
        Manager.InitLocalData();
        return true;
    }
}
