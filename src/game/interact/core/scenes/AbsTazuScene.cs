using System.Collections;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of all scenes: builds the root units with their saved state, and gives them their draw order.</summary>
public abstract class AbsTazuScene : ITazuScene
{
    /// <summary>When the scene's draw orders come this close to the highest possible one, they are numbered from 0 again.</summary>
    const int MAX_SORTORDER_THRESHOLD = 10;

    static readonly Vector3 Default_Scene_Local_Pos = TazuInteractManager.OriginSceneOffset;

    readonly List<DKValue<double, Action?>> DelayEveList = [];
    readonly Routine DelayRoutine;

    /// <summary>The areas in which touches are counted, one for each path; null when the scene has none.</summary>
    readonly PolygonShape? AnalysisCollider;

    protected AbsTazuScene(Node root, tazuSceneItem row)
    {
        TazuSceneCfg = row;
        CamMoveFunction = TazuInteractManager.Instance.GetCameraMovePath(row.id);
        TazuScene = Extensions.InstantiateGameobject(row.sceneTemplate) ?? new Node(row.sceneName);
        TazuScene.SetParent(root, keepPose: false);
        (TazuScene.LocalPosition, TazuScene.LocalAngle, TazuScene.LocalScale) = (Default_Scene_Local_Pos, 0, Vector3.One);
        AnalysisCollider = TazuScene.Get<PolygonShape>();
        AnalysisCollider?.Enabled = false;    // no finger finds it, so a touch in an area does what it does elsewhere
        Listeners = new Listeners(this);
        AddEvent();
        DelayRoutine = RunDelayedActions().StartRoutine();
    }

    public OrderedDictionary<TazuIndex, ITazuUnit> SceneUnitDict { get; } = [];

    public OrderedDictionary<TazuIndex, ITazuUnit> OrderUnitDict { get; } = [];

    /// <summary>The root units from back to front, each with its range of draw orders.</summary>
    public List<DKValue<TazuIndex, TazuRenderOrder>> OrderedUnits { get; } = [];

    public Node TazuScene { get; }

    public abstract ETazuSceneType SceneType { get; }

    public tazuSceneItem TazuSceneCfg { get; }

    public Func<float, float> CamMoveFunction { get; }

    public TazuRenderOrder RenderOrder { get; set; }

    /// <summary>The scene's event listeners, which end when the scene is disposed.</summary>
    protected Listeners Listeners { get; }

    public virtual void AddEvent()
    {
        var manager = TazuInteractManager.Instance;
        manager.TouchStartEvent += OnTouchStartHandle;
        Listeners.AtEnd(() => manager.TouchStartEvent -= OnTouchStartHandle);
    }

    public virtual void RemoveEvent() => Listeners.End();

    // Units

    public virtual void LoadSceneData()
    {
        foreach (var insId in FindRoots())
            if (TazuIndex.TryFindIndByInsId(insId, out var index)) LoadRootUnit(index);
        ReOrder(0, true);
    }

    /// <summary>The units that stand in the scene itself. After the first visit only an update of the game adds some.</summary>
    List<int> FindRoots()
    {
        var isKnown = TazuIndex.SceneIndDict.TryGetValue(TazuSceneCfg.id, out var roots);
        var added = TazuSceneCfg.sceneUnits.Where(row => !isKnown || IsMissing(row));
        return TazuIndex.SceneIndDict[TazuSceneCfg.id] = [.. roots ?? [], .. added.Select(row => TazuIndex.CreateNew(row).InsId)];
    }

    /// <summary>Holders with default contents aren't added: these may have belonged to older furniture, and would be there twice.</summary>
    static bool IsMissing(int row) => !TazuIndex.TryFindIndByUnitId(row, out _)
        && DataManager.Instance.GetTazuUnitItemByID(row) is { } unit
        && !unit.behaviourID.Where(id => new BehaviourId(id).Kind == ETazuBehaviourType.Holder)
            .Any(id => DataManager.Instance.GetTazuHolderBehaviourItemByID(id) is { defaultHoldedPlacers.Length: > 0 });

