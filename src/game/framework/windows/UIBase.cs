using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>
/// Base of all windows. A window class overrides what it needs of the moments below; <see cref="GUIModule"/> calls them.
/// </summary>
public abstract class UIBase : Component
{
    public abstract UIPanelID WindowID { get; }

    public RectTransform RTransform { get; internal set; } = null!;

    /// <summary>Once, when it has been made: find its parts, wire its buttons.</summary>
    public virtual void OnInit() { }

    /// <summary>It comes on the screen.</summary>
    public virtual void OnShow(object[] args)
    {
        RTransform.AnchoredPosition = GameConfig.ShowUIPanelPos;
        Node.LocalScale = new(1);
    }

    /// <summary>Another window lies over it from now on.</summary>
    public virtual void OnHide() { }

    /// <summary>It lay under others and is on top again.</summary>
    public virtual void OnReappear() { }

    /// <summary>It leaves the screen: undo what <see cref="OnShow"/> has done.</summary>
    public virtual void OnClose()
    {
        RTransform.AnchoredPosition = GameConfig.HideUIPanelPos;
        Node.LocalScale = new(0);
    }

    /// <summary>It is about to be taken down.</summary>
    public virtual void OnDispose() => World.Assets.Sweep();

    /// <summary>Puts it over the other windows of its kind.</summary>
    public virtual void ExtraPanelIndexHandle() => Node.SiblingIndex = int.MaxValue;
}
