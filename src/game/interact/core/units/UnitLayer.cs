using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The forwarding half of a behaviour. Virtual members go to the next layer inwards unless they are overridden; the
/// others go straight to the bare unit.
/// </summary>
public abstract class UnitLayer : ITazuUnit
{
    readonly AbsTazuUnit bare;

    private protected UnitLayer(ITazuUnit inner)
    {
        Decorator = inner;
        bare = inner as AbsTazuUnit ?? ((UnitLayer)inner).bare;
        bare.Outermost = this;
    }

    /// <summary>The next layer inwards: the previous behaviour, or the bare unit.</summary>
    public ITazuUnit Decorator { get; }

    /// <summary>Takes the outermost layer off its unit.</summary>
    private protected void Detach() => bare.Outermost = Decorator;

    /// <summary>The outermost layer: the object that the dictionaries hold for this unit.</summary>
    public ITazuUnit Outermost => bare.Outermost;

    /// <summary>Always reads as true on a layer. Setting it sets the bare unit's flag.</summary>
    public bool OpDirty
    {
        get => true;
        set => bare.OpDirty = value;
    }

    public ETazuUnitType UnitType => bare.UnitType;
    public TazuIndex UnitIndex => bare.UnitIndex;
    public ITazuView UnitView => bare.UnitView;
    public tazuUnitItem TazuUnitCfg => bare.TazuUnitCfg;
    public TouchShape?[] SyncColliders => bare.SyncColliders;
    public TouchShape[] AllColliders { get => bare.AllColliders; set => bare.AllColliders = value; }
    public Renderer[] AllRenderers { get => bare.AllRenderers; set => bare.AllRenderers = value; }
    public int LatestGestureFingerIndex { get => bare.LatestGestureFingerIndex; set => bare.LatestGestureFingerIndex = value; }
    public bool ifDisposed => bare.ifDisposed;
    public UnitDirtyData DirtyData { get => bare.DirtyData; set => bare.DirtyData = value; }
    public void OnDelete() => bare.OnDelete();

    public virtual ITazuScene? UnitInScene { get => Decorator.UnitInScene; set => Decorator.UnitInScene = value; }
    public virtual TazuRenderOrder RenderOrder { get => Decorator.RenderOrder; set => Decorator.RenderOrder = value; }
    public virtual Node TrsDropRoot => Decorator.TrsDropRoot;
    public virtual Node TrsSortRoot => Decorator.TrsSortRoot;
    public virtual Vector2 DropNodeOffset { get => Decorator.DropNodeOffset; set => Decorator.DropNodeOffset = value; }
    public virtual Vector2 SortNodeOffset { get => Decorator.SortNodeOffset; set => Decorator.SortNodeOffset = value; }
    public virtual Vector3 DefaultScale => Decorator.DefaultScale;
    public virtual Vector2 AssetSize => Decorator.AssetSize;
    public virtual TazuUnitAudioListener? Listener => Decorator.Listener;

    public virtual void SetDirty(bool val) => Decorator.SetDirty(val);
    public virtual void LoadDefUnitRotAndScaleData() => Decorator.LoadDefUnitRotAndScaleData();
    public virtual void LoadDefPosData() => Decorator.LoadDefPosData();
    public virtual void ReOrder(int baseOrder, bool ifSaveOrder) => Decorator.ReOrder(baseOrder, ifSaveOrder);
    public virtual float OrderCondition() => Decorator.OrderCondition();

    public virtual float GetSelectPriority(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        Decorator.GetSelectPriority(hit, hits);

    public virtual bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        Decorator.CanBeSelected(hit, hits);

    public virtual int ReorderSprRoot(Node root, int baseorder) => Decorator.ReorderSprRoot(root, baseorder);
    public virtual int ReorderSpriteMaskRoot(SpriteMask mask, int baseOrder) => Decorator.ReorderSpriteMaskRoot(mask, baseOrder);
    public virtual void StateReset() => Decorator.StateReset();
    public virtual void InitUnitDynamic() => Decorator.InitUnitDynamic();
    public virtual Vector3 GetDragEndValidatePos() => Decorator.GetDragEndValidatePos();

    public virtual T? GetTargetBehaviourDecorator<T>() where T : class =>
        this as T ?? Decorator.GetTargetBehaviourDecorator<T>();

    public virtual TazuBehaviourDecoratorBase? GetTargetBehaviourDecorator(Type layer) =>
        layer.IsInstanceOfType(this) ? this as TazuBehaviourDecoratorBase : Decorator.GetTargetBehaviourDecorator(layer);

    public virtual void Dispose() => Decorator.Dispose();
}
