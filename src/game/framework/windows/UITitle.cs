using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld;

/// <summary>Base of both title screens: the little globe comes, the letters follow, then the start button.</summary>
public abstract class UITitle : UIBase
{
    const string SHOW_ANIM_NAME = "chu", HD_ANIM_NAME = "hd";
    const string TITLE_ANIM_NAME = "showtitle", BTN_ANIM_NAME = "showbtn";

    /// <summary>Room that the start button leaves at the lower edge.</summary>
    const float BottomPadding = 230;
    const float IdleFadeIn = 0.2f;
    const float MusicVolume = 0.7f;

    /// <summary>The start button's position and size as it is designed.</summary>
    static readonly (Vector2 Position, Vector2 Size) StartTransform = (new(-4, -318), new(428.05f, 195));

    Routine? showing;
    AudioClipBase? tune, pausedMusic;

    protected Node Center { get; private set; } = null!;

    protected Node StartButton { get; private set; } = null!;

    protected override void InitUI()
    {
        Center = Node.Find("c")!;
        StartButton = Center.Find("btn_start/start")!;
        UUIEventMultListener.Get(StartButton).OnClick = BtnStartHandle;
        var language = GameCore.IsChinese() ? "cn" : "en";
        foreach (var letters in Center.Find("img_title/title")!.Children) letters.Active = letters.Name == language;
        FillHigherScreen();
        LiftFromEdge();
        UUIEventMultListener.Get(Node.Find("br/btn_privacy")!).OnClick = _ => Links.OpenOrShowCorner(WebAddresses.LocalPrivacyPage);
    }

    protected override void LoadWinData(object[] args) => showing = ShowTitle().StartRoutine();

    public override void OnClose()
    {
        showing.StopRoutine();
        tune?.FadeOut(AudioModule.MusicFade);
        pausedMusic?.Play();
        base.OnClose();
    }

    protected abstract void BtnStartHandle(Node button);

    /// <summary>The title's routine, from the showing until the buttons respond.</summary>
    protected abstract IEnumerator ShowTitle();

    protected IEnumerator ShowLetters()
    {
        PlayTune();
        if (Center.Find("earth")?.Get<Armature>() is { } earth && earth.Play(SHOW_ANIM_NAME, times: 1))
        {
            yield return Wait.Until(() => earth.IsCompleted);
            earth.FadeIn(HD_ANIM_NAME, IdleFadeIn);
        }
        yield return Play(Node, TITLE_ANIM_NAME);
    }

    protected IEnumerator ShowStartButton() => Play(Center, BTN_ANIM_NAME);

    /// <summary>Plays the title's tune once. The map's music is paused meanwhile, or two tunes would sound at once.</summary>
    void PlayTune()
    {
        var audio = GameCore.Modules.AudioModule;
        pausedMusic = audio.CurBgm;
        pausedMusic?.Pause();
        tune = audio.PlaySound(GameConfig.GAME_START_BGM_ID);
        tune?.Volume = MusicVolume;
    }

    static IEnumerator Play(Node node, string state)
    {
        if (node.Get<Animator>() is { } animator) yield return animator.GoTo(state);
    }

    /// <summary>Scales the meadow up on screens that are higher than the standard one.</summary>
    void FillHigherScreen()
    {
        var height = GameCore.Modules.GuiModule.CurAdaptedScreenSize.Y / GameConfig.StandardScreenResolution.Y;
        if (Node.Find("scene") is { } scene) scene.LocalScale = new Vector3(height);
    }

    /// <summary>On a low screen the button and the letters above it move up.</summary>
    void LiftFromEdge()
    {
        var lowest = -GameCore.Modules.GuiModule.CurAdaptedScreenSize.Y / 2 + BottomPadding + StartTransform.Size.Y / 2;
        var lift = new Vector2(0, Math.Max(0, lowest - StartTransform.Position.Y));
        Center.Find("btn_start")!.Get<RectTransform>()!.AnchoredPosition += lift;
        Center.Find("img_title")!.Get<RectTransform>()!.AnchoredPosition += lift;
    }
}
