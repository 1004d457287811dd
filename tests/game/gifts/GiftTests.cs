using QuorrinWorld.Data;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Gifts are asked for by an event, and answered by another.</summary>
public class GiftTests : PlayTest
{
    const int Toy = 1, House = 2, Unknown = 99;
    const int Once = 11, Often = 12, Never = 13, Empty = 14, WithHouse = 15, OfNoType = 16;

    readonly List<string> heard = [];

    public GiftTests()
    {
        Reward(Toy, ECommonRewardType.TazuUnit);
        Reward(House, ECommonRewardType.MapSceneBuilding);
        Gift(Once, ECommonGiftReceiveType.Once, Toy);
        Gift(Often, ECommonGiftReceiveType.Repeatable, Toy);
        Gift(Never, ECommonGiftReceiveType.Invalid, Toy);
        Gift(Empty, ECommonGiftReceiveType.Once);
        Gift(WithHouse, ECommonGiftReceiveType.Once, Unknown, House);
        Toys.Add(new commonGiftItem { id = OfNoType, receiveType = (int)ECommonGiftReceiveType.Once });
        Open();
        CommonGiftManager.Instance.Init();
        var listeners = new Listeners(this);
        listeners.On(Events.MAP_CAMERA_MOVE, reward => heard.Add($"to house {reward}"));
        listeners.On(Events.COMMON_GIFT_DISPATCH_FINISH, answer => heard.Add($"{answer.key} {answer.value}"));
    }

    static Dictionary<int, int> Received => new(CommonGiftManager.Instance.GiftSaveProfile.ReceivedGifts);

    void Reward(int id, ECommonRewardType type) => Toys.Add(new commonRewardItem { id = id, rewardType = (int)type });

    void Gift(int id, ECommonGiftReceiveType often, params int[] rewards) => Toys.Add(new commonGiftItem
    {
        id = id,
        giftType = (int)ECommonGiftType.MultiCommonRewards,
        receiveType = (int)often,
        relatedIntVals = rewards,
    });

    [Theory]
    [InlineData(Once, 1, "11 SUCCESS", "11 HAS_REPEATED")]
    [InlineData(Often, 2, "12 SUCCESS", "12 SUCCESS")]
    [InlineData(Never, 0, "13 HAS_REPEATED", "13 HAS_REPEATED")]
    [InlineData(Empty, 1, "14 SUCCESS", "14 HAS_REPEATED")]
    [InlineData(WithHouse, 1, "to house 2", "15 SUCCESS", "15 HAS_REPEATED")]
    [InlineData(OfNoType, 0)]
    [InlineData(Unknown, 0)]
    public void A_gift_is_handed_out_as_often_as_its_row_says(int gift, int count, params string[] answers)
    {
        for (var i = 0; i < 2; i++) Send(Events.TRY_RECEIVE_COMMON_GIFT, gift);
        Assert.Equal(answers, heard);
        Assert.Equal(count, Received.GetValueOrDefault(gift));
    }

    [Fact]
    public void The_next_day_a_gift_is_still_received()
    {
        Send(Events.TRY_RECEIVE_COMMON_GIFT, Once);
        Reopen();
        CommonGiftManager.Instance.Init();
        Send(Events.TRY_RECEIVE_COMMON_GIFT, Once);
        Assert.Equal(1, Received[Once]);
    }
}
