namespace QuorrinWorld.Interact;

/// <summary>A pan, carried with what lies in it.</summary>
public sealed class TazuHolderStovePan_SuperMarket(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropperDraggable(inner, behaviourId);

public class StovePanSuperMarketHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
