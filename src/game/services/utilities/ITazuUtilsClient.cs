namespace QuorrinWorld.Services;

/// <summary>What a platform does for the game outside its own windows: alerts, toasts, sharing, the store.</summary>
public interface ITazuUtilsClient
{
    void ShowLoading();

    void HideLoading();

    /// <param name="callback">Gets the index of the pressed button, on the main thread.</param>
    void ShowAlert(string title, string message, string[] btns, Action<int>? callback);

    void ShowToast(string message, bool isLong);

    void GotoHuaweiMarket(string url);

    void SavePhoto(string imgUrl);

    void OpenStore(string link);

    void Share(
        string action, string subject, string content, string imgpath, string packageName, string className, Action? succeedCallback);

    bool JoinQQGroup(string groupID, string key);

    /// <summary>Whether the app with this package name is installed.</summary>
    bool CanOpenUrl(string link);
}
