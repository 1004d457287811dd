using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A cart that rattles when certain things are put into it: <c>validHolderIds=.. validPlacerIds=.. triggerId=5204</c>.</summary>
public sealed class SupermarketShoppingCart_Listener : TazuUnitAudioListener
{
    int[] validHolderIds = [], validPlacerIds = [];
    [Sound] int triggerId;

    public override void Read(Settings settings)
    {
        validHolderIds = settings.Ints("validHolderIds");
        validPlacerIds = settings.Ints("validPlacerIds");
        triggerId = settings.Int("triggerId");
    }

    protected override void AddEvent() =>
        On(Events.TRIGGER_SUPERMARKET_SHOPPINGCART_PLACE_AUDIO_EVENT, put =>
        {
            var isListed = validHolderIds.Contains(put.value1.Uid) && validPlacerIds.Contains(put.value2.Uid);
            if (put.key == this && isListed) Extensions.PlaySound(triggerId);
        });
}
