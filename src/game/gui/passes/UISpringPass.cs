using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The snail is moving house: she goes one stepping stone a day, and at each stone two flowers hold a present. Far off stands the sugar
/// house.
/// </summary>
public sealed class UISpringPass() : PassPage(RELATED_ACTIVITY_ID, UIPanelID.SpringPassReward)
{
    public const int MAX_DAY_NUMBER = 14, RELATED_ACTIVITY_ID = 1001;

    /// <summary>The end of the snail's trail belongs to her own drawing: so much of the whole road.</summary>
    const float OwnTrail = 0.04f;

    // The flowers grow from left to right, as many as the screen shows in the time of the clip
    const float GrowSeconds = 0.3f, NextFlowerAfter = 0.06f, DuckSeconds = 0.2f;

    Animator amt_panel = null!;
    Node db_ppt = null!;
    RectTransform silderback = null!, silder = null!;

    /// <summary>The two tracks. Both cost nothing.</summary>
    public enum ERewardPriorType
    {
        Invalid = 0,
        Free = 1,
        VIP = 2,
    }

    public override UIPanelID WindowID => UIPanelID.SpringPass;

    protected override void InitUI()
    {
        base.InitUI();
        amt_panel = Node.Find("panel")!.Get<Animator>()!;
        db_ppt = Content.Find("tu")!;
        silderback = Content.Find("bg/back")!.Get<RectTransform>()!;
        silder = Content.Find("bg/silder")!.Get<RectTransform>()!;
        foreach (var sign in new[] { "title", "vip", "free" }) Node.Find($"panel/house/{sign}/{localizeStr}")!.Active = true;
    }

    protected override IEnumerable<PassDay> MakeDays(ContinusGamePassActivitySaveData pass) =>
        Enumerable.Range(0, MAX_DAY_NUMBER).Select(index => new RewardMileStoneItem(index, pass));

    /// <summary>Every stone is reached from the first day on, but the snail goes one a day, and stays at the last.</summary>
    protected override int PresentStop(ContinusGamePassActivitySaveData pass) =>
        Math.Min(pass.DaysSinceBeginning, MAX_DAY_NUMBER - 1);

    protected override IWait Appear()
    {
        foreach (var (i, day) in MileStones.Index())
            foreach (var flower in new[] { day.freeReward.Root, day.vipReward.Root })
            {
                flower.LocalScale = new(0);
                flower.ScaleTo(1, GrowSeconds).Delay(i * NextFlowerAfter).SetEase(Ease.OutBack);
            }
        return amt_panel.GoTo("show", until: "shown");
    }

    protected override IWait Disappear()
    {
        foreach (var day in MileStones)
            foreach (var flower in new[] { day.freeReward.Root, day.vipReward.Root }) flower.ScaleTo(0, DuckSeconds);
        return amt_panel.GoTo("hide");
    }

    protected override void PlaceMarker(Node stop)
    {
        var x = db_ppt.Parent!.PointToLocal(stop.Position.AsVector2()).X;
        db_ppt.LocalPosition = db_ppt.LocalPosition with { X = x };
        var way = silder.Node.PointToLocal(stop.Position.AsVector2()).X - OwnTrail * silderback.Size.X;
        silder.Size = silder.Size with { X = Math.Max(0, way) };
    }

    /// <summary>A stepping stone with its two flowers.</summary>
    public sealed class RewardMileStoneItem(int dayIndex, ContinusGamePassActivitySaveData pass) : PassDay(dayIndex, pass)
    {
        public override void Init(Node view)
        {
            base.Init(view);
            view.Find("milestone/num")!.Get<Label>()!.Text = $"{DayNumber}";
        }

        protected override PassPresent MakePresent(Node root, springPassReward2023Item reward) => new ProfitItem(this, root, reward);

        /// <summary>A present in a flower.</summary>
        public sealed class ProfitItem(PassDay stone, Node root, springPassReward2023Item reward)
            : PassPresent(stone, root, reward, LOCAL_SPRITE_PATH)
        {
            public const string LOCAL_SPRITE_PATH = "images/ui/uispringpass/ui/{0}";
        }
    }
}
