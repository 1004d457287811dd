using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class TazuInteractManager
{
    /// <summary>The scene number that stands for the map, where no scene is current.</summary>
    public const int Map = 0;

    /// <summary>The local position of a scene's node under its parent.</summary>
    public static readonly Vector3 OriginSceneOffset = new(0, 0, 10);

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

    /// <summary>Whether the world's root node is active. While it isn't, no touch reaches a unit.</summary>
    public bool curSceneShowState { get; private set; } = true;

    /// <summary>Root units that the child has put into a holder. That holder builds them, and their own scene doesn't.</summary>
    internal HashSet<int> CarriedRoots { get; } = [];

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
    /// The way out of a scene: finishes what is under way, disposes the scene, and saves everything as one set. Entering
    /// the next scene is up to the caller.
    /// </summary>
    /// <returns>Whether the save was written. The scene is left either way.</returns>
    public bool LeaveScene()
    {
        if (CurScene is not { } scene) return !World.Current.Saves.IsPending;

        LetGoOfEverything();
        Events.FORCE_RESET_ALL_PANEL.Send();
        GameCore.Modules.AnalyticsModule.ExitScene(scene.TazuSceneCfg);
        scene.ExecuteAllDelayEvents();
        TazuHolderDecorator.ForceCompleteRBTasks();

        var utils = TazuInteractUtils.Instance;
        return utils.SaveTogether(() =>
        {
            utils.SaveAllSceneData();
            ChangeToScene(Map);
            utils.SaveCameraDirtyData();
            utils.SaveIndexData();
            utils.SaveRoleData();
        });
    }

    /// <summary>The scene that the child has just left by lift or stairs, until the next one stands; null after any other way in.</summary>
    public int? CameFrom { get; private set; }

    /// <summary>The way by lift or stairs into another scene, behind the loading window. Stays if there is no such scene.</summary>
    public void TravelTo(int sceneId)
    {
        const int HalloweenUpstairs = 34;
        if (DataManager.Instance.GetTazuSceneItemByID(sceneId) == null)
        {
            Log.Error("无此建筑");
            return;
        }
        var isLeavingAlready = GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.Loading) != null;
        if (isLeavingAlready) return;

        var here = CurScene?.TazuSceneCfg.id;
        LeaveScene();
        CameFrom = here;
        if (sceneId == HalloweenUpstairs) GameCore.Modules.AnalyticsModule.Express_Downstair();
        UILoading.EnterScene(sceneId);
    }

    /// <summary>
    /// Disposes the current scene without saving, and builds another; none for <see cref="Map"/> or an unknown number.
    /// To leave a scene with a save, call <see cref="LeaveScene"/> first.
    /// </summary>
    public void ChangeToScene(int sceneId)
    {
        if (CurScene?.TazuSceneCfg.id == sceneId)
        {
            Events.ON_SCENE_LOAD_FINISH.Send(sceneId);
            return;
        }
        Events.FORCE_RESET_ALL_PANEL.Send();
        if (CurScene is { } old)
        {
            StaleEntries.Drop();
            LooseUnits.RecordAll();    // for good: the units are about to be deleted
            Events.SAVE_SCENE_DIRTY.Send(old.TazuSceneCfg.id);
            CamDirtyDict[old.TazuSceneCfg.id] = TargetCamPosX;
            Unload(old, sceneId);
        }
        if (sceneId != Map) LoadScene(sceneId);
    }

    void Unload(AbsTazuScene scene, int next)
    {
        scene.TazuScene.SetParent(HideSceneRoot, keepPose: false);
        scene.TazuScene.LocalPosition = OriginSceneOffset;
        Events.ON_SCENE_START_TO_HIDE.Send(new(scene.TazuSceneCfg.id, next));

        // Characters in a holder have gone to the strip by now. The others would be deleted with the scene.
        foreach (var unit in scene.SceneUnitDict.Values.ToArray())
            if (unit.GetTargetBehaviourDecorator<TazuPlacerRole>() != null) Events.RETURN_ROLE_BACK_TO_ROLE_PANEL.Send(unit.UnitIndex);

        TazuSceneDict.Remove(scene.TazuSceneCfg.id);
        scene.Dispose();
        CurScene = null;
        LooseUnits.ForgetLastPlaces();
        FindCarriedRoots();
    }

    /// <summary>Runs after loading and after each visit, so that entering a scene doesn't have to walk all records.</summary>
    void FindCarriedRoots()
    {
        CarriedRoots.Clear();
        CarriedRoots.UnionWith(UnitDirtyDict.Values.SelectMany(unit => unit.Contents).Select(held => held.InsId));
        CarriedRoots.IntersectWith(TazuIndex.SceneIndDict.Values.SelectMany(roots => roots));
    }

    /// <summary>Builds a scene with its saved state, unless it is shown already. If building throws, no scene is current.</summary>
    public void LoadScene(int sceneId)
    {
        if (CurScene?.TazuSceneCfg.id == sceneId || DataManager.Instance.GetTazuSceneItemByID(sceneId) is not { } row) return;

        CurSceneCfg = row;
        var scene = NamedClasses.Make((ETazuSceneType)row.sceneType, SceneRoot, row) as AbsTazuScene
            ?? new NormalTazuScene(SceneRoot, row);
        CurScene = scene;
        var (utils, faults) = (TazuInteractUtils.Instance, Log.Faults);
        try
        {
            scene.LoadSceneData();
            PlaceAtEntrance(scene);
        }
        catch
        {
            Unload(scene, Map);
            throw;
        }
        TazuSceneDict.Add(sceneId, scene);
        utils.IsHalfLoaded |= Log.Faults != faults;    // what the room lacks, its save would lack
        Events.ON_SCENE_LOAD_FINISH.Send(sceneId);
        CameFrom = null;
        LooseUnits.RecordEvicted(scene);
        LostHolders.ResetContents(scene);
        utils.IsHalfLoaded |= Log.Faults != faults;
    }
}
