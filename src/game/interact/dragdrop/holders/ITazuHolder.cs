using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Something that contains units.</summary>
public interface ITazuContainer
{
    /// <summary>The held units, each with its <see cref="HoldId"/>.</summary>
    OrderedDictionary<TazuIndex, int> ContainedUnits { get; }

    /// <summary>The hold roots by hold id: the nodes to which held units are parented.</summary>
    OrderedDictionary<int, Node> UsedHoldRootDict { get; }
}

/// <summary>A place to put things.</summary>
public interface ITazuHolder : ITazuBehaviour, ITazuContainer
{
    EHolderType HolderType { get; }

    /// <summary>The touch shape over which a unit must be released to be offered to this holder.</summary>
    TriggerShape TriggerInfo { get; }

    /// <summary>The largest asset size that the holder accepts; -1 on an axis means no limit.</summary>
    Vector2 HolderSize { get; }

    /// <summary>Whether the holder accepts a released unit, and under which hold id.</summary>
    bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId);

    /// <summary>Takes a unit, moves it to its resting place and saves that place.</summary>
    /// <param name="worldpos">Where the unit was released.</param>
    /// <param name="ifOrder">Whether the caller is going to renumber the draw order. The bases don't read it.</param>
    /// <param name="ifImmediately">Whether the unit jumps to its place instead of moving there.</param>
    /// <returns>The unit's new parent; null when the holder has no hold root for the id.</returns>
    Node? SetPlacerOnHolder(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifOrder, bool ifImmediately);

    /// <summary>Removes a unit from the contents because another holder takes it.</summary>
    void RemovePlacer(TazuPlacerDecoratorBase placer);

    /// <summary>Whether a hit under a released unit counts as a hit on this holder.</summary>
    bool GetHolderFilterCondition(TazuPlacerDecoratorBase placer, DKValue<TazuIndex, RayHit> raycast);
}
