/*
 * Lets the player drag a feeling's icon onto a character, and runs the button that opens the row.
 * InitEmoUI finds the nodes and hooks ChangeEmoHandle and the preview into static members of
 * EmoItem, so it comes before InitEmoAnim, which needs its nodes. LoadAllEmos then builds the
 * icons and starts the routine that animates the button, which reads emoAnim in its loop.
 * ChangeEmoHandle turns a finger's position into a target through FindFace, sends the matching
 * event and sets the look of the carried icon.
 */
using System.Collections;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuRoleView.IBody;
using static QuorrinWorld.Interact.UITazuInteract.ITazuTween;

namespace QuorrinWorld.Interact;

/// <summary>The row of feelings: its button, its icons, and who is under the icon that a finger carries.</summary>
public sealed partial class UITazuInteract
{
    internal const string ImagePath = "images/ui/uitazuinteract/{0}", EmoImagePath = "images/ui/uitazuinteract/emo/{0}";

    /// <summary>A carried icon looks for somebody in one tick of so many, and once more when it is let go.</summary>
    const int Validate_Rate = 5;

    /// <summary>
    /// Triggers of the button's animator, so they must match the names that it uses.
    /// </summary>
    const string IDLE_EMO_NAME = "idle", BUBBLE_EMO_NAME = "bubble";

    /// <summary>
    /// Reused by each ray, so only the first entries, as many as the ray reports, belong to the
    /// current call.
    /// </summary>
    readonly RayHit[] hitresult = new RayHit[15];

    Node rts_emo_panel = null!, go_resetemo = null!;
    Image img_emoswitch = null!;
    ScrollView sr_emos = null!;
    BaseAdapter ba_emos = null!;
    EmoTween emoAnim = null!;
    EmoPreview emoPreview = null!;
    Routine? calling;
    /// <summary>
    /// Kept between calls: a ray that hits nothing leaves the verdict of the last one that hit
    /// something.
    /// </summary>
    bool latestIconState = true;

    /// <summary>The calm face, then the feelings.</summary>
    public List<EmoItem> AllEmos { get; } = [];

    /// <summary>The feelings.</summary>
    public List<EmoItem> ValidEmos { get; } = [];

    void InitEmoUI()
    {
        rts_emo_panel = rts_b_emo.Node.Find("panel")!;
        img_emoswitch = rts_b_emo.Node.Find("btn_emoswitch/emoimg")!.image()!;
        go_resetemo = rts_emo_panel.Find("resetEmoItem")!;
        sr_emos = rts_emo_panel.Find("sr_emo")!.Get<ScrollView>()!;
        ba_emos = sr_emos.Node.Find("Viewport/Content")!.Get<BaseAdapter>()!;
        ba_emos.callback = EmoItemDVCallback;
        EmoItem.ChangeEmoHandle = ChangeEmoHandle;
        EmoItem.CurEmoPreview = emoPreview = new EmoPreview(Node.Find("top/emopreview")!.image()!);
        UUIEventMultListener.Get(img_emoswitch.Node.Parent!).OnClick = BtnEmoSwitchHandle;
    }

    void InitEmoAnim() => emoAnim = new EmoTween(rts_emo_panel, btn_switch, img_emoswitch);

    /// <summary>
    /// The calm face has a fixed cell in the panel and is bound by hand, while the adapter binds
    /// the feelings to cells of the scroll view. Without the table of feelings, only the calm face
    /// remains.
    /// </summary>
    void LoadAllEmos()
    {
        ClearEmos();
        var calm = new ResetEmoItem();
        EmoItemDVCallback(go_resetemo, calm, 0);
        ValidEmos.AddRange(DataManager.Instance.p_tazuEmo?.Dict.Keys.Select(id => new EmoItem { emoid = id, sr_emos = sr_emos }) ?? []);
        AllEmos.AddRange([calm, .. ValidEmos]);
        ba_emos.Init(ValidEmos, AdapterReloadType.Clear);
        calling = Node.Run(CallForAttention());
    }

