using System.Collections;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of all scenes: builds its units with all that is saved of them, and keeps them in order.</summary>
public abstract class AbsTazuScene : ITazuScene
{
    /// <summary>This close to the highest order the scene is numbered from the beginning again.</summary>
    const int MAX_SORTORDER_THRESHOLD = 10;

    static readonly Vector3 Default_Scene_Local_Pos = new(0, 0, 10);

    readonly List<DKValue<double, Action?>> DelayEveList = [];
    readonly Vector2[][] analysisPolygons;

    protected AbsTazuScene(Node root, tazuSceneItem row)
    {
        TazuSceneCfg = row;
        CamMoveFunction = TazuInteractManager.Instance.GetCameraMovePath(row.id);
        TazuScene = Extensions.InstantiateGameobject(row.sceneTemplate) ?? new Node(row.sceneName);
        TazuScene.SetParent(root, keepPose: false);
        (TazuScene.LocalPosition, TazuScene.LocalAngle, TazuScene.LocalScale) = (Default_Scene_Local_Pos, 0, Vector3.One);
        analysisPolygons = AnalysisAreas(TazuScene);
        Listeners = new Listeners(this);
        AddEvent();
        TazuScene.Run(RunDelayedActions());
    }

    public OrderedDictionary<TazuIndex, ITazuUnit> SceneUnitDict { get; } = [];

    public OrderedDictionary<TazuIndex, ITazuUnit> OrderUnitDict { get; } = [];

    /// <summary>The units that the scene orders, from back to front, each with its orders.</summary>
    public List<DKValue<TazuIndex, TazuRenderOrder>> OrderedUnits { get; } = [];

    public Node TazuScene { get; }

    public abstract ETazuSceneType SceneType { get; }

    public tazuSceneItem TazuSceneCfg { get; }

    public Func<float, float> CamMoveFunction { get; }

    public TazuRenderOrder RenderOrder { get; set; }

    /// <summary>What the scene listens to, until it is left.</summary>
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
        if (!TazuIndex.SceneIndDict.TryGetValue(TazuSceneCfg.id, out var roots))
            TazuIndex.SceneIndDict[TazuSceneCfg.id] = roots = [.. TazuSceneCfg.sceneUnits.Select(row => TazuIndex.CreateNew(row).InsId)];

        foreach (var insId in roots)
            if (TazuIndex.TryFindIndByInsId(insId, out var index)) LoadRootUnit(index);
        ReOrder(0, true);
    }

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

    public virtual float OrderCondition() => 0;

    /// <summary>Sorts the scene's own units and numbers all of them.</summary>
    public virtual void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        OrderedUnits.Clear();
        OrderedUnits.AddRange(OrderUnitDict.OrderBy(unit => unit.Value.OrderCondition()).Select(unit => new DKValue<TazuIndex, TazuRenderOrder>(unit.Key, TazuRenderOrder.RenderDefault)));
        RenderOrder = new TazuRenderOrder(baseOrder + 1, NumberFrom(0, baseOrder + 1));
    }

    /// <summary>Numbers again after a unit has changed: itself, and all that lie before it.</summary>
    public virtual void ReorderAll(ITazuUnit? unit)
    {
        if (RenderOrder.OrderMax >= Renderer.HighestOrder - MAX_SORTORDER_THRESHOLD)
        {
            ReOrder(0, true);
            return;
        }
        if (unit == null) return;
        var at = OrderedUnits.FindIndex(ordered => ordered.key == unit.UnitIndex);
        if (at < 0) unit.ReOrder(unit.RenderOrder.OrderMin - 1, true);
        else RenderOrder = RenderOrder with { OrderMax = NumberFrom(at, unit.RenderOrder.OrderMin - 1) };
    }

    public virtual void ReorderAll(TazuIndex index)
    {
        if (SceneUnitDict.TryGetValue(index, out var unit)) ReorderAll(unit);
    }

    public virtual void ReorderFromBegin()
    {
        if (OrderedUnits is [var first, ..]) ReorderAll(first.key);
    }

    int NumberFrom(int at, int order)
    {
        for (; at < OrderedUnits.Count; at++)
        {
            var index = OrderedUnits[at].key;
            if (!SceneUnitDict.TryGetValue(index, out var unit) || TazuBehaviourDecoratorBase.RollbackGraph.SourceOf(index.InsId) != null) continue;    // gone, or ordered by its holder
            unit.ReOrder(order, true);
            OrderedUnits[at] = new(index, unit.RenderOrder);
            order = unit.RenderOrder.OrderMax;
        }
        return order;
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

        // A wider screen sees more at both sides, so its camera has less way to go.
        var screen = World.Current.Screen;
        var more = camera.OrthographicSize * ((float)screen.Width / screen.Height - GameConfig.STANDARD_SCREEN_RATE);
        camRealMoveRange = new Vector2(camMoveRange.X + more, camMoveRange.Y - more);
        if (camRealMoveRange.X > camRealMoveRange.Y) camRealMoveRange = new Vector2(x = (camRealMoveRange.X + camRealMoveRange.Y) / 2);

        var place = new Vector3(Math.Clamp(x, camRealMoveRange.X, camRealMoveRange.Y), CamMoveFunction(x), 0);
        camera.Node.LocalPosition = place;
        return place;
    }

    // Delayed actions

    /// <summary>Something that is to happen after some real seconds, or when the scene is left, whichever comes first.</summary>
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

    // Which parts of a scene are touched

    static Vector2[][] AnalysisAreas(Node scene)
    {
        if (scene.Get<PolygonShape>() is not { } shape) return [];
        var place = scene.Position.AsVector2() + shape.Offset;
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
        var manager = TazuInteractManager.Instance;
        manager.ClearAllTweens();
        TazuEffectManager.Instance.ClearAllEffects();
        foreach (var index in SceneUnitDict.Keys.ToArray()) manager.DeleteUnit(index);
        SceneUnitDict.Clear();
        OrderUnitDict.Clear();
        OrderedUnits.Clear();
        Extensions.ReleaseInstance(TazuScene);
        World.Current.Assets.Sweep();
    }

    public override string ToString() => $"scene {TazuSceneCfg.id} {TazuSceneCfg.sceneName}";
}
