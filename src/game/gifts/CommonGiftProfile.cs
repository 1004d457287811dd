namespace QuorrinWorld.Interact;

/// <summary>How often each gift was received.</summary>
public sealed class CommonGiftProfile
{
    public OrderedDictionary<int, int> ReceivedGifts = [];
}
