using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Shows a present of the Christmas pass: a parcel hops out and unfolds, and paper snowflakes fall.</summary>
public sealed class UIChristmasPassReward() : PassRewardPage(UIPanelID.ChristmasPass)
{
    public const string ICON_PATH_FORMAT = "images/ui/uichristmaspassreward/reward/{0}";

    const int FirstFree = 1015, FirstVip = 2015, Days = 7;
    const float SecondsToSnow = 0.5f, SnowSeconds = 1.5f;

    [Sound] const int SnowSound = 5047;

    Armature img_reward = null!;
    Particles particle = null!;

    public override UIPanelID WindowID => UIPanelID.ChristmasPassReward;

    protected override bool IsFurniture => sprewardCfg.id is PassPresent.WardrobeReward or PassPresent.FurnitureReward;

    protected override void InitUI()
    {
        base.InitUI();
        img_reward = rts_gift.Find("gift")!.DB()!;
        img_reward.Completed += _ => img_reward.Play("hd");
        img_reward.Play("chu", 1);
        particle = Node.Find("win")!.GetBelow<Particles>(inactiveToo: true)!;
    }

    protected override void LoadRewardInfo()
    {
        var reward = img_reward.Slot("wupin")!;
        reward.Index = sprewardCfg.id switch
        {
            >= FirstFree and < FirstFree + Days => sprewardCfg.id - FirstFree,
            >= FirstVip and < FirstVip + Days => sprewardCfg.id - FirstVip + Days,
            _ => reward.Index,
        };
        ShowPicture(reward.Shown!.Get<Image>()!, ICON_PATH_FORMAT);
        var analytics = GameCore.Modules.AnalyticsModule;
        if (reward.Index < Days) analytics.PassChristmasFreeDay(reward.Index + 1);
        else analytics.PassChristmasVipDay(reward.Index - Days + 1);
    }

    protected override IEnumerator Reveal()
    {
        yield return Wait.Seconds(SecondsToSnow);
        Extensions.PlaySound(SnowSound);
        particle.Play();
        yield return Wait.Seconds(SnowSeconds);
    }
}
