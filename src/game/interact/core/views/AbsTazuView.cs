using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Base of all views. A view instantiates its unit's drawing, parents it to the scene, and gives its renderers
/// consecutive draw orders.
/// </summary>
public abstract class AbsTazuView : ITazuView
{
    /// <summary>The layer of everything in a scene.</summary>
    public const Layer TazuObjLayer = GameConfig.TazuLayer;

    protected AbsTazuView(TazuIndex index, Node? sceneRoot, tazuAssetItem asset)
    {
        (UnitIndex, SceneRoot, TazuAssetCfg) = (index, sceneRoot, asset);
        TazuObj = TrsTazu = Extensions.InstantiateGameobject(asset.assetPath) ?? new Node(asset.assetPath);
        if (sceneRoot != null) TrsTazu.SetParent(sceneRoot);
        TrsTazu.SetLayerBelow(TazuObjLayer);
        foreach (var sprite in TrsTazu.GetAllBelow<Sprite>(inactiveToo: true))
            if (sprite.Material == Material.Sprite) sprite.Material = TazuInteractUtils.Instance.MatOrigin;
        Listeners = new Listeners(this);
        AddEvent();
    }

    public virtual ETazuViewType ViewType => (ETazuViewType)TazuAssetCfg.assetType;

    public virtual tazuAssetItem TazuAssetCfg { get; }

    public virtual Node? TazuObj { get; private set; }

    public virtual Node TrsTazu { get; }

    public virtual Node? SceneRoot { get; }

    public virtual TazuIndex UnitIndex { get; }

    public virtual TazuRenderOrder RenderOrder { get; set; }

    /// <summary>The view's event subscriptions; they end when the view is disposed.</summary>
    protected Listeners Listeners { get; }

    public virtual void AddEvent()
    {
        Listeners.On(Events.CHANGE_VIEW_UNDER_SPRITE_MASK, ChangeSpViewHideInMaskHandle);
        Listeners.On(Events.RESET_VIEW_NORMAL_MASK_STATE, ResetSpMaskStateHandle);
    }

    void ChangeSpViewHideInMaskHandle(ITazuView view) => SetMaskInteraction(view, MaskInteraction.VisibleInside);

    void ResetSpMaskStateHandle(ITazuView view) => SetMaskInteraction(view, MaskInteraction.None);

    void SetMaskInteraction(ITazuView view, MaskInteraction masks)
    {
        if (view != this) return;
        foreach (var sprite in TrsTazu.GetAllBelow<Sprite>(inactiveToo: true)) sprite.MaskInteraction = masks;
    }

    public virtual void ReOrder(int baseOrder, bool ifSaveOrder) => DefaultReorder(baseOrder, ifSaveOrder);

    /// <summary>Numbers all renderers in the order of the node tree.</summary>
    protected void DefaultReorder(int baseOrder, bool ifSaveOrder) =>
        Keep(baseOrder, NumberBelow(TrsTazu, baseOrder + 1, isRoot: true), ifSaveOrder);

    /// <summary>Numbers renderers from <paramref name="baseOrder"/> + 2 on, and returns the last order used.</summary>
    protected static int Number<T>(List<T> renderers, int baseOrder) where T : Renderer
    {
        var order = baseOrder + 1;
        foreach (var renderer in renderers) renderer.Order = ++order;
        return order;
    }

    /// <summary>Stores the range from <paramref name="baseOrder"/> + 1 to the last order given as <see cref="RenderOrder"/>.</summary>
    protected void Keep(int baseOrder, int last, bool ifSaveOrder)
    {
        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, last);
    }

    int NumberBelow(Node node, int order, bool isRoot = false)
    {
        var (mask, group) = ((SpriteMask?)null, (SortingGroup?)null);
        foreach (var component in node.Components)
        {
            if (component is SortingGroup found) group = found;
            else if (component is Renderer renderer && (isRoot || !IsInsideArmature(renderer)))
            {
                renderer.Order = ++order;
                mask ??= renderer as SpriteMask;
            }
        }
        if (mask != null) order = ReorderSpriteMaskRoot(mask, order);
        if (group != null) group.Order = ++order;
        if (!isRoot && (mask != null || group is Armature)) return order;    // these number their own parts
        foreach (var child in node.Children) order = NumberBelow(child, order);
        return order;
    }

    /// <summary>A picture on an armature's own node is drawn behind the armature's other parts, and keeps its order among them.</summary>
    internal static bool IsInsideArmature(Renderer renderer) => renderer is not Armature && renderer.Node.Get<Armature>() != null;

    public virtual int ReorderSpriteMaskRoot(SpriteMask mask, int baseOrder) => Number(mask, baseOrder);

    /// <summary>Numbers a mask and the sprites below it, and returns the last order given.</summary>
    internal static int Number(SpriteMask mask, int baseOrder)
    {
        mask.BackOrder = ++baseOrder;
        foreach (var sprite in mask.Node.GetAllBelow<Sprite>(inactiveToo: true)) sprite.Order = ++baseOrder;
        return mask.FrontOrder = ++baseOrder;
    }

    public virtual float OrderCondition() => TrsTazu.Position.Y;

    public virtual void OnDelete()
    {
        if (TazuObj == null) return;
        Extensions.ReleaseInstance(TazuObj);
        TazuObj = null;
    }

    public virtual void RemoveEvent() => Listeners.End();

    public virtual void Dispose() => RemoveEvent();

    public override string ToString() => $"{GetType().Name} of unit {TrsTazu.Name}";
}
