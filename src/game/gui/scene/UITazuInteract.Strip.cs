using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Slides the strip up at the lower edge and down again, and moves the scene camera with it.</summary>
public sealed partial class UITazuInteract
{
    public enum ESwitchState
    {
        Invalid,

        /// <summary>The strip is up, or on its way up.</summary>
        On,
        Off,
    }

    // Heights in pixels of the canvas: of the bar, and of the characters on it
    const float BTN_SWITCH_ON_POS_Y = 141, BTN_SWITCH_OFF_POS_Y = 0;
    const float ROLES_ON_POS_Y = -141;

    /// <summary>The room rises by so much less than the strip, whose border then lies over seats at the room's lower edge.</summary>
    const float BorderHeight = 20;

    /// <summary>Low enough for the tallest character's ears to be off the screen.</summary>
    const float ROLES_OFF_POS_Y = -580;

    const float ROLE_FADE_TIME = 0.2f;

    /// <summary>After so many seconds without a touch the strip goes by itself.</summary>
    const float AUTO_HIDE_ROLE_DURATION = 10;

    [Sound] const int ComesSound = 11010, GoesSound = 11011;

    RectTransform rts_b = null!, rts_roles = null!;
    Node btn_switch = null!;

    Routine? slide;
    Tween? panelSeq;                 // the move that the slide is waiting for
    bool ifBtnSwitchValid = true;    // false while a cell is dragged
    bool ifTimerAvaliable;           // false while a finger lies on a cell or on the strip itself
    double waitTimer;

    /// <summary>Raised when the strip has finished coming up, or going down.</summary>
    public event Action? RoleSwitchOnComplete, RoleSwitchOffComplete;

    /// <summary>The rectangle in which a drop counts as a drop on the strip.</summary>
    public RectTransform rts_tmpContent { get; private set; } = null!;

    /// <summary>Scrolls the list of characters sideways.</summary>
    internal ScrollView sr_roles { get; private set; } = null!;

    public ESwitchState switchState { get; private set; }

    /// <summary>True while the strip slides; it takes no requests then.</summary>
    public bool ifSwitchAnimPlaying { get; private set; }

    /// <summary>Asks the strip to come or to go.</summary>
    public ESwitchState SwitchState
    {
        get => switchState;
        set
        {
            if (value != ESwitchState.Invalid && value != switchState) ChangeSwitchState(value);
        }
    }

    /// <summary>Starts a slide. A request during a slide is dropped whole, so that the state always says what the strip shows.</summary>
    void ChangeSwitchState(ESwitchState state)
    {
        if (ifSwitchAnimPlaying) return;
        switchState = state;
        slide.StopRoutine();
        slide = Node.Run(state == ESwitchState.On ? Come() : Go());
    }

    /// <summary>Slides the strip down if it is up.</summary>
    public void HideRolePanel()
    {
        if (switchState == ESwitchState.On) ChangeSwitchState(ESwitchState.Off);
    }

    /// <inheritdoc cref="HideRolePanel"/>
    public void HideRolePanelHandle(GameEventRecord record) => HideRolePanel();

    /// <summary>Plays the sound of the strip coming up or going down.</summary>
    public void PanelStateChange(bool state) => Extensions.PlaySound(state ? ComesSound : GoesSound);

    void InitStrip()
    {
        rts_b = Node.Find("b")!.Get<RectTransform>()!;
        btn_switch = rts_b.Node.Find("btn_switch")!;
        UUIEventMultListener.Get(btn_switch).OnClick = BtnSwitchHandle;

        rts_roles = rts_b.Node.Find("roles")!.Get<RectTransform>()!;
        rts_roles.Node.Add<InTheWings>();
        rts_tmpContent = rts_roles.Node.Find("tmp_content")!.Get<RectTransform>()!;
        sr_roles = rts_roles.Node.Get<ScrollView>()!;
        var background = UUIEventMultListener.Get(rts_b.Node.Find("bg")!);
        background.OnDown = _ => InterruptComplete();
        background.OnUp = _ => ResetWait();
        background.OnBeginDragWithData = (_, pointer) => sr_roles.BeginDrag(pointer);
        background.OnDragWithData = (_, pointer) => sr_roles.Drag(pointer);
        background.OnDragEndWithData = (_, pointer) => sr_roles.EndDrag(pointer);
    }

    public void BtnSwitchHandle(Node button)
    {
        if (ifBtnSwitchValid) SwitchState = switchState == ESwitchState.On ? ESwitchState.Off : ESwitchState.On;
    }

