using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.UITazuInteract;

namespace QuorrinWorld.Interact;

/// <summary>What the window asks of a tab of the furniture panel.</summary>
public interface IFurnitureClassify
{
    EditFurnitureType FurType { get; }

    /// <summary>Shows the tab's content in the panel.</summary>
    void FocusClassify();

    void LoseFoucs();

    /// <summary>Fills the tab's content, when it is shown for the first time.</summary>
    void InitView();

    void InitMainClassifyLayoutData();
}

/// <summary>Base of the tabs of the furniture panel. The tabs are made when it first comes in, and end with the room.</summary>
public abstract class AbsFurnitureClassify : IFurnitureClassify, IDisposable
{
    /// <summary>Where the tabs' layouts lie, each with the tab's number for its name.</summary>
    public const string LayoutFolder = "ui/uitazuinteract/layout/mainclassify/";

    /// <param name="toggle">The tab's button.</param>
    /// <param name="furniture">The panel's scroll view, in which the tabs take turns.</param>
    /// <param name="floor">The panel's button for floors.</param>
    /// <param name="wall">The panel's button for walls.</param>
    protected AbsFurnitureClassify(
        EditFurnitureType type, UITazuInteract window, UIToggle toggle, ScrollView furniture, UIToggle floor, UIToggle wall)
    {
        (FurType, UIPanelIns, Toggle) = (type, window, toggle);
        (SrFurniture, TgFloor, TgWall) = (furniture, floor, wall);
        Listeners = new Listeners(this);
        Toggle.AfterExecuteClick += OnAfterClick;
        AddEvent();
        InitMainClassifyLayoutData();
    }

    /// <summary>The tab that is shown.</summary>
    public static AbsFurnitureClassify? CurActiveClassify { get; internal set; }

    public EditFurnitureType FurType { get; }

    public UITazuInteract UIPanelIns { get; }

    public UIToggle Toggle { get; }

    public ScrollView SrFurniture { get; }

    public UIToggle TgFloor { get; }

    public UIToggle TgWall { get; }

    /// <summary>Null when the tab has no layout. Such a tab is empty.</summary>
    public MainClassifyLayout? MainLayout { get; private set; }

    /// <summary>The tab's own content, which is hidden while another tab is shown.</summary>
    public virtual RectTransform? CurMainViewContent { get; protected set; }

    /// <summary>Set by <see cref="InitView"/> when the content is filled.</summary>
    protected bool ifInit { get; set; }

    protected Listeners Listeners { get; }

    public virtual void InitMainClassifyLayoutData()
    {
        MainLayout = Extensions.InstantiateGameobject($"{LayoutFolder}{(int)FurType}")?.Get<MainClassifyLayout>();
        if (MainLayout == null) return;
        MainLayout.Node.SetParent(SrFurniture.Viewport!.Node, keepPose: false);
        MainLayout.Node.Active = false;
        CurMainViewContent = MainLayout.mainViewTmpl.Clone(SrFurniture.Viewport.Node).Get<RectTransform>();
        CurMainViewContent!.Node.Active = false;
    }

    protected virtual void AddEvent() { }

    protected virtual void RemoveEvent() => Listeners.End();

    public virtual void OnAfterClick(UIToggle toggle, PointerEvent pointer)
    {
        if (!toggle.IsOn || CurActiveClassify == this) return;
        CurActiveClassify?.LoseFoucs();
        CurActiveClassify = this;
        FocusClassify();
    }

    public virtual void FocusClassify()
    {
        InitView();
        if (CurMainViewContent is { } content)
        {
            SrFurniture.Movement = MainLayout!.mainSVMoveType;
            SrFurniture.Content = content;
            content.Node.Active = true;
        }
        Events.REFOCUS_FURNITURE_SUB_CLASSIFY.Send(FurType);
    }

    public virtual void LoseFoucs()
    {
        SrFurniture.Content = null;
        CurMainViewContent?.Node.Active = false;
    }

    public abstract void InitView();

    public virtual void Dispose()
    {
        RemoveEvent();
        Toggle.AfterExecuteClick -= OnAfterClick;
        CurMainViewContent?.Node.Destroy();
        MainLayout?.Node.Destroy();
    }
}