    static void EmoItemDVCallback(Node cell, object item, int position)
    {
        var icon = (EmoItem)item;
        icon.Obj = cell;
        icon.InitUI();
        icon.LoadData();
    }

    void ClearEmos()
    {
        calling.StopRoutine();
        // AllEmos also holds the items of ValidEmos, so the second list only needs emptying.
        AllEmos.ContainerClear();
        ValidEmos.Clear();
        emoPreview.SetState(false);
    }

    /// <summary>
    /// The static members of EmoItem would otherwise keep pointing at this window and its disposed
    /// preview.
    /// </summary>
    void DisposeEmos()
    {
        emoAnim.Dispose();
        emoPreview.Dispose();
        (EmoItem.ChangeEmoHandle, EmoItem.CurEmoPreview) = (null, null);
    }

    public void BtnEmoSwitchHandle(Node button)
    {
        HideRolePanel();
        // Only a row at rest reacts: Start opens it and End closes it. In any other state the
        // click just hides the role panel.
        if (emoAnim.TweenState == ETweenState.Start) emoAnim.PlayForward(ifimmediately: false);
        else if (emoAnim.TweenState == ETweenState.End) emoAnim.PlayReverse(ifimmediately: false);
    }

    /// <summary>The button bubbles while nothing else of the window is open.</summary>
    IEnumerator CallForAttention()
    {
        var amt_emoswitch = img_emoswitch.Node.Parent!.Get<Animator>();
        for (var preEmoAnimState = ""; ;)
        {
            // All three must be at rest; a window without a furniture panel counts as having it
            // closed. With the row at End, for example, the tuple fails and the button goes idle.
            var isAllClosed = (HasFurniturePanel ? editAnim.TweenState : ETweenState.Start, emoAnim.TweenState, switchState)
                is (ETweenState.Start, ETweenState.Start, ESwitchState.Off);
            var wanted = isAllClosed ? BUBBLE_EMO_NAME : IDLE_EMO_NAME;
            // The trigger is set on a change only, not again in each tick.
            if (wanted != preEmoAnimState) amt_emoswitch?.SetTrigger(preEmoAnimState = wanted);
            yield return null;
        }
    }

    /// <summary>Gives the icon's feeling to the person under it. Over an animal, the icon turns invalid.</summary>
    void ChangeEmoHandle(EmoItem curemo, PointerEvent data)
    {
        if (TazuInteractManager.Instance.TazuCam is not { } camera) return;
        var hitnum = World.TouchShapes.Ray(camera, data.ScreenPosition, hitresult);
        if (hitnum > 0)
        {
            var (verdict, target) = FindFace(hitresult.AsSpan(0, hitnum));
            latestIconState = verdict != EEmoValidType.NotSupported;
            // The calm face clears the target's feeling, and any other icon sends its own emoid.
            // After NotSupported neither event goes out.
            if (latestIconState && curemo is ResetEmoItem) Events.TRY_CLEAR_ROLE_EMOTION.Send(target);
            else if (latestIconState) Events.TRY_CHANGE_ROLE_EMOTION.Send(new(target, curemo.emoid));
        }
        emoPreview.SetValidState(latestIconState);
    }

    /// <summary>The first character of the scene that has anything to say to one of the hits.</summary>
    static (EEmoValidType Verdict, TazuIndex Role) FindFace(ReadOnlySpan<RayHit> hits)
    {
        foreach (var hit in hits)
            foreach (var role in TazuHolderRoleNew.AllRoles)
            {
                // The null test on UnitInScene matters when CurScene is null too, as the two would
                // then compare equal and a role outside any scene would pass.
                if (hit.Shape == null || role.UnitInScene == null || role.UnitInScene != TazuInteractManager.Instance.CurScene) continue;
                var verdict = role.RoleUnitView!.MainBody.CheckTarC2dTriggerEmotionChange(hit.Shape);
                // The order of hits counts before the order of roles, and NotSupported is an
                // answer too: an animal on the first hit wins over a person on the second.
                if (verdict != EEmoValidType.Invalid) return (verdict, role.UnitIndex);
            }
        return default;
    }
}
