using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using QuorrinWorld.Services;

namespace QuorrinWorld;

/// <summary>Asks a grown-up to confirm that the saved world is wiped.</summary>
public sealed class UIReset : UIBase
{
    const int QuestionTextId = 101, CancelTextId = 102, ConfirmTextId = 103, FailedTextId = 104;

    public override UIPanelID WindowID => UIPanelID.Reset;

    /// <summary>Wipes the saved world, or tells the grown-up that the disk has refused.</summary>
    internal static void Wipe()
    {
        if (!TazuInteractUtils.Instance.ClearLocalDirty()) TazuUtils.ShowToast(SystemText.Of(FailedTextId), isLong: true);
    }

    protected override void InitUI()
    {
        UUIEventMultListener.Get(Node.Find("main/btns/btn_cancel")!).OnClick = BtnCancelHandle;
        UUIEventMultListener.Get(Node.Find("main/btns/btn_confirm")!).OnClick = BtnConfirmHandle;
    }

    protected override void LoadWinData(object[] args)
    {
        // The grown-up comes from the gate, which speaks the system's language; where the game's differs, both ask
        string[] questions = [SystemText.Of(QuestionTextId), Extensions.GetLocalizedTextVal(QuestionTextId)];
        Write("main/tip", string.Join('\n', questions.Distinct()));
        Write("main/btns/btn_cancel/text", SystemText.Of(CancelTextId));
        Write("main/btns/btn_confirm/text", SystemText.Of(ConfirmTextId));
    }

    void Write(string path, string text) => Node.Find(path)!.Get<Label>()!.ShowFitted(text);

    void BtnConfirmHandle(Node button)
    {
        Wipe();
        GameCore.Modules.GuiModule.ClosePanel(WindowID);
    }

    void BtnCancelHandle(Node button) => GameCore.Modules.GuiModule.ClosePanel(WindowID);
}
