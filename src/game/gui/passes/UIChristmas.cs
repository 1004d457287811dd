using System.Collections;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Santa is stuck in the chimney and throws presents from there: every evening a window lights up, and two stockings below it are filled.
/// </summary>
public sealed class UIChristmas() : PassPage(RELATED_ACTIVITY_ID, UIPanelID.ChristmasPassReward)
{
    public const int MAX_DAY_NUMBER = 21, RELATED_ACTIVITY_ID = 1002;

    /// <summary>
    /// These preferences are 1 once the last stockings were emptied: the character creator and the furniture panel list winter things then.
    /// </summary>
    internal const string WinterClothesKey = "christmas2023free", WinterWardrobeKey = "christmas2023";

    const float SecondsOfALight = 1, SecondsOfWarmUp = 0.5f;
    const string VersionNotesShownKey = "FirstChristmasUp";

    Node sign = null!;
    bool isWarmUp;

    public override UIPanelID WindowID => UIPanelID.ChristmasPass;

    protected override void InitUI()
    {
        base.InitUI();
        isWarmUp = GameCore.Instance!.firstchri;
        GameCore.Instance.firstchri = false;
        sign = Content.Find("sign")!;
        sign.LocalScale = new(0);
        Node.Find("people")!.Children[0].DB()!.Play(GameCore.IsChinese() ? "zhongwen" : "yingwen");
        Node.ShowLanguage("c", "e");
        Node.Run(Light(Node.Find("bg/lights")!));
    }

    /// <summary>The first showing in a launch, which the map asks for by itself, is not seen: it only begins the pass.</summary>
    public override void OnShow(object[] args)
    {
        base.OnShow(args);
        if (!isWarmUp) return;
        Node.LocalScale = new(0);
        Node.Run(EndWarmUp());
    }

    IEnumerator EndWarmUp()
    {
        yield return Wait.Seconds(SecondsOfWarmUp);
        Leave();
    }

    protected override void OnCloseClickHandle(Node button)
    {
        if (World.Preferences.Int(VersionNotesShownKey) == 0)
        {
            World.Preferences.Set(VersionNotesShownKey, 1);
            GameCore.Modules.GuiModule.ShowPanel(UIPanelID.UpdateWindow);
        }
        base.OnCloseClickHandle(button);
    }

    /// <summary>One warm light wanders along the string.</summary>
    static IEnumerator Light(Node lights)
    {
        for (var lit = 0; ; lit = (lit + 1) % lights.Children.Count)
        {
            for (var i = 0; i < lights.Children.Count; i++) lights.Children[i].Active = i == lit;
            yield return Wait.Seconds(SecondsOfALight);
        }
    }

    protected override IEnumerable<PassDay> MakeDays(ContinusGamePassActivitySaveData pass) =>
        Enumerable.Range(UISpringPass.MAX_DAY_NUMBER, MAX_DAY_NUMBER - UISpringPass.MAX_DAY_NUMBER)
            .Select(index => new UIChristmas_MillstoneItem(index, pass));

    protected override void PlaceMarker(Node stop)
    {
        sign.LocalScale = new(1);
        sign.Position = stop.Find("milestone/sign")!.Position;
    }

    /// <summary>A window with two stockings.</summary>
    public sealed class UIChristmas_MillstoneItem(int dayIndex, ContinusGamePassActivitySaveData pass) : PassDay(dayIndex, pass)
    {
        const string DarkPath = "images/ui/uichristmaspass/number/{0}.png", LitPath = "images/ui/uichristmaspass/number2/{0}.png";

        public override void Init(Node view)
        {
            base.Init(view);
            var window = view.Find("milestone")!.Get<Image>()!;
            window.Picture = Extensions.LoadAsset<Picture>(string.Format(IsReached ? LitPath : DarkPath, DayNumber));
            window.SetNativeSize();
        }

        protected override PassPresent MakePresent(Node root, springPassReward2023Item reward) =>
            new ProfitChristmasItem(this, root, reward);

        /// <summary>A present in a stocking, which breathes while it waits.</summary>
        public sealed class ProfitChristmasItem : PassPresent
        {
            public const string LOCAL_SPRITE_PATH = "images/ui/uichristmaspass/ui/{0}";

            const float BreathScale = 0.8f, BreathSeconds = 1;

            /// <summary>The presents that also bring winter things.</summary>
            static readonly Dictionary<int, string> Flags = new() { [1021] = WinterClothesKey, [WardrobeReward] = WinterWardrobeKey };

            readonly Tween? tweener;

            public ProfitChristmasItem(PassDay window, Node root, springPassReward2023Item reward)
                : base(window, root, reward, LOCAL_SPRITE_PATH)
            {
                if (window.IsReached) tweener = root.ScaleTo(BreathScale, BreathSeconds).SetEase(Ease.Linear).Endless(Loop.Yoyo);
            }

            public override void LoadDynamicData()
            {
                base.LoadDynamicData();
                if (!IsClaimed) return;
                tweener?.Kill();
                Root.LocalScale = new(1);
                if (Flags.TryGetValue(SpringPassCfg.id, out var flag)) World.Current.Preferences.Set(flag, 1);
            }
        }
    }
}
