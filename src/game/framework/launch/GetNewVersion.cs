using System.Collections;
using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld;

/// <summary>Tells grown-ups on the title that the store has a newer version. Nothing waits for the server's answer.</summary>
public sealed class GetNewVersion : Script
{
    public required GameStartAnim starthandle { get; init; }

    public void RemindUpdate()
    {
        var alert = GameCore.IsChinese() ? TazuUtils.newVersionZh : TazuUtils.newVersionEn;
        MyAlert.CallBack = index =>
        {
            if (index == AlertData.Yes) TazuUtils.Jump2Update();
        };
        MyAlert.Instance.ShowAlertDialog([alert.title, alert.message, .. alert.Buttons]);
    }

    protected override void OnAdded() => World.Survives(Node);

    protected override void Start() => Node.Run(RemindIfOutdated());

    IEnumerator RemindIfOutdated()
    {
        yield return starthandle.LookUpVersion();
        var isOutdated = Version.TryParse(starthandle.StoreVersion, out var newest) && newest > Version.Parse(CurVersionDefine.GameVersion);
        if (!isOutdated || !Links.CanOpen(TazuUtils.StoreLink)) yield break;

        yield return Wait.Until(() => GameCore.Instance?.MonoHandle != null);
        var windows = GameCore.Modules.GuiModule;
        yield return Wait.Until(() => windows.GetExistedPanel(UIPanelID.Start) is not UIStart { IsResponsive: false });

        // A child who has already begun to play is not interrupted; the next launch asks again
        var isOnTitle = windows.GetExistedPanel(UIPanelID.Start) != null && windows.GetExistedPanel(UIPanelID.Loading) == null;
        if (isOnTitle) RemindUpdate();
    }
}
