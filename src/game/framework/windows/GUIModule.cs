using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>
/// Opens, stacks and closes the windows. One <see cref="UIPanelPriorType.HideAll"/> window lies at the bottom, others
/// are stacked above it, and overlays lie over all of them without being part of the stack.
/// </summary>
public sealed class GUIModule : IGUIModule
{
    const int LandscapeLeft = 3, LandscapeRight = 4;

    static readonly Dictionary<UIPanelID, UIPanelInfoAttribute> AllPanels = Enum.GetValues<UIPanelID>()
        .Select(id => (id, info: id.GetSpecificAttrFromEnum<UIPanelInfoAttribute>()))
        .Where(panel => panel.info != null).ToDictionary(panel => panel.id, panel => panel.info!);

    readonly IReadOnlyDictionary<UIPanelID, UIPanelInfoAttribute> panelInfos;
    readonly Func<string, Node?> makeNode;
    readonly Dictionary<UIPanelID, UIBase> panelDict = [];
    readonly List<UIBase> panelStack = [];    // the last one is on top
    readonly Node rtsHideAll, rtsNormal, rtsPopup;

    public GUIModule() : this(AllPanels, Extensions.InstantiateGameobject) { }

    internal GUIModule(IReadOnlyDictionary<UIPanelID, UIPanelInfoAttribute> panelInfos, Func<string, Node?> makeNode)
    {
        (this.panelInfos, this.makeNode) = (panelInfos, makeNode);
        var canvas = World.Current.FindTagged(GameConfig.UICANVAS_TAG)
            ?? throw new InvalidOperationException("the main scene has no canvas for the windows");
        CanvasRectTransform = canvas.Get<RectTransform>()!;
        rtsHideAll = canvas.Find(GameConfig.HIDEALL_CANVAS_NAME)!;
        rtsNormal = canvas.Find(GameConfig.NORMAL_CANVAS_NAME)!;
        rtsPopup = canvas.Find(GameConfig.POPUP_CANVAS_NAME)!;
        UICamera = World.Current.FindTagged(GameConfig.UICAMERA_TAG)!.Get<Camera>()!;
        canvas.Get<Canvas>()!.Match = Match;
    }

    public bool ifStarted { get; private set; }

    /// <summary>The window shown last; invalid when none is open.</summary>
    public UIPanelID CurShowPanelID { get; private set; }

    /// <summary>The window at the bottom of the stack; invalid when none is open.</summary>
    public UIPanelID CurStackBotID { get; private set; }

    public Camera UICamera { get; }

    public RectTransform CanvasRectTransform { get; }

    /// <summary>Which side of the standard screen the canvas keeps: the height on a wider screen, else the width.</summary>
    internal static CanvasMatch Match => ScreenRate > GameConfig.STANDARD_SCREEN_RATE ? CanvasMatch.Height : CanvasMatch.Width;

    /// <summary>Size of the canvas.</summary>
    public Vector2 CurAdaptedScreenSize => Match == CanvasMatch.Height
        ? GameConfig.StandardScreenResolution with { X = GameConfig.StandardScreenResolution.Y * ScreenRate }
        : GameConfig.StandardScreenResolution with { Y = GameConfig.StandardScreenResolution.X / ScreenRate };

    static float ScreenRate => (float)World.Current.Screen.Width / World.Current.Screen.Height;

    /// <summary>The viewport beside the notch, for one of the two landscape orientations.</summary>
    public static Box LandScapeLeftRect => new(new Vector2(NotchPart, 0), Vector2.One);

    /// <inheritdoc cref="LandScapeLeftRect"/>
    public static Box LandScapeRightRect => new(Vector2.Zero, new Vector2(1 - NotchPart, 1));

    static float NotchPart => World.Current.Screen.SafeArea.Min.X / World.Current.Screen.Width;

    public void Start()
    {
        var listeners = new Listeners(this);
        listeners.On(Events.CHANGE_SCREEN_ORIENTATION, TurnScreen);
        listeners.On(Events.UPDATE_UICAMERA_STATE, SwitchCamera);
        ifStarted = true;
    }

    /// <summary>The loaded window; null when it was never loaded or has been disposed.</summary>
    public UIBase? GetExistedPanel(UIPanelID id) => panelDict.GetValueOrDefault(id);

