namespace QuorrinWorld.Interact;

/// <summary>A thing on wheels.</summary>
public class TazuPlacerShoppingCart(ITazuUnit inner, int behaviourId) : FloorsOnlyPlacer(inner, behaviourId);
