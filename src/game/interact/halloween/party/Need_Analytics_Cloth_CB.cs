namespace QuorrinWorld.Interact;

/// <summary>Marks a costume whose wearing is counted.</summary>
public sealed class Need_Analytics_Cloth_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour()
    {
        Cloth_Halloween_CB.allcloth.Add(UnitIndex.InsId);
        AtEnd(() => Cloth_Halloween_CB.allcloth.Remove(UnitIndex.InsId));
    }
}
