using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Has the toys that a child has earned elsewhere delivered by the robot on whose unit it sits, each one once.</summary>
public sealed class ContinusGamePassReceiver_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>Gifts that are no toys: a house in the town, and furniture.</summary>
    static readonly int[] NotDelivered = [10014, 10028, 10042];

    /// <summary>The toys of all received gifts.</summary>
    public List<int> AllFun { get; } = [];

    public override void InitBehaviour() => OnSceneReady(OnSceneLoadedHandle);

    void OnSceneLoadedHandle()
    {
        foreach (var gift in CommonGiftManager.Instance.GiftSaveProfile.ReceivedGifts.Keys.Except(NotDelivered))
            AllFun.AddRange(ToysIn(gift).Except(AllFun));

        var announced = State<ContinusGamePassReceiverDirty>().showfun;
        var news = AllFun.Except(announced).ToList();
        announced.AddRange(news);
        Save();
        Send(Events.CREATE_PASS_GIFT, new(TazuUnitCfg.id, news));
    }

    /// <summary>A gift or a reward that this version doesn't know is left out.</summary>
    static List<int> ToysIn(int gift) =>
    [
        .. from rewardId in DataManager.Instance.GetCommonGiftItemByID(gift)?.relatedIntVals ?? []
           let reward = DataManager.Instance.GetCommonRewardItemByID(rewardId)
           where reward != null
           select reward.relatedIntVal,
    ];
}

/// <summary>The toys that have been delivered.</summary>
public class ContinusGamePassReceiverDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public List<int> showfun = [];
}
