/*
 * Fills the title's promotion once the configuration has been parsed. Start hides both buttons,
 * then fills the page at once or waits for the configuration's event; OnDestroyed ends that wait.
 * A button with a downloaded icon appears only when its picture has arrived, so it stays hidden if
 * the icon can't be had.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>Other games on the title: a featured one, a button for more, and a row of icons. Empty until a server has answered.</summary>
public sealed class CPStartPage : IconPanel
{
    Config? source;

    Button btnHot => Part<Button>("btn_hot");

    Button btnFeatured => Part<Button>("btn_featured");

    CPItem itemTpl => Part<CPItem>("item");

    Node itemContainer => Part("games/list");

    protected override void Start()
    {
        OnClick(btnHot, () =>
        {
            CPNSData.LogEvent("弹窗推荐按钮点击次数");
            CPManager.Instance.ShowRecDetail();
        });
        OnClick(btnFeatured, () =>
        {
            CPNSData.LogEvent("热门推荐按钮点击次数");
            TazuUtils.OpenInStore(CPNSData.config.config.rec?.link ?? "");
        });
        btnHot.Node.Active = btnFeatured.Node.Active = false;

        source = CPNSData.config;
        if (source.IsReady) OnConfigReady();
        else source.OnReady += OnConfigReady;
    }

    protected override void OnDestroyed()
    {
        source?.OnReady -= OnConfigReady;
        base.OnDestroyed();
    }

    void OnConfigReady()
    {
        // The page is filled once: a second parsed document would otherwise add the row again.
        // When Start calls this directly, nothing is subscribed and the removal has no effect.
        source!.OnReady -= OnConfigReady;
        var config = source.config;
        if (config.rec is { CanBeShown: true }) ShowWithIcon(btnFeatured, config.rec.icon!);
        if (config.HasDetail)
        {
            CPManager.Instance.ShowRecDetail();
            // Without an address for its icon the button appears at once, with the picture it
            // already has.
            if (string.IsNullOrEmpty(config.hoticon)) btnHot.Node.Active = true;
            else ShowWithIcon(btnHot, config.hoticon);
        }
        AddItems(config.startPageList, itemTpl, itemContainer, isStart: true);
    }

    void ShowWithIcon(Button button, string url) => WhenIconIsReady(url, picture =>
    {
        button.Node.Get<Image>()!.Picture = picture;
        button.Node.Active = true;
    });
}