    IEnumerator Come()
    {
        ifSwitchAnimPlaying = true;
        PanelStateChange(true);
        InitRoles();
        ChooseFirstTab();
        img_emoswitch.TakesTouches = false;
        yield return Slide(rts_b_emo, bEmoRange.X);
        ShowTabs(true);
        yield return Slide(rts_b, BTN_SWITCH_ON_POS_Y).OnUpdate(MoveRoom);
        ShowSwitch(isUp: true);
        rts_roles.Node.Active = true;
        yield return Slide(rts_roles, ROLES_ON_POS_Y);
        ifSwitchAnimPlaying = false;
        RoleSwitchOnComplete?.Invoke();

        ResetWait();
        while (World.Clock.Real - waitTimer < AUTO_HIDE_ROLE_DURATION)
        {
            yield return null;
            if (!ifTimerAvaliable || IsFriendInHand) waitTimer = World.Clock.Real;
        }
        switchState = ESwitchState.Off;
        yield return Go();
    }

    IEnumerator Go()
    {
        ifSwitchAnimPlaying = true;
        PanelStateChange(false);
        yield return Slide(rts_roles, ROLES_OFF_POS_Y);
        rts_roles.Node.Active = false;
        ShowTabs(false);
        yield return Slide(rts_b, BTN_SWITCH_OFF_POS_Y).OnUpdate(MoveRoom);
        ShowSwitch(isUp: false);
        yield return Slide(rts_b_emo, bEmoRange.Y);
        img_emoswitch.TakesTouches = true;
        ifSwitchAnimPlaying = false;
        RoleSwitchOffComplete?.Invoke();
    }

    Tween Slide(RectTransform part, float y) => panelSeq = part.Node.MoveAnchoredY(y, ROLE_FADE_TIME);

    void MoveRoom() => Events.TAZUSCENE_UPDATE_CAM_MOVEOFFSET.Send(rts_b.AnchoredPosition.Y / BTN_SWITCH_ON_POS_Y);

    /// <summary>The button shows what a tap on it brings.</summary>
    void ShowSwitch(bool isUp)
    {
        btn_switch.Find("on")!.Active = isUp;
        btn_switch.Find("off")!.Active = !isUp;
        btn_switch.Get<Animator>()?.SetTrigger(isUp ? "idle" : "bubble");
    }

    /// <summary>Hides the strip and the row of feelings at once, also in mid-slide.</summary>
    public void ForceRolePanelHide()
    {
        slide.StopRoutine();
        panelSeq?.Kill();
        (switchState, ifSwitchAnimPlaying, ifBtnSwitchValid) = (ESwitchState.Off, false, true);
        rts_roles.AnchoredPosition = rts_roles.AnchoredPosition with { Y = ROLES_OFF_POS_Y };
        rts_roles.Node.Active = false;
        rts_b.AnchoredPosition = rts_b.AnchoredPosition with { Y = BTN_SWITCH_OFF_POS_Y };
        rts_b_emo.AnchoredPosition = rts_b_emo.AnchoredPosition with { Y = bEmoRange.Y };
        img_emoswitch.TakesTouches = true;
        emoAnim.PlayReverse(ifimmediately: true);
        ShowTabs(false);
        ShowSwitch(isUp: false);
    }

    // Automatic hiding

    /// <summary>Whether a finger carries somebody, who may be on the way back to the strip.</summary>
    static bool IsFriendInHand => TazuRoleItem.CurHaulOutRole != null
        || TazuHolderRoleNew.AllRoles.Exists(role => role.Outermost.GetTargetBehaviourDecorator<TazuDraggerRole>() is { IsInHand: true });

    /// <summary>Holds the countdown while a finger lies on the strip.</summary>
    public void InterruptComplete() => ifTimerAvaliable = false;

    /// <summary>Restarts the countdown when the finger has gone.</summary>
    public void ResetWait() => (waitTimer, ifTimerAvaliable) = (World.Clock.Real, true);

    /// <summary>Restarts the countdown because a character has joined or left the strip.</summary>
    public void InterruptWait() => ResetWait();

    // For the draggers of characters in the room

    public bool IsReady => switchState == ESwitchState.On && !ifSwitchAnimPlaying && CanAcceptUserInput;

    public Vector3? PlaceInList(Vector2 screenPosition) => PlaceIn(rts_tmpContent, screenPosition);

    /// <summary>
    /// The world point under a screen point; null when it lies beside the rectangle or on the strip's border, or the rectangle is
    /// hidden.
    /// </summary>
    internal static Vector3? PlaceIn(RectTransform area, Vector2 screenPosition)
    {
        var point = GameCore.Modules.GuiModule.UICamera.ScreenToWorld(screenPosition);
        var belowBorder = point.AsVector2() + new Vector2(0, BorderHeight * area.Node.Scale.Y);
        return area.Node.ActiveInTree && area.Contains(belowBorder) ? point : null;
    }
}
