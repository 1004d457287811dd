using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The button of the Christmas pass, where Santa fills two stockings a day.</summary>
public sealed class UIMap_ChristmasActivity(int activityId, RectTransform uiRoot) : AbsMapActivity(activityId, uiRoot)
{
    public override EMapAcitivityType ActivityType => EMapAcitivityType.Christmas2023;

    public override void InitActivityUI() => Wire("tr/btn_christmas", BtnSpringPassClickHandle);

    /// <summary>The window stays unseen the first time in a launch, which is meant for the map, not for a child who asks for it.</summary>
    static void BtnSpringPassClickHandle(Node button)
    {
        GameCore.Modules.AnalyticsModule.PassChristmasButton();
        GameCore.Instance!.firstchri = false;
        GameCore.Modules.GuiModule.ShowPanel(UIPanelID.ChristmasPass);
    }
}
