using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    public const int MAX_ROLE_NUMBER = 20;

    /// <summary>A released carousel snaps to a slot once it is slower than this, in pixels a second.</summary>
    public const float CENTER_THRESHOLD = 300;

    /// <summary>Seconds of a snap and of a zoom.</summary>
    public const float CENTER_DURATION = 0.5f;

    // States of the bar with the remove button, and of that button
    public const string UP_ANIM_NAME = "up", DOWN_ANIM_NAME = "down", MOVEUP_ANIM_NAME = "moveup", MOVEDOWN_ANIM_NAME = "movedown";
    public const string REMOVED_ANIM_NAME = "removed";
    public const string PRESSED_ANIM_NAME = "Pressed", NOARML_ANIM_NAME = "Normal";

    [Sound] const int RemoveSound = 2306;

    RoleScrollRect sr_role = null!;
    BaseAdapter ba_roles = null!;
    RowLayout hlg_roles = null!;
    Animator amt_btnremove = null!, amt_remove = null!;
    Routine? carousel;
    Tween? animSeq;
    bool isAtRest, isRemoving;
    string removeamtState = "";

    public List<RoleItem> AllRoles { get; } = [];

    /// <summary>The state that the bar with the remove button was last sent to.</summary>
    public string RemoveAmtState
    {
        get => removeamtState;
        set
        {
            if (value != removeamtState) Switch(amt_btnremove, ref removeamtState, value);
            amt_remove.Node.Get<Button>()!.Interactable = value == MOVEUP_ANIM_NAME;
        }
    }

    static RoleItem Centred => RoleItem.CurCenter!;

    /// <summary>No slot takes a tap meanwhile: it would be dragged on, and leave somebody else over the remove button.</summary>
    bool IsDragged => sr_role.DraggingFinger != null;

    /// <summary>True when the remove button has been held down for as long as its clip takes.</summary>
    bool IsRemoveHeld => amt_remove is { State: PRESSED_ANIM_NAME, NormalizedTime: >= 1 };

    void InitCarousel()
    {
        sr_role = Node.Find("rolesv")!.Get<RoleScrollRect>()!;
        ba_roles = sr_role.Content!.Node.Get<BaseAdapter>()!;
        ba_roles.callback = RoleItemDVCallback;
        hlg_roles = ba_roles.Node.Get<RowLayout>()!;
        amt_btnremove = Node.Find("b")!.Get<Animator>()!;
        amt_remove = Node.Find("b/remove")!.Get<Animator>()!;
        RoleItem.AddOuterClickValidate = () => isAtRest;
        RoleItem.DragScrollRectValidate = () => !isRemoving;

        // With half a screen free at both ends, a slot's ratio brings it to the middle of a screen of any width.
        var half = sr_role.Viewport!.Size.X / 2;
        hlg_roles.Padding = hlg_roles.Padding with { Left = half, Right = half };
    }

    void LoadRoles()
    {
        AllRoles.ContainerClear();
        var made = MadeCharacters.AllRoles.Select(role => role.SaveInd).ToList();
        for (var i = 0; i < MAX_ROLE_NUMBER; i++) AllRoles.Add(new RoleItem(this, i < made.Count ? made[i] : RoleEdit.Nobody));
        ba_roles.Init(AllRoles, AdapterReloadType.Clear);
    }

    static void RoleItemDVCallback(Node cell, object item, int index)
    {
        var slot = (RoleItem)item;
        (slot.Obj, slot.index) = (cell, index);
        slot.Init();
        slot.AddEvent();
        slot.LoadData();
    }

    /// <summary>How far the carousel is scrolled, from 0 to 1, when a slot is in the middle.</summary>
    /// <param name="delta">The share of one slot.</param>
    public static float GetTarItemRatio(int index, float delta) => Math.Clamp((index + 0.5f) * delta, delta / 2, 1 - delta / 2);

    /// <summary>The slot that is nearest to a world x.</summary>
    public int GetNearestItem(float curXVal) => AllRoles.MinBy(slot => Math.Abs(slot.Obj.Position.X - curXVal))!.index;

    // What fingers ask for. Each request ends whatever the carousel was about to do.

    void TryToCenterOnTargetHandle(int index)
    {
        var isOpen = !ifBackToExit;
        if (index == RoleItem.CurCenter?.index || IsDragged || isOpen || isRemoving) return;
        LeaveCentre();
        carousel = Node.Run(Centre(AllRoles[index]));
    }

    void OnBeginDragScrollrectHandle() => LeaveCentre();

    void OnDragEndScrollrectHandle() => carousel = Node.Run(GlideToRest());

    void ClickAddRoleBtnHandle(int index)
    {
        RoleItem.CurCenter = AllRoles[index];
        Events.GEN_ROLE_NUMBER_PLUS.Send();
        if (!isAtRest) return;
        carousel?.Stop();
        carousel = Node.Run(EditCentred());
    }

    void LeaveCentre()
    {
        carousel?.Stop();
        animSeq?.Kill();
        RoleItem.CurCenter?.ResetItemState();
        LowerRemoveBar();
    }

    /// <summary>Also ends a hold of the remove button, which would otherwise hit whoever is centred next.</summary>
    void LowerRemoveBar()
    {
        if (RemoveAmtState != DOWN_ANIM_NAME) RemoveAmtState = MOVEDOWN_ANIM_NAME;
        if (amt_remove.State == PRESSED_ANIM_NAME) amt_remove.SetTrigger(NOARML_ANIM_NAME);
    }

    // What the carousel does then, step by step

    IEnumerator GlideToRest()
    {
        yield return Wait.Until(() => Math.Abs(sr_role.Velocity.X) < CENTER_THRESHOLD);
        yield return Centre(AllRoles[GetNearestItem(sr_role.Node.Position.X)]);
    }

    IEnumerator Centre(RoleItem slot)
    {
        RoleItem.CurCenter = slot;
        var tarRatio = GetTarItemRatio(slot.index, 1f / MAX_ROLE_NUMBER);
        yield return animSeq = Tween.Value(Node, sr_role.NormalizedPosition.X, tarRatio, CENTER_DURATION, Scroll).SetEase(Ease.OutQuad);

        if (slot.HasCharacter) RemoveAmtState = MOVEUP_ANIM_NAME;
        Events.CENTER_TO_TARGET_FINISH.Send();
        yield return Rest();

        void Scroll(float ratio) => sr_role.NormalizedPosition = new Vector2(ratio, 0);
    }

    /// <summary>Until the child opens the centred slot, moves on to another, or has held the remove button for long enough.</summary>
    IEnumerator Rest()
    {
        isAtRest = true;
        try { yield return Wait.Until(() => IsRemoveHeld); }
        finally { isAtRest = false; }    // also when another request stops the routine here
        yield return RemoveCentred();
        yield return GlideToRest();
    }

    IEnumerator RemoveCentred()
    {
        isRemoving = true;
        amt_remove.SetTrigger(NOARML_ANIM_NAME);
        yield return Wait.Until(() => amt_remove.State != PRESSED_ANIM_NAME);

        Extensions.PlaySound(RemoveSound);
        RemoveAmtState = REMOVED_ANIM_NAME;
        removeamtState = DOWN_ANIM_NAME;    // the bar goes there by itself
        Events.REMOVE_ROLE.Send();
        SyncCreateRoleData();
        yield return Wait.Until(() => amt_btnremove.State == DOWN_ANIM_NAME);
        isRemoving = false;
    }
}
