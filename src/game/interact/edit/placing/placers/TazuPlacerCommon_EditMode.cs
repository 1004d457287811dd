namespace QuorrinWorld.Interact;

/// <summary>Base of the placers of furniture. Each kind of piece has a surface of its own: floor, rug area, wall or ceiling.</summary>
public abstract class TazuPlacerCommon_EditMode(ITazuUnit inner, int behaviourId) : TazuPlacerDecoratorBase(inner, behaviourId), ITazuEdit;
