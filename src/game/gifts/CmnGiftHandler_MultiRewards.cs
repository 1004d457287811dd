/*
 * Breaks a gift into its rewards and passes each reward's row to the handler for its type.
 * InitHandler must fill that table before DispatchGift checks the received count, hands out,
 * counts and saves. HandleCode keeps the outcome for GiftDispatchComplete to send.
 */
using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Hands out gifts that are a list of rewards.</summary>
public sealed class CmnGiftHandler_MultiRewards(CommonGiftProfile profile) : AbsCommonGiftHandler(profile)
{
    public override ECommonGiftType GiftType => ECommonGiftType.MultiCommonRewards;

    /// <summary>Who handles the rewards of each <see cref="ECommonRewardType"/>.</summary>
    public Dictionary<int, ICommonRewardHandler> RewardHandler { get; } = [];

    public override void InitHandler()
    {
        RewardHandler.Clear();
        foreach (var type in Enum.GetValues<ECommonRewardType>())
        {
            // Invalid carries no attribute, so it gets no handler.
            if (type.GetSpecificAttrFromEnum<CommonRewardAttribute>() is not { } attribute) continue;
            var handler = (ICommonRewardHandler)Activator.CreateInstance(attribute.RewardType)!;
            handler.InitHandler();
            RewardHandler[(int)type] = handler;
        }
    }

    public override void DispatchGift(commonGiftItem giftCfg)
    {
        // Must precede MayReceive, because ReceiveType is looked up from GiftCfg.
        GiftCfg = giftCfg;
        var count = GiftProfile.ReceivedGifts.GetValueOrDefault(giftCfg.id);
        HandleCode = MayReceive(count) ? EGiftHandleCode.SUCCESS : EGiftHandleCode.HAS_REPEATED;
        if (HandleCode != EGiftHandleCode.SUCCESS) return;

        // A reward without a row or handler is skipped, and the gift still counts as received.
        foreach (var rewardId in giftCfg.relatedIntVals)
            if (DataManager.Instance.GetCommonRewardItemByID(rewardId) is { } reward)
                RewardHandler.GetValueOrDefault(reward.rewardType)?.DispatchCommonReward(reward);
        GiftProfile.ReceivedGifts[giftCfg.id] = count + 1;
        TazuInteractUtils.Instance.SaveGiftData();
    }

    /// <summary>
    /// A Once gift passes at count 0 and is refused at 1; Invalid is refused at any count, also as
    /// HAS_REPEATED.
    /// </summary>
    bool MayReceive(int count) => ReceiveType switch
    {
        ECommonGiftReceiveType.Repeatable => true,
        ECommonGiftReceiveType.Once => count == 0,
        _ => false,
    };
}
