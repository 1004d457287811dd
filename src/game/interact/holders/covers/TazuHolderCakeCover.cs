using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A cake stand. Whatever is put on it counts as closing the cover, and whatever is lifted as opening it.</summary>
public sealed class TazuHolderCakeCover(ITazuUnit inner, int behaviourId) : TazuHolderWithCover(inner, behaviourId)
{
    protected override Node? Place(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        Send(Events.PUT_DOWN_CAKE_COVER, new(UnitIndex, 0));
        return base.Place(placer, holdTypeId, worldpos, ifImmediately);
    }

    protected override void OnLeft(TazuIndex unit)
    {
        base.OnLeft(unit);
        Send(Events.PUT_UP_CAKE_COVER, new(UnitIndex, 0));
    }
}
