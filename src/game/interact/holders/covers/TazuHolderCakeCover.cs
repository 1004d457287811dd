namespace QuorrinWorld.Interact;

/// <summary>A cake stand with a cover of glass. What is put on it counts as closing the cover, what is lifted as opening it.</summary>
public sealed class TazuHolderCakeCover(ITazuUnit inner, int behaviourId) : TazuHolderWithCover(inner, behaviourId)
{
    /// <summary>The cake is seen through the glass.</summary>
    protected override void Reveal(ITazuUnit unit, bool isShown)
    {
        foreach (var shape in unit.AllColliders) shape.Enabled = isShown;
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        if (IsSceneReady) Send(Events.PUT_DOWN_CAKE_COVER, new(UnitIndex, 0));    // a cake remembers by itself whether it was covered
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        Send(Events.PUT_UP_CAKE_COVER, new(UnitIndex, 0));
    }
}
