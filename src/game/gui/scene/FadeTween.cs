using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Slides the furniture panel in from the right and unfolds its row of tabs; back again, it folds them.</summary>
sealed class FadeTween(Node btnfade, Node rtspanel, Node rtseditpanel) : PanelTween
{
    const float ArrDuration = 0.25f, PanelDuration = 0.3f, FadeDuration = 0.3f;

    // Unfolded, folded
    static readonly (float, float) ArrAnimRange = (0, 180), PanelAnimRange = (0, 650), EditPanelAnimRange = (0, -500);
    static readonly (float, float) HlgRightPaddingRange = (135, 0), HlgSpacingRange = (0, -110);

    readonly Node img_arr = btnfade.Find("arr")!;
    readonly RowLayout hlgEditpanel = rtseditpanel.Get<RowLayout>()!;
    readonly CanvasGroup cgEditPanel = rtseditpanel.GetOrAdd<CanvasGroup>();

    /// <summary>Raised after each completed play, in both directions.</summary>
    public event Action? animFinish;

    protected override Sequence Make(bool isForward, bool ifimmediately)
    {
        if (!isForward) cgEditPanel.TakesTouches = false;
        if (ifimmediately && rtseditpanel.Get<RectTransform>() is { } tabs)
            tabs.AnchoredPosition = tabs.AnchoredPosition with { Y = Ends(EditPanelAnimRange, isForward).To };
        var padding = Ends(HlgRightPaddingRange, isForward);
        var gap = Ends(HlgSpacingRange, isForward);
        return new Sequence(rtspanel)
            .Insert(0, img_arr.TurnLocalTo(Ends(ArrAnimRange, isForward).To, ArrDuration).SetEase(Ease.OutBack))
            .Insert(0, Tween.Count(rtspanel, (int)padding.From, (int)padding.To, FadeDuration, SetPadding).SetEase(Ease.InQuad))
            .Insert(0, Tween.Value(rtspanel, gap.From, gap.To, FadeDuration, width => hlgEditpanel.Spacing = width).SetEase(Ease.InQuad))
            .Insert(0, rtspanel.MoveAnchoredX(Ends(PanelAnimRange, isForward).To, PanelDuration).SetEase(Ease.Linear));
    }

    void SetPadding(int width) => hlgEditpanel.Padding = hlgEditpanel.Padding with { Right = width };

    protected override void Finished(bool isForward)
    {
        cgEditPanel.TakesTouches = isForward;
        animFinish?.Invoke();
    }

    static (float From, float To) Ends((float In, float Out) range, bool isForward) => isForward ? (range.Out, range.In) : range;
}
