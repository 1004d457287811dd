using System.Collections;
using System.Globalization;
using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld;

/// <summary>What both title screens show: the little globe comes, the letters follow, then the button to start.</summary>
public abstract class UITitle : UIBase
{
    const string ShowClip = "chu", IdleClip = "hd";
    const string TitleState = "showtitle", ButtonState = "showbtn";

    /// <summary>Room that the start button leaves at the lower edge.</summary>
    const float BottomPadding = 230;
    const float StartButtonHeight = 195;
    const float IdleFadeIn = 0.2f;

    static readonly Dictionary<string, string> LayoutDict = new()
    {
        ["cn"] = "images/ui/uistart/1kaishi_7",
        ["en"] = "images/ui/uistart/1kaishi_8",
    };

    Node? letters;
    Routine? showing;

    protected Node Center { get; private set; } = null!;

    protected Node StartButton { get; private set; } = null!;

    public override void OnInit()
    {
        Center = Node.Find("c")!;
        StartButton = Center.Find("btn_start/start")!;
        UUIEventMultListener.Get(StartButton).OnClick = BtnStartHandle;
        LiftFromEdge();
        InitPrivacyButton();
    }

    public override void OnShow(object[] args)
    {
        base.OnShow(args);
        letters = Extensions.InstantiateGameobject(LayoutDict[GameCore.IsChinese() ? "cn" : "en"]);
        letters?.SetParent(Center.Find("img_title/title"), keepPose: false);
        showing = ShowTitle().StartRoutine();
    }

    public override void OnClose()
    {
        showing.StopRoutine();
        Extensions.ReleaseInstance(letters);
        base.OnClose();
    }

    protected abstract void BtnStartHandle(Node button);

    /// <summary>What happens from the first moment until a child can press something.</summary>
    protected abstract IEnumerator ShowTitle();

    protected IEnumerator ShowLetters()
    {
        Extensions.PlaySound(GameConfig.GAME_START_BGM_ID);
        if (Center.Find("earth")?.Get<Armature>() is { } earth && earth.Play(ShowClip, times: 1))
        {
            yield return Wait.Until(() => earth.IsCompleted);
            earth.FadeIn(IdleClip, IdleFadeIn);
        }
        yield return Play(Node, TitleState);
    }

    protected IEnumerator ShowStartButton() => Play(Center, ButtonState);

    static IEnumerator Play(Node node, string state)
    {
        if (node.Get<Animator>() is not { } animator) yield break;
        animator.SetTrigger(state);
        yield return null;
        yield return Wait.Until(() => animator.State != state || animator.NormalizedTime >= 1);
    }

    /// <summary>On a low screen the button and the letters above it move up.</summary>
    void LiftFromEdge()
    {
        var button = Center.Find("btn_start")!.Get<RectTransform>()!;
        var lowest = -GameCore.Modules.GuiModule.CurAdaptedScreenSize.Y / 2 + BottomPadding + StartButtonHeight / 2;
        var lift = new Vector2(0, Math.Max(0, lowest - button.AnchoredPosition.Y));
        button.AnchoredPosition += lift;
        Center.Find("img_title")!.Get<RectTransform>()!.AnchoredPosition += lift;
    }

    void InitPrivacyButton()
    {
        var button = Node.Find("br/btn_privacy")!;
        var isChinese = CultureInfo.CurrentUICulture.TwoLetterISOLanguageName == "zh";
        var page = isChinese ? WebAddresses.ChinesePrivacyPage : WebAddresses.PrivacyPage;
        button.Active = page.Length > 0;
        UUIEventMultListener.Get(button).OnClick = _ => Links.Open(page);
    }
}
