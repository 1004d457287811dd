namespace QuorrinWorld.Services;

/// <summary>The facade of the platform's utilities, with two ready-made alerts. Each world has its own client.</summary>
public static class TazuUtils
{
    internal static readonly AlertData newVersionZh = new("新版本发布啦", "新功能，快去体验吧!", "去更新", "稍后");

    internal static readonly AlertData newVersionEn =
        new("New Version Available", "A new version is available.Please update now.", "Update", "Later");

    static readonly AlertData rateUsZh =
        new("请给个好评吧", "有了大家的支持我们会更加努力的做出更多的精品游戏，动动小手给个好评吧，谢谢", "给好评", "稍后提醒");

    static readonly AlertData rateUsEn = new(
        "Rate this game", "Rate this game please! We appreciate your comments as they means a lot to us!",
        "Rate it Now", "Remind Me Later");

    /// <summary>The game's own page in the store.</summary>
    internal static string StoreLink => "market://details?id=" + WebAddresses.AppId;

    internal static ITazuUtilsClient client
    {
        get => Shared.Instance.Client;
        set => Shared.Instance.Client = value;
    }

    public static void ShowLoading() => client.ShowLoading();

    public static void HideLoading() => client.HideLoading();

    public static void ShowAlert(string title, string message, string[] btns, Action<int>? callback) =>
        client.ShowAlert(title, message, btns, callback);

    public static void ShowToast(string message, bool isLong) => client.ShowToast(message, isLong);

    public static void GotoHuaweiMarket(string url) => client.GotoHuaweiMarket(url);

    public static void SavePhoto(string imgUrl) => client.SavePhoto(imgUrl);

    public static void Share(
        string action, string subject, string content, string imgpath, string packageName, string className, Action? succeedCallback) =>
        client.Share(action, subject, content, imgpath, packageName, className, succeedCallback);

    public static void OpenInStore(string link) => client.OpenStore(link);

    public static bool CanOpen(string url) => client.CanOpenUrl(url);

    public static bool JoinQQGroup(string groupID, string key) => client.JoinQQGroup(groupID, key);

    /// <param name="onClose">Called only after "yes", before the store opens.</param>
    public static void ShowRateAlert(Action? onClose) => Ask(CPNSData.IsZh ? rateUsZh : rateUsEn, () =>
    {
        onClose?.Invoke();
        Jump2Rate();
    });

    public static void ShowUpdateHint() => Ask(CPNSData.IsZh ? newVersionZh : newVersionEn, Jump2Update);

    public static void Jump2Rate() => Links.OpenOrShowCorner(StoreLink + "&showAllReviews=true");

    public static void Jump2Update() => Links.OpenOrShowCorner(StoreLink);

    static void Ask(AlertData alert, Action onYes) => ShowAlert(alert.title, alert.message, alert.Buttons, index =>
    {
        if (index == AlertData.Yes) onYes();
    });

    sealed class Shared : Singleton<Shared>
    {
        public ITazuUtilsClient Client { get; set; } = new TazuUtilsClient();
    }
}
