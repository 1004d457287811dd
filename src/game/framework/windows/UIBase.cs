using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>The hooks that <see cref="GUIModule"/> calls on a window.</summary>
public interface IUIBase
{
    /// <summary>Called once, right after the window is loaded.</summary>
    void OnInit();

    /// <summary>Called at each showing, with the arguments of the show call.</summary>
    void OnShow(object[] args);

    /// <summary>Called when another window is pushed over this one.</summary>
    void OnHide();

    /// <summary>Called when this window is brought back to the top of the stack.</summary>
    void OnReappear();

    /// <summary>Puts the window back into its first state. The window manager never calls this itself.</summary>
    void OnReset();

    /// <summary>Called when the window leaves the screen: undo here what showing has done.</summary>
    void OnClose();

    /// <summary>Draws this window over the others of its layer.</summary>
    void ExtraPanelIndexHandle();
}

/// <summary>Base of all windows. Most override only <see cref="InitUI"/>, <see cref="LoadWinData"/> and <see cref="OnClose"/>.</summary>
public abstract class UIBase : Component, IUIBase
{
    public abstract UIPanelID WindowID { get; }

    public virtual RectTransform RTransform { get; set; } = null!;

    public virtual void OnInit() => InitUI();

    public virtual void OnShow(object[] args)
    {
        RTransform.AnchoredPosition = GameConfig.ShowUIPanelPos;
        Node.LocalScale = new(1);
        LoadWinData(args);
    }

    public virtual void OnHide() { }

    public virtual void OnReappear() { }

    public virtual void OnReset() { }

    public virtual void OnClose()
    {
        RTransform.AnchoredPosition = GameConfig.HideUIPanelPos;
        Node.LocalScale = new(0);
    }

    /// <summary>Called before the window's node is destroyed. Frees the assets that nothing references any more.</summary>
    public virtual void OnDispose() => World.Assets.Sweep();

    public virtual void ExtraPanelIndexHandle() => Node.SiblingIndex = int.MaxValue;

    /// <summary>Finds the window's nodes and wires its buttons, once.</summary>
    protected virtual void InitUI() { }

    /// <summary>Fills the window from the arguments and the game's data, at each showing.</summary>
    protected virtual void LoadWinData(object[] args) { }
}
