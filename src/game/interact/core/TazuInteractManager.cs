using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The middle of everything that a child can play with: knows every unit and what is saved of it, shows one scene,
/// moves its camera and brings touches to the units.
/// </summary>
public sealed partial class TazuInteractManager : Singleton<TazuInteractManager>
{
    public const string TAZUROOT_BUNDLE_PATH = "common/TazuRoot";

    const float StarSeconds = 1;

    readonly Listeners listeners;

    public TazuInteractManager()
    {
        listeners = new Listeners(this);
        listeners.On(Events.RECORD_DIRTY_UNIT, records => UnitDirtyDict[records.InsId] = records);
        listeners.On(Events.TRY_ROLLBACK_TARGET_UNIT, RollbackTargetUnitHandle);
        ListenForScenes();
        ListenForCamera();
    }

    /// <summary>Every live unit, in scenes and outside.</summary>
    public OrderedDictionary<TazuIndex, ITazuUnit> AllUnitDict { get; } = [];

    /// <summary>The live unit of an instance number.</summary>
    public ITazuUnit? UnitOf(int insId) => AllUnitDict.GetValueOrDefault(new TazuIndex { InsId = insId });

    /// <summary>What is saved of every unit, by its instance number.</summary>
    public OrderedDictionary<int, UnitDirtyData> UnitDirtyDict { get; set; } = [];

    /// <inheritdoc cref="TazuBehaviourDecoratorBase.RollbackGraph"/>
    public DirectedGraph RollbackGraph { get; } = new();

    /// <inheritdoc cref="TazuBehaviourDecoratorBase.DefRollbackData"/>
    public UnitRollbackData DefRollbackData { get; set; } = new() { insId = UnitRollbackData.RootId };

    internal LooseUnits LooseUnits { get; } = new();

    /// <summary>Records that all behaviours of one kind share.</summary>
    internal Dictionary<Type, ITazuDirty> SharedRecords { get; } = [];

    /// <summary>Units that remember where they were left, by their instance numbers.</summary>
    public List<int> DirtyInsList { get; set; } = [];

    public Node TazuRoot { get; private set; } = null!;

    public Camera TazuCam { get; private set; } = null!;

    /// <summary>The material of an ordinary sprite, for putting it back.</summary>
    public Material spMatDef { get; private set; } = Material.Sprite;

    public bool ifInitialized { get; private set; }

    /// <summary>Puts up the world: its root, the place for scenes, the camera. Later calls do nothing.</summary>
    public void Init()
    {
        if (ifInitialized) return;
        TazuRoot = Extensions.InstantiateGameobject(TAZUROOT_BUNDLE_PATH) ?? new Node("TazuRoot");
        SceneRoot = Part("SceenRoot");
        HideSceneRoot = Part("HideSceneRoot");
        TazuCam = Part("TazuCam").GetOrAdd<Camera>();
        spMatDef = Part("defSp").Get<Sprite>()?.Material ?? Material.Sprite;
        foreach (var effect in (ReadOnlySpan<string>)["star_eff", "flare_eff", "food_smoke", "flow_eff", "explode_eff", "splash_eff"])
            if (TazuRoot.Find(effect) is { } template) template.Active = false;
        ListenForTouches();
        TazuHolderDecorator.InitHandle();
        ifInitialized = true;
    }

    Node Part(string name) => TazuRoot.Find(name) ?? new Node(name, TazuRoot);

    /// <summary>Loads the save, at the start and after a wipe. If this throws, the world is not saved until it has been loaded.</summary>
    public void InitLocalData()
    {
        var utils = TazuInteractUtils.Instance;
        utils.IsHalfLoaded = false;
        try
        {
            utils.LoadIndexData();
            UnitDirtyDict = utils.LoadSceneData();
            utils.LoadCamreaDirtyData();
            utils.LoadRoleData();
            utils.LoadActivityData();
            FindCarriedRoots();
        }
        catch
        {
            utils.IsHalfLoaded = true;
            throw;
        }
    }

    public void DeleteUnit(TazuIndex index)
    {
        if (AllUnitDict.TryGetValue(index, out var unit)) DeleteUnit(unit);
    }

    /// <summary>Takes a unit out of the world, with everything that runs on it.</summary>
    public void DeleteUnit(ITazuUnit unit)
    {
        unit.UnitInScene?.SceneUnitDict.Remove(unit.UnitIndex);
        unit.UnitInScene?.OrderUnitDict.Remove(unit.UnitIndex);
        AllUnitDict.Remove(unit.UnitIndex);
        ClearUnitTween(unit.UnitIndex, ifFinish: false);
        try
        {
            unit.Dispose();
        }
        catch (Exception fault)
        {
            Log.Fault(fault, $"end of {unit}");    // the others go all the same, and what they were is saved
        }
        unit.OnDelete();
    }

    public void PlayStarEffAtPos(Vector3 pos, Vector3? scale = null)
    {
        if (TazuRoot.Find("star_eff")?.Clone(TazuRoot) is not { } star) return;
        star.Position = pos;
        star.LocalScale = scale ?? Vector3.One;
        star.Active = true;
        if (star.Get<Renderer>() is { } renderer) renderer.Order = (CurScene?.RenderOrder.OrderMax ?? 0) + 1;
        WaitHandle.StartAfterSeconds(StarSeconds, star.Destroy);
    }

    /// <summary>Brings a character with everything that it carries into a scene.</summary>
    public void AddRoleBaseDataToScene(ITazuUnit role, ITazuScene scene)
    {
        scene.AddRoleDataToTargetScene(role);
        TazuHolderRoleNew.AddRoleToScene(role, scene);
    }

    /// <summary>Forgets everything that was ever saved or placed.</summary>
    public void ResetAll()
    {
        RolePanel?.ClearAllRoles();
        TazuRolesManager.Instance.ClearAllRoles();
        UnitDirtyDict.Clear();
        CamDirtyDict.Clear();
        SharedRecords.Clear();
        CarriedRoots.Clear();
        TazuIndex.ResetAll();
        TazuHolderDecorator.ResetAll();
    }

    /// <summary>The window in which characters wait that are in no scene, if it is open.</summary>
    internal static IRolePanel? RolePanel => GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.TazuInteract) as IRolePanel;

    public override void Dispose()
    {
        listeners.End();
        CurScene?.Dispose();
    }
}
