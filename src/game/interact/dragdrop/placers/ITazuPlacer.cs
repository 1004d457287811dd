namespace QuorrinWorld.Interact;

/// <summary>Something that can be put somewhere.</summary>
public interface ITazuPlacer : ITazuBehaviour
{
    EPlacerType PlacerType { get; }

    /// <summary>Who holds it; null while it is in a hand or in the air.</summary>
    TazuHolderDecorator? PlacerHolder { get; }

    /// <summary>How it lies there; see <see cref="HoldId"/>.</summary>
    int CurHoldedId { get; set; }

    /// <summary>The height that decides what it stands before; what stands lower stands nearer.</summary>
    float GetInHolderSortCondition();

    /// <summary>Whether it is on its way to a place.</summary>
    bool ifRollbacking { get; }
}