    void LoadRootUnit(TazuIndex index)
    {
        if (TazuInteractManager.Instance.CarriedRoots.Contains(index.InsId)) return;
        if (TazuInteractUtils.Instance.GenerateNewUnit(index.Uid, this, index, ifSceneUnit: true) is not { } unit) return;
        unit.LoadDefUnitRotAndScaleData();
        unit.LoadDefPosData();
        OrderUnitDict.TryAdd(index, unit);
        TazuInteractUtils.Instance.AddDirtyData(unit);
    }

    public void AddRoleDataToTargetScene(ITazuUnit? role) => role?.UnitView.TrsTazu.SetParent(TazuScene);

    /// <summary>Takes a character with everything that it carries out of a scene.</summary>
    public static void RemoveRoleFromScene(ITazuUnit role, ITazuScene? scene)
    {
        role.UnitInScene = null;
        TazuHolderRoleNew.RemoveRolePossessions(role, scene);
        Events.START_MOVE_DRAGGER.Send(role.UnitIndex);
    }

    // Order

    /// <summary>Counts the renumberings. After one, the old draw orders of a unit in the hand may belong to another unit.</summary>
    internal int Numbering { get; private set; }

    public virtual float OrderCondition() => 0;

    /// <summary>Sorts the root units and gives each its draw orders.</summary>
    public virtual void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        OrderedUnits.Clear();
        foreach (var (index, _) in OrderUnitDict.OrderBy(unit => unit.Value.OrderCondition()))
            OrderedUnits.Add(new(index, TazuRenderOrder.RenderDefault));
        RenderOrder = new TazuRenderOrder(baseOrder + 1, NumberFrom(0, baseOrder + 1));
    }

    /// <summary>Renumbers a unit's draw orders, and those of the root units in front of it. Doesn't sort again.</summary>
    public virtual void ReorderAll(ITazuUnit? unit)
    {
        if (RenderOrder.OrderMax >= Renderer.HighestOrder - MAX_SORTORDER_THRESHOLD)
        {
            ReOrder(0, true);
            return;
        }
        if (unit == null) return;
        var at = OrderedUnits.FindIndex(ordered => ordered.key == unit.UnitIndex);
        if (at < 0) Number(unit, unit.RenderOrder.OrderMin - 1);
        else RenderOrder = RenderOrder with { OrderMax = NumberFrom(at, unit.RenderOrder.OrderMin - 1) };
    }

    public virtual void ReorderAll(TazuIndex index)
    {
        if (SceneUnitDict.TryGetValue(index, out var unit)) ReorderAll(unit);
    }

    /// <summary>Renumbers all root units, also when the hindmost one has been deleted or put into a holder.</summary>
    public virtual void ReorderFromBegin() => RenderOrder = RenderOrder with { OrderMax = NumberFrom(0, RenderOrder.OrderMin) };

    /// <summary>Renumbers one unit and its contents, and all others only if it needs more or fewer draw orders than before.</summary>
    internal void ReorderWithin(ITazuUnit unit)
    {
        var before = unit.RenderOrder;
        Number(unit, before.OrderMin - 1);
        if (unit.RenderOrder != before) ReorderFromBegin();
    }

    int NumberFrom(int at, int order)
    {
        for (; at < OrderedUnits.Count; at++)
        {
            var index = OrderedUnits[at].key;
            var isOrderedByHolder = TazuBehaviourDecoratorBase.RollbackGraph.SourceOf(index.InsId) != null;
            if (isOrderedByHolder || !SceneUnitDict.TryGetValue(index, out var unit)) continue;
            Number(unit, order);
            OrderedUnits[at] = new(index, unit.RenderOrder);
            order = unit.RenderOrder.OrderMax;
        }
        return order;
    }

    void Number(ITazuUnit unit, int baseOrder)
    {
        Numbering++;
        unit.ReOrder(baseOrder, ifSaveOrder: true);
    }

    // Camera

    public Vector3 InitSceneCamera(Camera? camera, out Vector2 camMoveRange, out Vector2 camRealMoveRange)
    {
        camMoveRange = camRealMoveRange = default;
        if (camera == null) return default;

        var x = TazuInteractManager.Instance.CamDirtyDict.TryGetValue(TazuSceneCfg.id, out var left)
            ? left
            : StaticFloatPrase.FloatPrase(TazuSceneCfg.camDefaultPos);
        camMoveRange = Extensions.String2Vec2(TazuSceneCfg.camRange);

        // A wider screen shows more at both sides, so the camera's range is narrower.
        var screen = World.Current.Screen;
        var more = camera.OrthographicSize * ((float)screen.Width / screen.Height - GameConfig.STANDARD_SCREEN_RATE);
        camRealMoveRange = new Vector2(camMoveRange.X + more, camMoveRange.Y - more);
        if (camRealMoveRange.X > camRealMoveRange.Y)
        {
            x = (camRealMoveRange.X + camRealMoveRange.Y) / 2;
            camRealMoveRange = new Vector2(x);
        }

        x = Math.Clamp(x, camRealMoveRange.X, camRealMoveRange.Y);
        var place = new Vector3(x, CamMoveFunction(x), 0);
        camera.Node.LocalPosition = place;
        return place;
    }

    // Delayed actions

    /// <summary>Runs an action after some real seconds, or when the scene is left, whichever comes first.</summary>
    public void AddDelayEvent(float seconds, Action? action) => DelayEveList.Add(new(World.Current.Clock.Real + seconds, action));

    public void ExecuteAllDelayEvents()
    {
        while (DelayEveList.Count > 0) RunDelayed(0);
    }

    IEnumerator RunDelayedActions()
    {
        while (true)
        {
            for (var i = 0; i < DelayEveList.Count;)
            {
                if (DelayEveList[i].key > World.Current.Clock.Real) i++;
                else RunDelayed(i);
            }
            yield return null;
        }
    }

    void RunDelayed(int at)
    {
        var action = DelayEveList[at].value;
        DelayEveList.RemoveAt(at);
        try
        {
            action?.Invoke();
        }
        catch (Exception fault)
        {
            Log.Fault(fault, $"delayed action of scene {TazuSceneCfg.sceneName}");
        }
    }

    // Counting touches by area

    Vector2[][] analysisPolygons => field ??= AreasOf(AnalysisCollider);

    static Vector2[][] AreasOf(PolygonShape? shape)
    {
        if (shape == null) return [];
        var place = shape.Node.Position.AsVector2() + shape.Offset;
        return [.. shape.Paths.Select(path => path.Select(point => point + place).ToArray())];
    }

    void OnTouchStartHandle(TazuGesture gesture)
    {
        if (analysisPolygons.Length == 0) return;
        var point = TazuInteractManager.Instance.TazuCam.ScreenToWorld(gesture.ScreenPos);
        var area = Array.FindIndex(analysisPolygons, polygon => TazuInteractUtils.IsPointInPolygon(point.AsVector2(), polygon));
        if (area >= 0) GameCore.Modules.AnalyticsModule.TriggerSceneAreaTimes(TazuSceneCfg, area + 1);
    }

    public virtual void Dispose()
    {
        RemoveEvent();
        DelayRoutine.StopRoutine();
        var manager = TazuInteractManager.Instance;
        manager.ClearAllTweens();
        TazuEffectManager.Instance.ClearAllEffects();
        // Holders first: they are deleted with their contents, and get no OnRemoved for each
        var graph = TazuBehaviourDecoratorBase.RollbackGraph;
        foreach (var index in SceneUnitDict.Keys.OrderBy(index => graph.SourceOf(index.InsId) != null).ToArray()) manager.DeleteUnit(index);
        SceneUnitDict.Clear();
        OrderUnitDict.Clear();
        OrderedUnits.Clear();
        Extensions.ReleaseInstance(TazuScene);
        World.Current.Assets.Sweep();
    }

    public override string ToString() => $"scene {TazuSceneCfg.id} {TazuSceneCfg.sceneName}";
}
