using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The bare unit inside all its behaviours. It owns the identity, the view, the scene and the save records.</summary>
public abstract class AbsTazuUnit : ITazuUnit
{
    public const string SORT_NODE_NAME = "sortpoint";
    public const string DROP_NODE_NAME = "droppoint";

    static readonly TouchShape?[] DefaultColliders = [null];
    protected static readonly Renderer?[] DefaultRenderers = [null];
    static readonly Vector2 DefaultAssetSize = new(-1);

    Vector2? _dropNodeOffset, _sortNodeOffset;
    Vector2? assetSize;
    TouchShape?[]? _colliders;
    TouchShape[] allColliders = [];

    protected AbsTazuUnit(TazuIndex index, tazuUnitItem unitCfg, tazuAssetItem asset, ITazuScene? scene)
    {
        UnitIndex = index;
        TazuUnitCfg = unitCfg;
        UnitInScene = scene;
        Outermost = this;
        DirtyData = TazuInteractManager.Instance.UnitDirtyDict.GetValueOrDefault(index.InsId) ?? new UnitDirtyData(index);
        UnitView = NamedClasses.Make((ETazuViewType)asset.assetType, index, scene?.TazuScene, asset) as ITazuView
            ?? new TazuCustomView(index, scene?.TazuScene, asset);

        var view = UnitView.TrsTazu;
        view.Name = $"{index.InsId} {unitCfg.id} {unitCfg.unitName} {asset.assetPath[(asset.assetPath.LastIndexOf('/') + 1)..]}";
        DefaultScale = unitCfg.unitScale.Length == 0 ? TazuInteractUtils.DefScale : Extensions.String2Vec3(unitCfg.unitScale);
        TrsSortRoot = view.Find(SORT_NODE_NAME) ?? view;
        TrsDropRoot = view.Find(DROP_NODE_NAME) ?? TrsSortRoot;
        AllColliders = [.. view.GetAllBelow<TouchShape>(inactiveToo: true)];
        AllRenderers = [.. view.GetAllBelow<Renderer>(inactiveToo: true)];
        Listener = view.Get<TazuUnitAudioListener>();
    }

    public abstract ETazuUnitType UnitType { get; }

    /// <summary>A step of initialisation for derived unit classes.</summary>
    public abstract void InitUnit();

    /// <summary>The outermost layer: the object that the dictionaries hold for this unit.</summary>
    internal ITazuUnit Outermost { get; set; }

    public bool OpDirty { get; set; }
    public TazuIndex UnitIndex { get; }
    public ITazuView UnitView { get; }
    public ITazuScene? UnitInScene { get; set; }
    public tazuUnitItem TazuUnitCfg { get; }
    public UnitDirtyData DirtyData { get; set; }
    public Renderer[] AllRenderers { get; set; }
    public TazuUnitAudioListener? Listener { get; }
    public int LatestGestureFingerIndex { get; set; }
    public Node TrsDropRoot { get; }
    public Node TrsSortRoot { get; }
    public Vector3 DefaultScale { get; }
    public bool ifDisposed { get; private set; }

    public TouchShape[] AllColliders
    {
        get => allColliders;
        set
        {
            var owners = TazuInteractManager.Instance.ShapeOwners;
            owners.Remove(UnitIndex, allColliders);
            owners.Add(UnitIndex, allColliders = value);
        }
    }

    public TouchShape?[] SyncColliders => _colliders ??= TazuUnitCfg is { isSyncWithCameraMove: 1, syncTriggers: [_, ..] paths }
        ? [.. paths.Select(path => UnitView.TrsTazu.Find(path)?.Get<TouchShape>())]
        : DefaultColliders;

    public Vector2 AssetSize => assetSize ??= UnitView.TazuAssetCfg.assetSize is { Length: > 0 } size
        ? Extensions.String2Vec2(size) * DefaultScale.X
        : DefaultAssetSize;

    public Vector2 DropNodeOffset
    {
        get => _dropNodeOffset ?? HeightOf(TrsDropRoot);
        set => _dropNodeOffset = value;
    }

    public Vector2 SortNodeOffset
    {
        get => _sortNodeOffset ?? HeightOf(TrsSortRoot);
        set => _sortNodeOffset = value;
    }

    /// <summary>A point's height above the drawing's origin. Zero when the drawing lacks the point, and its root stands in.</summary>
    Vector2 HeightOf(Node point) => point == UnitView.TrsTazu ? Vector2.Zero : new Vector2(0, point.LocalPosition.Y);

    public TazuRenderOrder RenderOrder
    {
        get => UnitView.RenderOrder;
        set => UnitView.RenderOrder = value;
    }

    public virtual void ReOrder(int baseOrder, bool ifSaveOrder) => UnitView.ReOrder(baseOrder, ifSaveOrder);

    public virtual float OrderCondition() => StaticFloatPrase.FloatPrase(TazuUnitCfg.defaultSortOrder);

    /// <summary>Hands the unit's records to the manager for the next save, if <see cref="OpDirty"/> is set and it is in a scene.</summary>
    public void SetDirty(bool val)
    {
        if (OpDirty && UnitInScene != null && !ifDisposed) Events.RECORD_DIRTY_UNIT.Send(DirtyData);
    }

    public virtual void LoadDefUnitRotAndScaleData()
    {
        var view = UnitView.TrsTazu;
        view.LocalScale = DefaultScale;
        view.LocalAngle = Extensions.String2Vec3(TazuUnitCfg.unitRotate).Z;
    }

    public virtual void LoadDefPosData() =>
        UnitView.TrsTazu.LocalPosition = new Vector3(Extensions.String2Vec2(TazuUnitCfg.unitPos), 0);

    public float GetSelectPriority(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) => RenderOrder.OrderMin;

    public bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) => true;

    public int ReorderSprRoot(Node root, int baseorder)
    {
        foreach (var sprite in root.GetAllBelow<Sprite>(inactiveToo: true)) sprite.Order = ++baseorder;
        return baseorder;
    }

    public int ReorderSpriteMaskRoot(SpriteMask mask, int baseOrder) => AbsTazuView.Number(mask, baseOrder);

    public void StateReset() { }

    public void InitUnitDynamic() { }

    public virtual Vector3 GetDragEndValidatePos() => UnitView.TrsTazu.Position with { Y = TrsDropRoot.Position.Y };

    public T? GetTargetBehaviourDecorator<T>() where T : class => null;

    public TazuBehaviourDecoratorBase? GetTargetBehaviourDecorator(Type layer) => null;

    public void OnDelete() => UnitView.OnDelete();

    public virtual void Dispose()
    {
        if (ifDisposed) return;
        UnitView.Dispose();
        AllColliders = [];
        ifDisposed = true;
    }
}
