using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Shows a present of the spring pass.</summary>
public sealed class UISpringPassReward() : PassRewardPage(UIPanelID.SpringPass)
{
    public const string ICON_PATH_FORMAT = "images/ui/uispringpassreward/reward/{0}";

    const float LookSeconds = 2;

    public override UIPanelID WindowID => UIPanelID.SpringPassReward;

    protected override bool IsFurniture => sprewardCfg.id == 2014;

    protected override void LoadRewardInfo()
    {
        var img_reward = rts_gift.Find("reward")!.Get<Image>()!;
        img_reward.Picture = Extensions.LoadAsset<Picture>(string.Format(ICON_PATH_FORMAT, sprewardCfg.rewardIconPath));
        img_reward.SetNativeSize();
    }

    protected override IEnumerator Reveal()
    {
        yield return Wait.Seconds(LookSeconds);
    }
}
