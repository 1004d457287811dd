using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Raises the row of feelings in place of the strip's button, and lowers it. The window takes no touches meanwhile.</summary>
sealed class EmoTween(Node RtsEmoPanel, Node RtsRoleSwitch, Image ImgEmoSwitch) : PanelTween
{
    const float StepSeconds = 0.2f;

    // Row open, row closed
    static readonly (float, float) roleSwitchRange = (-400, 0);
    static readonly (string Open, string Closed) emoSwitchSpRange = ("Xinbiaoqing_1.png", "Xinbiaoqing_3.png");

    /// <summary>Raised after each completed play, in both directions.</summary>
    public event Action? PlayFinishHandle;

    protected override Sequence Make(bool isForward, bool ifimmediately)
    {
        Events.REFRESH_MAINUI_INPUT_STATE.Send(false);
        var (away, home) = UITazuInteract.bEmoRange;
        return new Sequence(RtsEmoPanel)
            .Append(RtsRoleSwitch.MoveAnchoredY(End(roleSwitchRange), StepSeconds))
            .Append(RtsEmoPanel.MoveAnchoredY(End((home, away)), StepSeconds))
            .InsertCallback(isForward ? 0 : 2 * StepSeconds, () => ShowIcon(isForward ? emoSwitchSpRange.Open : emoSwitchSpRange.Closed));

        float End((float Open, float Closed) range) => isForward ? range.Open : range.Closed;
    }

    void ShowIcon(string name)
    {
        Extensions.Release(ImgEmoSwitch.Picture);
        ImgEmoSwitch.Picture = Extensions.LoadAsset<Picture>(string.Format(UITazuInteract.EmoImagePath, name));
        ImgEmoSwitch.SetNativeSize();
    }

    protected override void Finished(bool isForward)
    {
        Events.REFRESH_MAINUI_INPUT_STATE.Send(true);
        PlayFinishHandle?.Invoke();
    }
}
