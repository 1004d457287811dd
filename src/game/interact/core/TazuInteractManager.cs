using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The centre of the interaction system: registers every live unit and every save record, changes scenes, moves the
/// camera and routes touches.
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

    /// <summary>The save records of all units, live or not, by instance number.</summary>
    public OrderedDictionary<int, UnitDirtyData> UnitDirtyDict { get; set; } = [];

    /// <inheritdoc cref="TazuBehaviourDecoratorBase.RollbackGraph"/>
    public DirectedGraph RollbackGraph { get; } = new();

    /// <inheritdoc cref="TazuBehaviourDecoratorBase.DefRollbackData"/>
    public UnitRollbackData DefRollbackData { get; set; } = new() { insId = UnitRollbackData.RootId };

    internal LooseUnits LooseUnits { get; } = new();

    internal LostHolders LostHolders { get; } = new();

    /// <summary>Records that all behaviours of one kind share.</summary>
    internal Dictionary<Type, ITazuDirty> SharedRecords { get; } = [];

    /// <summary>Instance numbers of the units that have lost their designed pose because the child touched them.</summary>
    public List<int> DirtyInsList { get; set; } = [];

    public Node TazuRoot { get; private set; } = null!;

    public Camera TazuCam { get; private set; } = null!;

    // Inactive templates of effects; null where the root's drawing has none.
    public Node? ps_star { get; private set; }
    public Node? ps_flare { get; private set; }
    public Node? ps_foodSmoke { get; private set; }
    public Node? ps_flow { get; private set; }
    public Node? effExplode { get; private set; }
    public Node? effSplash { get; private set; }

    /// <summary>The live clones of <see cref="ps_star"/>.</summary>
    public List<Node> Stars { get; } = [];

    /// <summary>An ordinary sprite, whose material is <see cref="spMatDef"/>.</summary>
    public Sprite? spDef { get; private set; }

    /// <summary>The default sprite material, for behaviours that have swapped it out.</summary>
    public Material spMatDef { get; private set; } = Material.Sprite;

    public bool ifInitialized { get; private set; }

    /// <summary>Creates the root node with the scenes' parent and the camera, and starts listening. Later calls do nothing.</summary>
    public void Init()
    {
        if (ifInitialized) return;
        TazuRoot = Extensions.InstantiateGameobject(TAZUROOT_BUNDLE_PATH) ?? new Node("TazuRoot");
        SceneRoot = Part("SceenRoot");
        HideSceneRoot = Part("HideSceneRoot");
        TazuCam = Part("TazuCam").GetOrAdd<Camera>();
        spDef = Part("defSp").Get<Sprite>();
        spMatDef = spDef?.Material ?? Material.Sprite;
        (ps_star, ps_flare, ps_foodSmoke) = (Template("star_eff"), Template("flare_eff"), Template("food_smoke"));
        (ps_flow, effExplode, effSplash) = (Template("flow_eff"), Template("explode_eff"), Template("splash_eff"));
        ListenForTouches();
        TazuHolderDecorator.InitHandle();
        ifInitialized = true;
    }

    Node Part(string name) => TazuRoot.Find(name) ?? new Node(name, TazuRoot);

    Node? Template(string name)
    {
        var template = TazuRoot.Find(name);
        template?.Active = false;
        return template;
    }

    /// <summary>Loads the save, at the start and after a wipe. After an exception nothing is saved until a load succeeds.</summary>
    public void InitLocalData()
    {
        var utils = TazuInteractUtils.Instance;
        utils.IsHalfLoaded = false;
        try
        {
            utils.LoadIndexData();
            UnitDirtyDict = utils.LoadSceneData();
            utils.LoadCamreaDirtyData();
            CaptureManager.Instance.Init();    // the characters may have photos in their hands
            utils.LoadRoleData();
            utils.LoadActivityData();
            FindCarriedRoots();
            ForgetUnusedIdentities();
        }
        catch
        {
            utils.IsHalfLoaded = true;
            throw;
        }
    }

    /// <summary>
    /// Forgets the units that nothing in the save can build any more. A power cut can leave such identities. The characters are live
    /// already.
    /// </summary>
    void ForgetUnusedIdentities()
    {
        var used = AllUnitDict.Keys.Select(unit => unit.InsId).ToHashSet();
        used.UnionWith(TazuIndex.SceneIndDict.Values.SelectMany(roots => roots));
        used.UnionWith(UnitDirtyDict.Keys);
        used.UnionWith(UnitDirtyDict.Values.SelectMany(unit => unit.Contents).Select(held => held.InsId));
        used.UnionWith(DefRollbackData.Childs.Values.SelectMany(holder => holder.Childs.Keys.Append(holder.insId)));
        foreach (var index in TazuIndex.IndexDict.Values.SelectMany(ofOneRow => ofOneRow).ToList())
            if (!used.Contains(index.InsId)) TazuIndex.Forget(index);
    }

    public void DeleteUnit(TazuIndex index)
    {
        if (AllUnitDict.TryGetValue(index, out var unit)) DeleteUnit(unit);
    }

    /// <summary>Unregisters and disposes a unit, and destroys its view. Its records stay.</summary>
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
            Log.Fault(fault, $"end of {unit}");    // the scene's other units must still be deleted and saved
        }
        unit.OnDelete();
    }

    public void PlayStarEffAtPos(Vector3 pos, Vector3? scale = null)
    {
        if (ps_star?.Clone(TazuRoot) is not { } star) return;
        Stars.Add(star);
        star.Position = pos;
        star.LocalScale = scale ?? Vector3.One;
        star.Active = true;
        if (star.Get<Renderer>() is { } renderer) renderer.Order = (CurScene?.RenderOrder.OrderMax ?? 0) + 1;
        WaitHandle.StartAfterSeconds(StarSeconds, () =>
        {
            if (Stars.Remove(star)) star.Destroy();
        });
    }

    /// <summary>Brings a character with everything that it carries into a scene.</summary>
    public void AddRoleBaseDataToScene(ITazuUnit role, ITazuScene scene)
    {
        scene.AddRoleDataToTargetScene(role);
        TazuHolderRoleNew.AddRoleToScene(role, scene);
    }

    /// <summary>Clears identities, records, characters and default places in memory. Touches no file.</summary>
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

    /// <summary>The window with the strip of characters; null while it is not loaded.</summary>
    internal static IRolePanel? RolePanel => GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.TazuInteract) as IRolePanel;

    public override void Dispose()
    {
        listeners.End();
        CurScene?.Dispose();
        TazuHolderDecorator.AllHolders.Clear();
        foreach (var star in Stars) star.Destroy();
        Stars.Clear();
    }
}
