using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Switches the window between play mode and edit mode: the play buttons leave and the furniture panel comes in. The window
/// takes no touches meanwhile.
/// </summary>
sealed class EditTween(FadeTween fadeanim, Node RtsEditBtn, Node RtsPanelRoot, Node RtsBack, Node RtsSwitch, Node RtsBEmo) : PanelTween
{
    const float PanelRootDuration = 0.3f, BackDuration = 0.25f, SwitchDuration = 0.25f;
    const float PanelComesAt = 0.25f;
    const string IMG_LOAD_PATH = "images/ui/uitazuinteract/edit/{0}";
    [Sound] const int EnterSound = 100010;

    // Furnishing, playing
    static readonly (float, float) panelRootRange = (491.98f, 700), backRange = (200, -28.2f), switchRange = (-300, 0);

    /// <summary>The edit button's icon in each mode.</summary>
    static readonly (string Playing, string Furnishing) editSpRange = ("Jiajuban_35.png", "Jiajuban_26.png");

    readonly Image img_edit = RtsEditBtn.Find("img")!.image()!;
    readonly Dictionary<string, Picture?> SpDict = [];

    public override void PlayForward(bool ifimmediately)
    {
        base.PlayForward(ifimmediately);
        Extensions.PlaySound(EnterSound);
    }

    protected override Sequence Make(bool isForward, bool ifimmediately)
    {
        Events.REFRESH_MAINUI_INPUT_STATE.Send(false);
        return new Sequence(RtsPanelRoot)
            .InsertCallback(0, () =>
            {
                img_edit.Picture = LoadSprite(isForward ? editSpRange.Furnishing : editSpRange.Playing);
                if (!ifimmediately) Fold(isForward);
            })
            .Insert(PanelComesAt, RtsPanelRoot.MoveAnchoredX(End(panelRootRange), PanelRootDuration).SetEase(Ease.Linear))
            .Insert(PanelComesAt, RtsBack.MoveAnchoredY(End(backRange), BackDuration).SetEase(Ease.OutBack))
            .Insert(PanelComesAt, RtsSwitch.MoveAnchoredY(End(switchRange), SwitchDuration))
            .Insert(PanelComesAt, RtsBEmo.MoveAnchoredY(End(UITazuInteract.bEmoRange), SwitchDuration));

        float End((float Furnishing, float Playing) range) => isForward ? range.Furnishing : range.Playing;
    }

    /// <summary>The furniture panel opens when furnishing begins, and closes with it if it is open.</summary>
    void Fold(bool isForward)
    {
        var from = isForward ? UITazuInteract.ITazuTween.ETweenState.Start : UITazuInteract.ITazuTween.ETweenState.End;
        if (fadeanim.TweenState == from) fadeanim.PlayAnim(isForward, ifimmediately: false);
    }

    Picture? LoadSprite(string name) =>
        SpDict.TryGetValue(name, out var icon) ? icon : SpDict[name] = Extensions.LoadAsset<Picture>(string.Format(IMG_LOAD_PATH, name));

    protected override void Finished(bool isForward) => Events.REFRESH_MAINUI_INPUT_STATE.Send(true);

    public override void Dispose()
    {
        base.Dispose();
        foreach (var icon in SpDict.Values) Extensions.Release(icon);
        SpDict.Clear();
    }
}
