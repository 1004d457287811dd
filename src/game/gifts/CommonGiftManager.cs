using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Hands out gifts on request, and owns the count of received gifts, which survives a wipe.</summary>
public sealed class CommonGiftManager : Singleton<CommonGiftManager>
{
    readonly Listeners listeners;

    public CommonGiftManager()
    {
        listeners = new Listeners(this);
        listeners.On(Events.TRY_RECEIVE_COMMON_GIFT, TryDispatchCommonGiftHandle);
    }

    public CommonGiftProfile GiftSaveProfile { get; set; } = new();

    /// <summary>Who hands out the gifts of each <see cref="ECommonGiftType"/>.</summary>
    public Dictionary<int, ICommonGiftHandler> GiftHandler { get; } = [];

    public void Init()
    {
        TazuInteractUtils.Instance.LoadGiftData();
        InitGiftHandler();
    }

    public void InitGiftHandler()
    {
        GiftHandler.Clear();
        foreach (var type in Enum.GetValues<ECommonGiftType>())
        {
            if (type.GetSpecificAttrFromEnum<CommonGiftAttribute>() is not { } attribute) continue;
            var handler = (ICommonGiftHandler)Activator.CreateInstance(attribute.CommonGiftType, GiftSaveProfile)!;
            handler.InitHandler();
            GiftHandler[(int)type] = handler;
        }
    }

    /// <summary>A gift without a row or a handler is not answered.</summary>
    void TryDispatchCommonGiftHandle(int giftId)
    {
        if (DataManager.Instance.GetCommonGiftItemByID(giftId) is not { } gift) return;
        if (!GiftHandler.TryGetValue(gift.giftType, out var handler)) return;
        handler.DispatchGift(gift);
        handler.GiftDispatchComplete();
    }

    public override void Dispose() => listeners.End();
}
