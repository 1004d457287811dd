using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>The desktop's utilities: the game draws alerts and toasts itself, no other app is installed, and sharing is logged.</summary>
public class TazuUtilsClient : ITazuUtilsClient
{
    const string BusyAddress = "ui/alerts/Busy";

    readonly AlertCloseListener alertCloseListener = new();
    Node? busyCanvas;

    /// <summary>Covers the game with a waiting indicator, which takes all touches until <see cref="HideLoading"/>.</summary>
    public void ShowLoading()
    {
        if (busyCanvas != null) return;
        busyCanvas = Overlay.AddCanvas("Busy", Overlay.BusyOrder);
        Overlay.Place<RectTransform>(BusyAddress, busyCanvas);
    }

    public void HideLoading()
    {
        busyCanvas?.Destroy();
        busyCanvas = null;
    }

    public void ShowAlert(string title, string message, string[] btns, Action<int>? callback)
    {
        alertCloseListener.OnClosedCallback = callback;
        AlertWindow.Show(title, message, btns, alertCloseListener.OnClosed);
    }

    public void ShowToast(string message, bool isLong) => Toast.Show(message, isLong);

    /// <summary>The desktop knows one store only, the publisher's.</summary>
    public void GotoHuaweiMarket(string url) => OpenStore(url);

    /// <summary>Does nothing: there is no gallery to save to.</summary>
    public void SavePhoto(string imgUrl) { }

    public void OpenStore(string link) => Links.Open(link);

    /// <summary>Nothing is really shared, so <paramref name="succeedCallback"/> is never called.</summary>
    public void Share(
        string action, string subject, string content, string imgpath, string packageName, string className, Action? succeedCallback) =>
        Log.Info($"share: {string.Join(" | ", action, subject, content, imgpath, packageName, className)}");

    public bool JoinQQGroup(string groupID, string key) => false;

    public bool CanOpenUrl(string link) => false;
}
