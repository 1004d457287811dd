using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Switches the window between play mode and edit mode: the play buttons leave and the furniture panel comes in. The window
/// takes no touches meanwhile.
/// </summary>
sealed class EditTween(FadeTween fadeanim, Node rtsEditBtn, Node rtsPanelRoot, Node rtsBack, Node rtsSwitch, Node rtsBEmo) : PanelTween
{
    const float PanelRootDuration = 0.3f, BackDuration = 0.25f, SwitchDuration = 0.25f;
    const float PanelComesAt = 0.25f;
    [Sound] const int EnterSound = 100010;

    // Furnishing, playing
    static readonly (float, float) panelRootRange = (491.98f, 700), backRange = (200, -28.2f), switchRange = (-300, 0);

    /// <summary>Raised when the edit-mode panels have come in.</summary>
    public event Action? PlayForwardComplete;

    public override void PlayForward(bool ifimmediately)
    {
        base.PlayForward(ifimmediately);
        Extensions.PlaySound(EnterSound);
    }

    protected override Sequence Make(bool isForward, bool ifimmediately)
    {
        Events.REFRESH_MAINUI_INPUT_STATE.Send(false);
        return new Sequence(rtsPanelRoot)
            .InsertCallback(0, () =>
            {
                ShowIcon(isForward);
                if (!ifimmediately) Fold(isForward);
            })
            .Insert(PanelComesAt, rtsPanelRoot.MoveAnchoredX(End(panelRootRange), PanelRootDuration).SetEase(Ease.Linear))
            .Insert(PanelComesAt, rtsBack.MoveAnchoredY(End(backRange), BackDuration).SetEase(Ease.OutBack))
            .Insert(PanelComesAt, rtsSwitch.MoveAnchoredY(End(switchRange), SwitchDuration))
            .Insert(PanelComesAt, rtsBEmo.MoveAnchoredY(End(UITazuInteract.bEmoRange), SwitchDuration));

        float End((float Furnishing, float Playing) range) => isForward ? range.Furnishing : range.Playing;
    }

    /// <summary>The furniture panel opens when furnishing begins, and closes with it if it is open.</summary>
    void Fold(bool isForward)
    {
        var from = isForward ? UITazuInteract.ITazuTween.ETweenState.Start : UITazuInteract.ITazuTween.ETweenState.End;
        if (fadeanim.TweenState == from) fadeanim.PlayAnim(isForward, ifimmediately: false);
    }

    void ShowIcon(bool isFurnishing)
    {
        rtsEditBtn.Find("img/on")!.Active = isFurnishing;
        rtsEditBtn.Find("img/off")!.Active = !isFurnishing;
    }

    protected override void Finished(bool isForward)
    {
        if (isForward) PlayForwardComplete?.Invoke();
        Events.REFRESH_MAINUI_INPUT_STATE.Send(true);
    }
}
