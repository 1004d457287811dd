using System.Collections;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.UITazuInteract.ITazuTween;

namespace QuorrinWorld.Interact;

/// <summary>In a room that can be furnished: the way between playing and furnishing.</summary>
public sealed partial class UITazuInteract
{
    /// <summary>Height of the emotion bar while something else needs its place, and at rest.</summary>
    internal static readonly (float X, float Y) bEmoRange = (-300, 0);

    RectTransform rts_b_emo = null!, rts_edit = null!;
    FadeTween fadeAnim = null!;
    EditTween editAnim = null!;
    DeleteTween deleteAnim = null!;
    Routine? editing, makingWay;

    void InitEditUI()
    {
        rts_b_emo = Node.Find("b_emo")!.Get<RectTransform>()!;
        rts_edit = Node.Find("tr/btns/btn_edit")!.Get<RectTransform>()!;
        var root = Node.Find("tr/panelroot")!;
        var btn_fade = root.Find("main/bl_btns/btn_fade")!;
        UUIEventMultListener.Get(btn_fade).OnClick = BtnFadeHandle;
        UUIEventMultListener.Get(rts_edit.Node).OnClick = BtnEditHandle;
        rts_edit.Node.Active = false;

        fadeAnim = new FadeTween(btn_fade, root.Find("main")!, rts_edit.Node.Find("editbtns")!);
        editAnim = new EditTween(fadeAnim, rts_edit.Node, root, btn_back, btn_switch, rts_b_emo.Node);
        deleteAnim = new DeleteTween(Node.Find("tl/btn_delete")!);
    }

    void ListenForFurniture()
    {
        listeners.On(Events.UPDATE_DELETE_TWEEN_STATE, isCarried => deleteAnim.PlayAnim(isCarried, ifimmediately: false));
        listeners.On(Events.EDIT_FURNITURE_ON_GENERATED, OnEditFurnitureGenHandle);
    }

    /// <summary>Begins to furnish the room, or ends it. The strip goes first.</summary>
    public void BtnEditHandle(Node? button)
    {
        if (TazuInteractManager.Instance.CurScene is not EditTazuScene scene) return;
        scene.InEditMode = !scene.InEditMode;
        editing.StopRoutine();
        editing = Node.Run(ChangePanels());
    }

    IEnumerator ChangePanels()
    {
        while (ifSwitchAnimPlaying) yield return null;
        SwitchState = ESwitchState.Off;
        while (ifSwitchAnimPlaying || editAnim.TweenState == ETweenState.Fading) yield return null;
        if (TazuInteractManager.Instance.CurScene is not EditTazuScene scene || scene.InEditMode == (editAnim.TweenState == ETweenState.End)) yield break;
        if (scene.InEditMode) editAnim.PlayForward(ifimmediately: false);
        else editAnim.PlayReverse(ifimmediately: false);
    }

    void BtnFadeHandle(Node button)
    {
        if (fadeAnim.TweenState != ETweenState.Fading) Node.Run(SlideFurniture(isShown: fadeAnim.TweenState == ETweenState.Start));
    }

    /// <summary>While the panel slides, the window takes no touches.</summary>
    IEnumerator SlideFurniture(bool isShown)
    {
        Events.REFRESH_MAINUI_INPUT_STATE.Send(false);
        fadeAnim.PlayAnim(isShown, ifimmediately: false);
        while (fadeAnim.TweenState == ETweenState.Fading) yield return null;
        Events.REFRESH_MAINUI_INPUT_STATE.Send(true);
    }

    /// <summary>A piece of furniture has been pulled out of the panel.</summary>
    void OnEditFurnitureGenHandle()
    {
        makingWay.StopRoutine();
        makingWay = Node.Run(MakeWay());
    }

    /// <summary>The panel slides aside until the piece has its place.</summary>
    IEnumerator MakeWay()
    {
        if (fadeAnim.TweenState != ETweenState.End) yield break;
        var isPlaced = false;
        var placing = new Listeners(this);
        placing.On(Events.GEN_EDIT_FURNITURE_PLACED, Place);
        yield return SlideFurniture(isShown: false);
        while (!isPlaced) yield return null;
        if (fadeAnim.TweenState == ETweenState.Start) yield return SlideFurniture(isShown: true);

        void Place()
        {
            placing.End();
            isPlaced = true;
        }
    }
}
