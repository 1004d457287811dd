namespace QuorrinWorld.Interact;

/// <summary>A unit that can be put into holders.</summary>
public interface ITazuPlacer : ITazuBehaviour
{
    EPlacerType PlacerType { get; }

    /// <summary>The unit's holder; null while the unit is on a finger or free.</summary>
    TazuHolderDecorator? PlacerHolder { get; }

    /// <summary>The <see cref="HoldId"/> under which the holder holds the unit.</summary>
    int CurHoldedId { get; set; }

    /// <summary>A mark for holders that order a unit ahead of time. The bases neither set nor read it.</summary>
    bool ifPreOrder { get; set; }

    /// <summary>The height by which a holder orders its contents: the lower unit is drawn in front.</summary>
    float GetInHolderSortCondition();

    /// <summary>Whether the unit is falling to a floor or flying back to its default place.</summary>
    bool ifRollbacking { get; }
}
