using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

/// <remarks>Relays the events by which seats, beds, tools and fingers pose a character to its body.</remarks>
public partial class TazuHolderRoleNew
{
    void ListenForStates()
    {
        OnMine(Events.TRIGGER_ROLE_UNIT_TO_HANGUP, ReceivedChangeToHangupHandle);
        OnMine(Events.INFORM_ROLEUNIT_QUIT_HANGUP_STATE, ReceivedExitHangupStateHandle);
        On(Events.INFORM_ROLE_TO_CHECK_HANDHELD_APPROACHING, CheckHandheldApproachingHandle);
        On(Events.UPDATE_ROLE_MOVE_WITH_INERTIA_STATE, UpdateRoleInertiaStateHandle);
        OnMine(Events.UPDATE_SPECIFIC_ROLE_INERTIA_STATE, UpdateSpecificRoleInertiaStateHandle);
        OnMine(Events.START_MOVE_DRAGGER, StartMoveRoleHandle);
        OnMine(Events.DRAGGER_MOVE_END, _ => EndMoveRoleHandle());
        OnMine(Events.TRY_SET_ROLE_AS_SEATED_STATE, Try2SetRoleSeatedHandle);
        OnMine(Events.TRY_SET_ROLE_STAND_FROM_SEATED_STATE, RoleTryStandFromSeatedStateHandle);
        OnMine(Events.TRY_SET_ROLE_AS_IDLE_STATE, RoleSetAsIdleStateHandle);
        OnMine(Events.TRY_SET_ROLE_AS_LYING_STATE, Try2SetRoleLyingHandle);
        OnMine(Events.TRY_ROLE_SHOW_EYESHADOW, TryShowEyeShadowHandle);
        OnMine(Events.TRIGGER_ROLEWEAR_ROLEMOUSE_INFLUENCIES, TriggerRoleWearMouseInfluenciesHandle);
        OnMine(Events.TRY_CHANGE_ROLE_EMOTION, TryChangeRoleEmotionHandle);
        OnMine(Events.TRY_CLEAR_ROLE_EMOTION, TryClearRoleEmotionHandle);
    }

    protected virtual void TryClearRoleEmotionHandle() => Body?.Head?.ClearRoleEmotion();

    protected virtual void TryChangeRoleEmotionHandle(int feeling)
    {
        if (Body is { IfLying: false } body) body.Head?.ChangeRoleEmotion(feeling);
    }

    /// <summary>Hook: the idle face is back, and a human can restore its chosen mouth.</summary>
    protected virtual void TriggerRoleWearMouseInfluenciesHandle() { }

    protected virtual void TryShowEyeShadowHandle() => Body?.ShowEyeShadow();

    protected virtual void Try2SetRoleSeatedHandle() => (Body as RoleBody)?.SetAsSeatedState();

    protected virtual void RoleTryStandFromSeatedStateHandle()
    {
        if (Body is RoleBody { ifSeated: true } body) body.StandupFromSeatedState();
    }

    protected virtual void Try2SetRoleLyingHandle()
    {
        if (Body is not RoleBody body) return;
        body.ifItemApproachingEffect = body.ifOpenMoveInertiaEffect = false;
        body.SetAsLyingState();
    }

    protected virtual void RoleSetAsIdleStateHandle()
    {
        if (Body is not RoleBody body) return;
        body.ifItemApproachingEffect = body.ifOpenMoveInertiaEffect = true;
        body.SetAsIdleState();
    }

    void ReceivedChangeToHangupHandle(bool isLeft, float at)
    {
        if (RoleUnitView is { } view)
            Send(Events.CHANGE_ROLEVIEW_TO_HANGUP, new(view, isLeft, at));
    }

    void ReceivedExitHangupStateHandle()
    {
        if (RoleUnitView is { } view) Send(Events.CHANGE_ROLEVIEW_TO_EXIT_HANGUP_STATE, view);
    }

    /// <summary>A thing is being dragged in the scene: the nearer arm reaches for it, if that hand is free.</summary>
    protected virtual void CheckHandheldApproachingHandle(TazuIndex item)
    {
        var unit = TazuInteractManager.Instance.CurScene?.SceneUnitDict.GetValueOrDefault(item);
        if (unit == null || UnitInScene == null || unit.UnitInScene != UnitInScene) return;
        Body?.CheckHandheldItemApproaching(unit.UnitView.TrsTazu, LefthandItem == null, RighthandItem == null);
    }

    protected virtual void UpdateRoleInertiaStateHandle(ITazuScene? scene, bool isLoose)
    {
        if (UnitInScene == null || scene != UnitInScene) return;
        if (Body is { IfHanging: false, IfLying: false } body) body.ifOpenMoveInertiaEffect = isLoose;
    }

    protected virtual void UpdateSpecificRoleInertiaStateHandle(bool isOpen) => Body?.ifOpenMoveInertiaEffect = isOpen;

    protected virtual void StartMoveRoleHandle() => Body?.StartDragRole();

    protected virtual void EndMoveRoleHandle() => Body?.EndDragRole();
}
