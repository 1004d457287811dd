using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Shows a present of the spring pass.</summary>
public sealed class UISpringPassReward() : PassRewardPage(UIPanelID.SpringPass)
{
    public const string ICON_PATH_FORMAT = "images/ui/uispringpassreward/reward/{0}";

    const float LookSeconds = 2;

    public override UIPanelID WindowID => UIPanelID.SpringPassReward;

    protected override bool IsFurniture => sprewardCfg.id == PassPresent.FurnitureReward;

    protected override void LoadRewardInfo() => ShowPicture(rts_gift.Find("reward")!.Get<Image>()!, ICON_PATH_FORMAT);

    protected override IEnumerator Reveal()
    {
        yield return Wait.Seconds(LookSeconds);
    }
}
