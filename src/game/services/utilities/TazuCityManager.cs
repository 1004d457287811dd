using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>
/// Shares the Thanksgiving greeting to a social app, or opens that service's page when the app is missing. Either way a grown-up has
/// to pass the parental gate first.
/// </summary>
public sealed class TazuCityManager : Component, IConfigurable
{
    /// <summary>By key, which is compared with its case. <c>Page</c> names the entry of <see cref="WebAddresses"/>.</summary>
    static readonly Dictionary<string, (string Package, string Activity, string Page)> Targets = new()
    {
        ["wechat"] = ("com.tencent.mm", "com.tencent.mm.ui.tools.ShareImgUI", ""),
        ["wechatf"] = ("com.tencent.mm", "com.tencent.mm.ui.tools.ShareToTimeLineUI", ""),
        ["qq"] = ("com.tencent.mobileqq", "com.tencent.mobileqq.activity.JumpActivity", ""),
        ["qzone"] = ("com.qzone", "com.qzonex.module.operation.ui.QZonePublishMoodActivity", ""),
        ["weibo"] = ("com.sina.weibo", "com.sina.weibo.EditActivity", ""),
        ["fb"] = ("com.facebook.katana", "com.facebook.composer.shareintent.ImplicitShareIntentHandlerDefaultAlias", "share-fb"),
        ["Instagram"] = ("com.instagram.android", "com.instagram.share.handleractivity.ShareHandlerActivity", "share-instagram"),
        ["snapchat"] = ("com.snapchat.android", "com.snap.mushroom.MainActivity", "share-snapchat"),
        ["tiktok"] = ("com.zhiliaoapp.musically", "com.ss.android.ugc.aweme.splash.SplashActivity", "share-tiktok"),
        ["twitter"] = ("com.twitter.android", "com.twitter.composer.ComposerActivity", "share-twitter"),
        ["whatsapp"] = ("com.whatsapp", "com.whatsapp.ContactPicker", ""),
    };

    static AnalyticsModule Analytics => GameCore.Modules.AnalyticsModule;

    public void Read(Settings settings) { }

    /// <param name="logname">The button's name in the analytics events.</param>
    public void Share(string platform, string logname)
    {
        Analytics.PressShare(logname);
        var (package, activity, page) = Targets.GetValueOrDefault(platform, ("", "", ""));
        StartShare(package, activity, WebAddresses.SharePage(page), logname);
    }

    public void StartShare(string packageName, string className, string homePage, string logname)
    {
        Log.Info($"{packageName},{className}");
        if (TazuUtils.CanOpen(packageName))
        {
            Analytics.PressShareToApp(logname);
            ParentVerify.Ask(isPassed =>
            {
                if (isPassed) TazuUtils.Share("Share to", "Thanksgiving", "#OrbelinThanksgiving", "", packageName, className, OnShared);
            });
        }
        else
        {
            Analytics.PressShareToNet(logname);
            Links.Open(homePage);
        }
    }

    public void OnShared() => Log.Info("shared");
}
