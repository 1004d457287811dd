using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>For developers: three buttons that drive the promotion by hand. No window of the game shows it.</summary>
public sealed class CPDemo : Panel
{
    public const string Address = "cp/demo";

    CPStartPage cPStartPage => Part<CPStartPage>("start_page");

    Node loadingPage => Part("loading_page");

    public void OnPrivacyComplete()
    {
        Log.Info("进入游戏吧");
        cPStartPage.Node.Active = true;
    }

    protected override void Start()
    {
        OnClick(Part<Button>("btn_download"), () =>
        {
            CPManager.Instance.DoInit();
            LoadingCpManager.Instance.DoInit();
        });
        OnClick(Part<Button>("btn_start_page"), () => cPStartPage.Node.Active = true);
        OnClick(Part<Button>("btn_loading_page"), () => loadingPage.Active = !loadingPage.Active);
    }
}
