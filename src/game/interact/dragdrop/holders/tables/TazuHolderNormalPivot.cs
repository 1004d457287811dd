using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>A nail for a picture: a plain holder on which a unit's origin rests, not its drop node.</summary>
public class TazuHolderNormalPivot(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    protected override Vector3 GetDropOffset(TazuPlacerDecoratorBase placer) => Vector3.Zero;
}

public class NormalPivotHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
