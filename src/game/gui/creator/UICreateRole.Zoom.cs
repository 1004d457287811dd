using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    // States of the panel
    public const string SHOW_MAIN_ANIM_NAME = "show", SHOWN_MAIN_ANIM_NAME = "shown";
    public const string HIDE_MAIN_ANIM_NAME = "hide", HIDDEN_MAIN_ANIM_NAME = "hidden";

    /// <summary>How far the slots to the left and to the right of the opened one move aside.</summary>
    static readonly Vector2 CenterOutRange = new(-2000, 2000);

    /// <summary>The scale of a slot in the carousel, and when it is opened.</summary>
    static readonly DKValue<Vector3, Vector3> CenterScaleRange = new(Vector3.One, new Vector3(1.3f));

    /// <summary>The opened slot stands at this share of the screen's height.</summary>
    const float StandingHeight = 0.25f;

    const int SilentTicksOfZoom = 5;

    bool ifBackToExit = true, isZoomedIn;
    string mainState = "";

    Animator amt_main => Node.Get<Animator>()!;

    /// <summary>The state that the panel was last sent to.</summary>
    public string MainState
    {
        get => mainState;
        set
        {
            if (value != mainState) Switch(amt_main, ref mainState, value);
        }
    }

    /// <summary>Opens the centred slot until the child leaves it. The carousel then rests as before.</summary>
    IEnumerator EditCentred()
    {
        LockCarousel(true);
        yield return Node.Run(ZoomInAndOut());    // a routine of its own: if that fails, the carousel is still unlocked
        LockCarousel(false);
        Events.CENTER_TO_TARGET_FINISH.Send();
        Events.CLEAR_BANNER_SELECT_BEHAVIOUR_CACHE.Send();
        yield return Rest();
    }

    void LockCarousel(bool isLocked) =>
        ifBackToExit = sr_role.Enabled = hlg_roles.Enabled = hlg_roles.Node.Get<SizeFitter>()!.Enabled = !isLocked;

    IEnumerator ZoomInAndOut()
    {
        var slot = Centred;
        LowerRemoveBar();
        slot.PlateState = RoleItem.MOVEDOWN_PLATE_NAME;
        yield return EndOf(amt_btnremove, MOVEDOWN_ANIM_NAME, DOWN_ANIM_NAME);
        yield return EndOf(slot.amt_plate, RoleItem.MOVEDOWN_PLATE_NAME, RoleItem.DOWN_PLATE_NAME);

        Events.CLEAR_BANNER_SELECT_BEHAVIOUR_CACHE.Send();    // it may still hold the beard of the slot that was loaded last
        slot.FocusToItemHandle();
        ShowFirstBanner();
        MuteFor(SilentTicksOfZoom);
        var origins = AllRoles.ConvertAll(each => each.rts_item.AnchoredPosition);
        var way = WayToStage(slot);
        MainState = SHOW_MAIN_ANIM_NAME;
        yield return Zoom(CenterScaleRange.value, each => origins[each.index] + (each == slot ? way : WayAside(each)));

        isZoomedIn = true;
        yield return Wait.Until(() => !isZoomedIn);
        slot.roleEdit.HumanIns?.Lifted = default;
        MainState = HIDE_MAIN_ANIM_NAME;
        yield return Zoom(CenterScaleRange.key, each => origins[each.index]);

        RemoveAmtState = slot.HasCharacter ? MOVEUP_ANIM_NAME : DOWN_ANIM_NAME;
        slot.PlateState = RoleItem.MOVEUP_PLATE_NAME;
        yield return EndOf(amt_btnremove, MOVEUP_ANIM_NAME, slot.HasCharacter ? UP_ANIM_NAME : DOWN_ANIM_NAME);
        yield return EndOf(slot.amt_plate, RoleItem.MOVEUP_PLATE_NAME, RoleItem.UP_PLATE_NAME);
        yield return EndOf(amt_main, HIDE_MAIN_ANIM_NAME, HIDDEN_MAIN_ANIM_NAME);
    }

    Tween Zoom(Vector3 scale, Func<RoleItem, Vector2> placeOf)
    {
        var moves = new Sequence(Node).Append(Centred.Obj.ScaleTo(scale, CENTER_DURATION).SetEase(Ease.OutQuad));
        foreach (var slot in AllRoles) moves.Insert(0, slot.Obj.MoveAnchored(placeOf(slot), CENTER_DURATION).SetEase(Ease.OutQuad));
        return animSeq = moves;
    }

    static Vector2 WayAside(RoleItem slot) => new(slot.index < Centred.index ? CenterOutRange.X : CenterOutRange.Y, 0);

    /// <summary>The move that brings a slot's feet to the middle of what the panel leaves free of the screen.</summary>
    Vector2 WayToStage(RoleItem slot)
    {
        var gui = GameCore.Modules.GuiModule;
        var freeShare = 1 - rts_panel.Size.X / gui.CurAdaptedScreenSize.X;
        var stage = gui.UICamera.ScreenToWorld(new Vector2(freeShare / 2 * World.Screen.Width, StandingHeight * World.Screen.Height));
        return ba_roles.Node.PointToLocal(stage.AsVector2()) - ba_roles.Node.PointToLocal(slot.rts_rolepos.Position.AsVector2());
    }
}
