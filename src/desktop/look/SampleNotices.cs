using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld.Desktop;

/// <summary>Brings up the notices that ordinary play seldom or never shows, for the tools' command "show".</summary>
static class SampleNotices
{
    public const string Kinds = "alert, toast, update, rate, network, protection, busy, idle";

    /// <summary>False when there is no such kind.</summary>
    public static bool Show(string kind)
    {
        switch (kind)
        {
            case "alert":
                TazuUtils.ShowAlert("An Alert", "A toast will tell which button was pressed.", ["One", "Two", "Three"], TellAnswer);
                break;
            case "toast":
                TazuUtils.ShowToast("This is a toast. Fingers go through it.", isLong: true);
                break;
            case "update":
                World.Current.Find<GetNewVersion>()?.RemindUpdate();
                break;
            case "rate":
                TazuUtils.ShowRateAlert(onClose: null);
                break;
            case "network" when GameCore.Instance?.MonoHandle != null:
                GameCore.Modules.AdsModule.ShowNetworkErrorAlert(TellAnswer);
                break;
            case "protection":
                TeenagersProtection.Instance.Show(() => TazuUtils.ShowToast("Agreed to, or not a Chinese system.", isLong: false));
                break;
            case "busy":
                TazuUtils.ShowLoading();
                break;
            case "idle":
                TazuUtils.HideLoading();
                break;
            default:
                return false;
        }
        return true;
    }

    static void TellAnswer(int index) => TazuUtils.ShowToast($"The button with index {index} was pressed.", isLong: false);
}
