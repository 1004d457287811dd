using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A cart that rattles when listed things are put in: <c>validHolderIds=7 validPlacerIds=1,4..9 triggerId=5204</c>.</summary>
public sealed class SupermarketShoppingCart_Listener : TazuUnitAudioListener
{
    int[] validHolderIds = [];
    (int First, int Last)[] validPlacerIds = [];
    [Sound] int triggerId;

    public override void Read(Settings settings)
    {
        validHolderIds = settings.Ints("validHolderIds");
        validPlacerIds = settings.Runs("validPlacerIds");
        triggerId = settings.Int("triggerId");
    }

    protected override void AddEvent() =>
        On(Events.TRIGGER_SUPERMARKET_SHOPPINGCART_PLACE_AUDIO_EVENT, (listener, cart, thing) =>
        {
            var isListed = validHolderIds.Contains(cart.Uid) && validPlacerIds.Any(run => run.First <= thing.Uid && thing.Uid <= run.Last);
            if (listener == this && isListed) Extensions.PlaySound(triggerId);
        });
}