    /// <summary>
    /// Shows a window and returns it. Returns null when the window can't be loaded, and for the stack's bottom window, which is only
    /// uncovered.
    /// </summary>
    public UIBase? ShowPanel(UIPanelID id, params object[] args)
    {
        if (id == CurShowPanelID) return GetExistedPanel(id);
        if (id == CurStackBotID)
        {
            CloseAllAboveBottom();
            CurShowPanelID = id;
            return null;
        }
        if (LoadPanel(id) is not { } panel) return null;

        var prior = PriorOf(id);
        if (prior == UIPanelPriorType.HideAll || panelStack.Count == 0)
        {
            ClosePanel(CurStackBotID);
            panel.OnShow(args);
            panelStack.Add(panel);
            CurStackBotID = id;
        }
        else if (prior == UIPanelPriorType.Overlay)
        {
            panel.OnShow(args);
        }
        else
        {
            if (PriorOf(CurShowPanelID) >= prior)
            {
                while (panelStack.Count > 1 && PriorOf(panelStack[^1].WindowID) > prior) ClosePanel(panelStack[^1].WindowID);
                if (panelStack.Remove(panel))
                {
                    panelStack.Add(panel);
                    panel.OnReappear();
                    panel.ExtraPanelIndexHandle();
                    CurShowPanelID = id;
                    return panel;
                }
            }
            panelStack[^1].OnHide();
            panel.OnShow(args);
            panelStack.Add(panel);
        }
        panel.ExtraPanelIndexHandle();
        CurShowPanelID = id;
        return panel;
    }

    /// <summary>Closes a window. Closing the stack's bottom window first disposes all above it.</summary>
    public void ClosePanel(UIPanelID id, EUIpanelCloseType closeType = EUIpanelCloseType.Dispose)
    {
        if (!panelDict.TryGetValue(id, out var panel)) return;
        if (panelStack.Contains(panel))
        {
            if (id == CurStackBotID) CloseAllAboveBottom();
            panel.OnClose();
            panelStack.Remove(panel);
        }
        else if (PriorOf(id) == UIPanelPriorType.Overlay)
        {
            panel.OnClose();
        }
        if (closeType == EUIpanelCloseType.Dispose)
        {
            panel.OnDispose();
            panelDict.Remove(id);
            Extensions.ReleaseInstance(panel.Node);
        }
        if (panelStack.Count == 0) CurStackBotID = UIPanelID.Invalid;
        CurShowPanelID = panelStack.Count == 0 ? UIPanelID.Invalid : panelStack[^1].WindowID;
    }

    void CloseAllAboveBottom()
    {
        while (panelStack.Count > 1) ClosePanel(panelStack[^1].WindowID);
    }

    static UIPanelPriorType PriorOf(UIPanelID id) => id.GetSpecificAttrFromEnum<UIPanelPriorAttribute>()!.PriorType;

    UIBase? LoadPanel(UIPanelID id)
    {
        if (panelDict.TryGetValue(id, out var loaded)) return loaded;
        if (!panelInfos.TryGetValue(id, out var info))
        {
            Log.Error($"there is no window {id}");
            return null;
        }
        if (makeNode(info.Address) is not { } node) return null;

        node.SetParent(PriorOf(id) switch
        {
            UIPanelPriorType.HideAll => rtsHideAll,
            UIPanelPriorType.Normal => rtsNormal,
            _ => rtsPopup,
        }, keepPose: false);
        var panel = node.AddOrGetComponent<UIBase>(info.panelType);
        panel.RTransform = node.GetOrAdd<RectTransform>();
        FillParent(panel.RTransform);
        panel.OnInit();
        panelDict.Add(id, panel);
        return panel;
    }

    internal static void FillParent(RectTransform rect)
    {
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (Vector2.Zero, Vector2.One, new Vector2(0.5f));
        (rect.AnchoredPosition, rect.SizeDelta) = (Vector2.Zero, Vector2.Zero);
    }

    void TurnScreen(int orientation)
    {
        if (orientation == LandscapeRight) UICamera.Viewport = LandScapeRightRect;
        if (orientation == LandscapeLeft) UICamera.Viewport = LandScapeLeftRect;
    }

    void SwitchCamera(bool isOn) => UICamera.Node.Active = isOn;
}
