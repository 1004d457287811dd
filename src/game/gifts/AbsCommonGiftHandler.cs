using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>What has become of a request for a gift.</summary>
public enum EGiftHandleCode
{
    SUCCESS = 0,

    /// <summary>The child has it already.</summary>
    HAS_REPEATED = 1,
    UNDEFINED_ERROR = 2,
}

/// <summary>Hands out the gifts of one type.</summary>
public interface ICommonGiftHandler
{
    EGiftHandleCode HandleCode { get; }

    ECommonGiftType GiftType { get; }

    /// <summary>The gift that was asked for last.</summary>
    commonGiftItem? GiftCfg { get; set; }

    ECommonGiftReceiveType ReceiveType { get; }

    void InitHandler();

    void DispatchGift(commonGiftItem giftCfg);

    /// <summary>Answers whoever has asked for the gift.</summary>
    void GiftDispatchComplete();
}

/// <param name="profile">Where received gifts are counted.</param>
public abstract class AbsCommonGiftHandler(CommonGiftProfile profile) : ICommonGiftHandler
{
    protected CommonGiftProfile GiftProfile { get; } = profile;

    public virtual EGiftHandleCode HandleCode { get; protected set; }

    public virtual commonGiftItem? GiftCfg { get; set; }

    public virtual ECommonGiftReceiveType ReceiveType =>
        GiftCfg is { } gift ? Extensions.GetGiftReceiveTypeById(gift.id) : ECommonGiftReceiveType.Invalid;

    public abstract ECommonGiftType GiftType { get; }

    public abstract void DispatchGift(commonGiftItem giftCfg);

    public abstract void InitHandler();

    public virtual void GiftDispatchComplete()
    {
        if (GiftCfg is { } gift) Events.COMMON_GIFT_DISPATCH_FINISH.Send(new(gift.id, HandleCode));
    }

    public virtual void Dispose() { }
}
