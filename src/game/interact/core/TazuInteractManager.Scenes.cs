using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class TazuInteractManager
{
    /// <summary>The map is where no scene is.</summary>
    public const int Map = 0;

    /// <summary>The scenes that are loaded: only the one that is shown.</summary>
    public Dictionary<int, AbsTazuScene> TazuSceneDict { get; } = [];

    /// <summary>The parent of the scene that is shown.</summary>
    public Node SceneRoot { get; private set; } = null!;

    /// <summary>The parent of a scene that is being left.</summary>
    public Node HideSceneRoot { get; private set; } = null!;

    /// <summary>The scene that is shown; null on the map.</summary>
    public AbsTazuScene? CurScene { get; private set; }

    /// <summary>The row of the last scene that was entered.</summary>
    public tazuSceneItem? CurSceneCfg { get; private set; }

    /// <summary>Whether the world is shown. While it isn't, no touch reaches it.</summary>
    public bool curSceneShowState { get; private set; } = true;

    void ListenForScenes()
    {
        listeners.On(Events.SUSPEND_TAZUSCENE, () => SceneRoot.Active = false);
        listeners.On(Events.RESUME_TAZUSCENE, () => SceneRoot.Active = true);
        listeners.On(Events.UPDATE_TAZUROOT_STATE, ShowWorld);
        World.Current.Closing.Add(Close);
        listeners.AtEnd(() => World.Current.Closing.Remove(Close));
    }

    void ShowWorld(bool isShown)
    {
        if (!isShown) LetGoOfEverything();
        TazuRoot.Active = isShown;
        curSceneShowState = isShown;
    }

    void Close()
    {
        if (CurScene != null) LeaveScene();
    }

    /// <summary>
    /// The one way out of a scene: whatever is under way comes to its end, everything is saved as one set, and then
    /// the scene goes. Entering the next one is up to the caller. False when there is no scene of that number: then
    /// this one stays.
    /// </summary>
    public bool LeaveScene(int next = Map)
    {
        if (next != Map && DataManager.Instance.GetTazuSceneItemByID(next) == null) return false;
        if (CurScene is not { } scene) return true;

        LetGoOfEverything();
        ResetLooseUnits(scene);
        Events.FORCE_RESET_ALL_PANEL.Send();
        GameCore.Modules.AnalyticsModule.ExitScene(scene.TazuSceneCfg);
        scene.ExecuteAllDelayEvents();
        TazuHolderDecorator.ForceCompleteRBTasks();

        var utils = TazuInteractUtils.Instance;
        utils.SaveTogether(() =>
        {
            utils.SaveAllSceneData();
            ChangeToScene(Map);
            utils.SaveCameraDirtyData();
            utils.SaveIndexData();
            utils.SaveRoleData();
        });
        return true;
    }

    /// <summary>What nothing holds is in no record. It goes back to its place, or it would be gone tomorrow.</summary>
    /// <remarks>Some units don't know their way home; then at least their holder remembers them again.</remarks>
    void ResetLooseUnits(AbsTazuScene scene)
    {
        var roots = TazuIndex.SceneIndDict.GetValueOrDefault(scene.TazuSceneCfg.id) ?? [];
        foreach (var index in scene.SceneUnitDict.Keys.ToArray())
        {
            if (!scene.SceneUnitDict.TryGetValue(index, out var unit)) continue;    // went with one before it
            if (roots.Contains(index.InsId) || RollbackGraph.SourceOf(index.InsId) != null || AbsTazuDirty.IsRole(unit.TazuUnitCfg.id)) continue;
            Events.TRY_ROLLBACK_TARGET_UNIT.Send(index);
            if (!unit.ifDisposed && RollbackGraph.SourceOf(index.InsId) == null && DefRollbackData.Find(index.InsId) is { } place)
                AddToDefaultHoldersRecords(index.InsId, place);
        }
    }

    /// <summary>
    /// Shows another scene, or none. A caller that leaves a scene for good calls <see cref="LeaveScene"/>, which saves.
    /// </summary>
    public void ChangeToScene(int sceneId)
    {
        if (CurScene?.TazuSceneCfg.id == sceneId)
        {
            Events.ON_SCENE_LOAD_FINISH.Send(sceneId);
            return;
        }
        var row = sceneId == Map ? null : DataManager.Instance.GetTazuSceneItemByID(sceneId);
        if (sceneId != Map && row == null) return;

        Events.FORCE_RESET_ALL_PANEL.Send();
        if (CurScene != null) PutAway(CurScene, sceneId);
        if (row != null) LoadScene(row);
    }

    void PutAway(AbsTazuScene scene, int next)
    {
        var old = scene.TazuSceneCfg.id;
        Events.SAVE_SCENE_DIRTY.Send(old);
        CamDirtyDict[old] = TargetCamPosX;
        scene.TazuScene.SetParent(HideSceneRoot, keepPose: false);
        Events.ON_SCENE_START_TO_HIDE.Send(new(old, next));
        TazuSceneDict.Remove(old);
        scene.Dispose();
        CurScene = null;
    }

    /// <summary>Builds a scene with all that is saved of it, unless it is shown already.</summary>
    public void LoadScene(int sceneId)
    {
        if (CurScene?.TazuSceneCfg.id != sceneId && DataManager.Instance.GetTazuSceneItemByID(sceneId) is { } row) LoadScene(row);
    }

    void LoadScene(tazuSceneItem row)
    {
        CurSceneCfg = row;
        var scene = NamedClasses.Make((ETazuSceneType)row.sceneType, SceneRoot, row) as AbsTazuScene ?? new NormalTazuScene(SceneRoot, row);
        CurScene = scene;
        scene.LoadSceneData();
        PlaceAtEntrance(scene);
        TazuSceneDict.Add(row.id, scene);
        Events.ON_SCENE_LOAD_FINISH.Send(row.id);
    }
}
