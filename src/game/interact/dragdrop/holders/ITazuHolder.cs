using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Something in which units lie.</summary>
public interface ITazuContainer
{
    /// <summary>What lies in it, and how; see <see cref="HoldId"/>.</summary>
    OrderedDictionary<TazuIndex, int> ContainedUnits { get; }

    /// <summary>The nodes under which they hang, by the way in which they lie there.</summary>
    OrderedDictionary<int, Node> UsedHoldRootDict { get; }
}

/// <summary>A place to put things.</summary>
public interface ITazuHolder : ITazuBehaviour, ITazuContainer
{
    EHolderType HolderType { get; }

    /// <summary>Where it is met.</summary>
    TriggerShape TriggerInfo { get; }

    /// <summary>The largest thing that it takes; -1 on an axis takes all.</summary>
    Vector2 HolderSize { get; }

    /// <summary>Whether it would take a unit that is let go here, and how that would lie.</summary>
    bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId);

    /// <summary>Takes a unit.</summary>
    /// <param name="worldpos">Where it was let go.</param>
    /// <param name="ifOrder">Whether the scene finds out anew what lies before what.</param>
    /// <param name="ifImmediately">Whether it lies there at once instead of moving there.</param>
    /// <returns>The node under which it hangs now; null when it wasn't taken.</returns>
    Node? SetPlacerOnHolder(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifOrder, bool ifImmediately);

    /// <summary>Forgets a unit, which is somebody else's from now on.</summary>
    void RemovePlacer(TazuPlacerDecoratorBase placer);

    /// <summary>Whether a unit that is let go over this touch shape is let go over this holder.</summary>
    bool GetHolderFilterCondition(TazuPlacerDecoratorBase placer, DKValue<TazuIndex, RayHit> raycast);
}
