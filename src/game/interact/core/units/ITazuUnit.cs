using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// One thing that a child can play with: a shelf, a cup, a door, a character. A reference to a unit is to its
/// outermost behaviour, which passes on inwards whatever it doesn't answer itself.
/// </summary>
public interface ITazuUnit : ITazuSorter, IPreservable, IDisposable
{
    /// <summary>Whether <see cref="IPreservable.SetDirty"/> has any effect. Set at the child's first change, and never cleared.</summary>
    bool OpDirty { get; set; }

    ETazuUnitType UnitType { get; }

    TazuIndex UnitIndex { get; }

    ITazuView UnitView { get; }

    /// <summary>Width and height; (-1, -1) when the asset's row gives none.</summary>
    Vector2 AssetSize { get; }

    /// <summary>Null for a unit in no scene, such as a character in the panel.</summary>
    ITazuScene? UnitInScene { get; set; }

    tazuUnitItem TazuUnitCfg { get; }

    /// <summary>Touch shapes that follow the camera. One that the drawing lacks is null.</summary>
    TouchShape?[] SyncColliders { get; }

    TouchShape[] AllColliders { get; set; }

    Renderer[] AllRenderers { get; set; }

    TazuUnitAudioListener? Listener { get; }

    /// <summary>The index of the finger that a dragger or a finger follower of this unit accepted last.</summary>
    int LatestGestureFingerIndex { get; set; }

    /// <summary>The point that comes to rest on a floor or in a holder.</summary>
    Node TrsDropRoot { get; }

    /// <summary>The point whose height decides what stands in front.</summary>
    Node TrsSortRoot { get; }

    Vector2 DropNodeOffset { get; set; }

    Vector2 SortNodeOffset { get; set; }

    Vector3 DefaultScale { get; }

    bool ifDisposed { get; }

    /// <summary>Decides between hits that lie equally far in front: the highest priority comes first.</summary>
    float GetSelectPriority(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits);

    /// <summary>Whether this hit counts. If not, the touch goes to whatever lies behind.</summary>
    bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits);

    /// <summary>Returns the behaviours to their initial state.</summary>
    void StateReset();

    /// <summary>Gives a mask and the sprites below it consecutive draw orders. Returns the last one.</summary>
    int ReorderSpriteMaskRoot(SpriteMask mask, int baseOrder);

    /// <summary>Gives the sprites below a node consecutive draw orders. Returns the last one.</summary>
    int ReorderSprRoot(Node root, int baseorder);

    /// <summary>Destroys the view's nodes. Called after the unit has been disposed.</summary>
    void OnDelete();

    /// <summary>Called once, when all layers exist and the unit is registered with the manager.</summary>
    void InitUnitDynamic();

    /// <summary>The world point at which holders are looked for when the unit is released.</summary>
    Vector3 GetDragEndValidatePos();

    /// <summary>The outermost behaviour of a class, if the unit has one.</summary>
    T? GetTargetBehaviourDecorator<T>() where T : class;

    /// <inheritdoc cref="GetTargetBehaviourDecorator{T}"/>
    TazuBehaviourDecoratorBase? GetTargetBehaviourDecorator(Type layer);
}
