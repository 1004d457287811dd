using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// One thing that a child can play with: a shelf, a cup, a door, a character. Whoever has a unit has its outermost
/// behaviour, which answers for the whole.
/// </summary>
public interface ITazuUnit : ITazuSorter, IPreservable, IDisposable
{
    /// <summary>Whether changes are to be saved: from the first time that the child changes something.</summary>
    bool OpDirty { get; set; }

    ETazuUnitType UnitType { get; }

    TazuIndex UnitIndex { get; }

    ITazuView UnitView { get; }

    /// <summary>Width and height; (-1, -1) when its row gives none.</summary>
    Vector2 AssetSize { get; }

    /// <summary>Null for a unit in no scene, such as a character in the panel.</summary>
    ITazuScene? UnitInScene { get; set; }

    tazuUnitItem TazuUnitCfg { get; }

    /// <summary>Touch shapes that follow the camera. One that the drawing lacks is null.</summary>
    TouchShape?[] SyncColliders { get; }

    TouchShape[] AllColliders { get; set; }

    Renderer[] AllRenderers { get; set; }

    TazuUnitAudioListener? Listener { get; }

    /// <summary>The finger that touched it last.</summary>
    int LatestGestureFingerIndex { get; set; }

    /// <summary>The point that comes to rest on a floor or in a holder.</summary>
    Node TrsDropRoot { get; }

    /// <summary>The point whose height decides what stands in front.</summary>
    Node TrsSortRoot { get; }

    Vector2 DropNodeOffset { get; set; }

    Vector2 SortNodeOffset { get; set; }

    Vector3 DefaultScale { get; }

    bool ifDisposed { get; }

    /// <summary>How much it wants the touch, among all that lie under the finger.</summary>
    float GetSelectPriority(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits);

    /// <summary>Whether a touch at this place is for it; otherwise the touch goes on to what lies behind.</summary>
    bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits);

    void StateReset();

    /// <summary>Numbers a mask and the sprites below it, and answers the last order given.</summary>
    int ReorderSpriteMaskRoot(SpriteMask mask, int baseOrder);

    /// <summary>Numbers the sprites below a node, and answers the last order given.</summary>
    int ReorderSprRoot(Node root, int baseorder);

    /// <summary>The unit is gone: lets go of what it shows.</summary>
    void OnDelete();

    /// <summary>Once, when the unit is complete and everybody can find it.</summary>
    void InitUnitDynamic();

    /// <summary>The point under which a released unit looks for a place.</summary>
    Vector3 GetDragEndValidatePos();

    /// <summary>The outermost behaviour of a class, if the unit has one.</summary>
    T? GetTargetBehaviourDecorator<T>() where T : class;

    /// <inheritdoc cref="GetTargetBehaviourDecorator{T}"/>
    TazuBehaviourDecoratorBase? GetTargetBehaviourDecorator(Type layer);
}
