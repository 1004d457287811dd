using System.Collections;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.UITazuInteract.ITazuTween;

namespace QuorrinWorld.Interact;

/// <summary>Switches the panels between play mode and edit mode, in rooms that can be furnished.</summary>
public sealed partial class UITazuInteract
{
    /// <summary>Anchored y of the emotion bar: moved away, and at rest.</summary>
    internal static readonly (float X, float Y) bEmoRange = (-300, 0);

    RectTransform rts_b_emo = null!;
    Routine? editing, makingWay;

    /// <summary>The edit button. Like the next two it is made with each room that can be furnished.</summary>
    internal RectTransform rts_edit { get; private set; } = null!;

    internal FadeTween fadeAnim { get; private set; } = null!;

    internal EditTween editAnim { get; private set; } = null!;

    internal DeleteTween deleteAnim { get; private set; } = null!;

    /// <summary>The bin for furniture.</summary>
    public Image img_delete { get; private set; } = null!;

    void InitEditUI()
    {
        rts_b_emo = Node.Find("b_emo")!.Get<RectTransform>()!;
        var rts_delete = Node.Find("tl/btn_delete")!;
        img_delete = rts_delete.Find("img")!.image()!;
        deleteAnim = new DeleteTween(rts_delete);
    }

    void ListenForFurniture()
    {
        listeners.On(Events.UPDATE_DELETE_TWEEN_STATE, isCarried => deleteAnim.PlayAnim(isCarried, ifimmediately: false));
        listeners.On(Events.EDIT_FURNITURE_ON_GENERATED, OnEditFurnitureGenHandle);
        listeners.On(Events.EDIT_FURNITURE_COUNT_CHANGED, OnEditFurnitureNumberChangedHandle);
    }

    /// <summary>Toggles the scene's edit mode at once; the panels follow when the strip and the feelings have gone down.</summary>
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
        HideRolePanel();
        while (ifSwitchAnimPlaying || editAnim.TweenState == ETweenState.Fading) yield return null;
        if (emoAnim.TweenState != ETweenState.Start) emoAnim.PlayReverse(ifimmediately: false);
        while (emoAnim.TweenState == ETweenState.Fading) yield return null;
        if (TazuInteractManager.Instance.CurScene is not EditTazuScene scene) yield break;
        var arePanelsShown = editAnim.TweenState == ETweenState.End;
        if (scene.InEditMode == arePanelsShown) yield break;
        if (!scene.InEditMode)
        {
            editAnim.PlayReverse(ifimmediately: false);
            yield break;
        }
        ShowTab();
        editAnim.PlayForward(ifimmediately: false);
    }

    void BtnFadeHandle(Node button)
    {
        if (fadeAnim.TweenState != ETweenState.Fading) SlideFurniture(isShown: fadeAnim.TweenState == ETweenState.Start);
    }

    /// <summary>Slides the furniture panel in or out. The window takes no touches meanwhile.</summary>
    void SlideFurniture(bool isShown)
    {
        Events.REFRESH_MAINUI_INPUT_STATE.Send(false);
        fadeAnim.animFinish += TakeTouchesAgain;
        fadeAnim.PlayAnim(isShown, ifimmediately: false);

        void TakeTouchesAgain()
        {
            fadeAnim.animFinish -= TakeTouchesAgain;
            Events.REFRESH_MAINUI_INPUT_STATE.Send(true);
        }
    }

    /// <summary>A piece of furniture has been pulled out of the panel.</summary>
    void OnEditFurnitureGenHandle()
    {
        makingWay.StopRoutine();
        makingWay = Node.Run(MakeWay());
    }

    /// <summary>Slides the panel aside until the new piece is placed.</summary>
    IEnumerator MakeWay()
    {
        if (fadeAnim.TweenState != ETweenState.End) yield break;
        var isPlaced = false;
        var placing = new Listeners(this);
        placing.On(Events.GEN_EDIT_FURNITURE_PLACED, () => isPlaced = true);
        try
        {
            SlideFurniture(isShown: false);
            yield return Wait.Until(() => isPlaced);
        }
        finally
        {
            placing.End();    // also when the routine is stopped
        }
        var isStillFurnishing = TazuInteractManager.Instance.CurScene is EditTazuScene { InEditMode: true };
        if (isStillFurnishing && fadeAnim.TweenState != ETweenState.End) SlideFurniture(isShown: true);
    }
}
