namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>Where the child comes from.</summary>
    public enum EEnterType
    {
        /// <summary>The button on the map.</summary>
        Bigmap = 0,

        /// <summary>The create cell of the strip.</summary>
        RolePanel = 1,

        /// <summary>A button of the window over a scene.</summary>
        UIBtn = 2,

        /// <summary>The machine in the creator room.</summary>
        TazuScene = 3,
    }

    /// <summary>The least time that the way into the creator takes, in seconds.</summary>
    const float EnterDuration = 1.5f;

    /// <summary>Opens the creator over its room, behind the loading window.</summary>
    public static void ForceEnter(EEnterType path)
    {
        var windows = GameCore.Modules.GuiModule;
        var isOnTheWayOrThere = windows.GetExistedPanel(UIPanelID.Loading) != null || windows.GetExistedPanel(UIPanelID.CreateRole) != null;
        if (isOnTheWayOrThere) return;
        switch (path)
        {
            case EEnterType.Bigmap:
                UILoading.ShowLoading([EnterRoom(CloseMap), ShowStep()]);
                break;
            case EEnterType.RolePanel or EEnterType.UIBtn when IsInRoom:
                UILoading.ShowLoading([EnterRoom(), ShowStep()]);
                break;
            case EEnterType.RolePanel or EEnterType.UIBtn:
                UILoading.ShowLoading([new(() => TazuInteractManager.Instance.LeaveScene(), () => true), EnterRoom(), ShowStep()]);
                break;
            case EEnterType.TazuScene:
                UILoading.FakeLoad(ShowWindow, finishhandle: null);
                break;
        }
    }

    static bool IsInRoom => TazuInteractManager.Instance.CurScene?.TazuSceneCfg.id == GameConfig.CREATE_ROLE_SCENE_ID;

    static UILoading.SyncLoadingStep EnterRoom(Action? arrived = null) =>
        new(() => TazuInteractManager.Instance.ChangeToScene(GameConfig.CREATE_ROLE_SCENE_ID), () => IsInRoom, arrived);

    static void CloseMap() => GameCore.Modules.GuiModule.ClosePanel(UIPanelID.Map);

    static UILoading.SyncLoadingStep ShowStep()
    {
        var clock = World.Clock;
        var until = clock.Real + EnterDuration;
        return new(ShowWindowOrMap, () => clock.Real > until);
    }

    /// <summary>The loading window gives up on a room that doesn't get ready. The child is then back in the town.</summary>
    static void ShowWindowOrMap()
    {
        if (IsInRoom) ShowWindow();
        else GameCore.Modules.GuiModule.ShowPanel(UIPanelID.Map);
    }

    static void ShowWindow()
    {
        TazuInteractUtils.Instance.SaveAll();
        GameCore.Modules.GuiModule.ShowPanel(UIPanelID.CreateRole);
        Events.FORCE_RESET_ALL_PANEL.Send();
        Events.SUSPEND_TAZUSCENE.Send();
    }
}
