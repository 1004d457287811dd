using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>The same for things that rest on their middle, not on their foot, such as pictures on a nail.</summary>
public class TazuHolderNormalPivot(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    protected override Vector3 GetDropOffset(TazuPlacerDecoratorBase placer) => Vector3.Zero;
}

public class NormalPivotHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
