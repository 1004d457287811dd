using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The button of the spring pass, where a snail leaves two presents a day.</summary>
public sealed class MapActivity_SpringPass2023(int activityId, RectTransform uiRoot) : AbsMapActivity(activityId, uiRoot)
{
    public override EMapAcitivityType ActivityType => EMapAcitivityType.SpringPass2023;

    public override void InitActivityUI() => Wire("tr/btn_springpass2023", BtnSpringPassClickHandle);

    static void BtnSpringPassClickHandle(Node button)
    {
        GameCore.Modules.AnalyticsModule.PassButton();
        GameCore.Modules.GuiModule.ShowPanel(UIPanelID.SpringPass);
    }
}
