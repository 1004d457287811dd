using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A present on the road of a pass: a flower or a stocking that opens when its day has come. A tap receives the present; whoever drags
/// it drags the road.
/// </summary>
public abstract class PassPresent
{
    /// <summary>A finger that slips by less than these pixels has still tapped.</summary>
    const float TapReach = 30;

    /// <summary>The presents that are furniture.</summary>
    internal const int FurnitureReward = 2014, WardrobeReward = 2021;

    readonly PassDay MileStone;
    readonly Node go_flare, go_claimed;
    readonly ScrollView sr;
    Vector2 pressedAt;

    /// <param name="spritePath">Address of the small pictures of presents.</param>
    protected PassPresent(PassDay day, Node root, springPassReward2023Item reward, string spritePath)
    {
        (MileStone, Root, SpringPassCfg) = (day, root, reward);
        (go_flare, go_claimed) = (root.Find("flare")!, root.Find("claimed")!);
        sr = root.GetAbove<ScrollView>()!;

        var picture = root.Find("reward")!.Get<Image>()!;
        picture.Picture = Extensions.LoadAsset<Picture>(string.Format(spritePath, reward.mainIconPath));
        picture.SetNativeSize();

        var touch = UUIEventMultListener.Get(root, ifPlayCommonAudio: false);
        touch.OnDownWithData = (_, pointer) => pressedAt = pointer.ScreenPosition;
        touch.OnUpWithData = PointerUpHandle;
        touch.OnBeginDragWithData = (_, pointer) => sr.OnPointer(PointerPhase.BeginDrag, pointer);
        touch.OnDragWithData = (_, pointer) => sr.OnPointer(PointerPhase.Drag, pointer);
        touch.OnDragEndWithData = (_, pointer) => sr.OnPointer(PointerPhase.EndDrag, pointer);
    }

    public Node Root { get; }

    public springPassReward2023Item SpringPassCfg { get; }

    public bool IsClaimed => MileStone.ActivitySaveData.ReceivedReward.Contains(SpringPassCfg.id);

    /// <summary>Another finger may just have taken a present, which is shown first.</summary>
    bool IsCovered => GameCore.Modules.GuiModule.CurShowPanelID != Root.GetAbove<PassPage>()!.WindowID;

    /// <summary>Shows whether the present waits or was received.</summary>
    public virtual void LoadDynamicData()
    {
        go_claimed.Active = IsClaimed;
        go_flare.Active = !IsClaimed && MileStone.IsReached;
        if (IsClaimed && SpringPassCfg.id == FurnitureReward) Events.EDIT_REFRESH.Send(true);
    }

    void PointerUpHandle(Node root, PointerEvent pointer)
    {
        if (Vector2.Distance(pressedAt, pointer.ScreenPosition) < TapReach) ClickRewardHandle();
    }

    void ClickRewardHandle()
    {
        if (IsClaimed || !MileStone.IsReached || IsCovered) return;
        Extensions.PlaySound(GameConfig.COMMON_UI_CLICK_AUDIO_ID);
        Events.TRY_RECEIVE_CONTINUS_GAMEPASS_ACTIVITY_PROFIT.Send(new(MileStone.ActivitySaveData.ActivityCfgId, SpringPassCfg.id));
    }
}
