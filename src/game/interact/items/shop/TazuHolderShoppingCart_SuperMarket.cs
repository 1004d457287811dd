namespace QuorrinWorld.Interact;

/// <summary>A trolley: it is pushed about with its goods, takes neither characters nor other trolleys, and clatters.</summary>
public class TazuHolderShoppingCart_SuperMarket(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropperDraggable(inner, behaviourId)
{
    protected override bool Wants(TazuPlacerDecoratorBase placer)
    {
        var holder = placer.Outermost.GetTargetBehaviourDecorator<TazuHolderDecorator>();
        return holder is not (TazuHolderRoleNew or TazuHolderShoppingCart_SuperMarket);
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        var isRestored = ifLoadDirtyState && !ifDirtyValid;    // the first alone is also true when a reset brings a thing home
        if (!isRestored) Send(Events.TRIGGER_SUPERMARKET_SHOPPINGCART_PLACE_AUDIO_EVENT, new(Listener, UnitIndex, placer.UnitIndex));
    }
}

public class ShoppingCartHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
