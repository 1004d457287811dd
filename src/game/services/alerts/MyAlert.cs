using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>Shows alerts that each keep their own handler: set <see cref="CallBack"/>, then call <see cref="ShowAlertDialog"/>.</summary>
public sealed class MyAlert : Singleton<MyAlert>
{
    readonly MainThreadDispatcher dispatcher = MainThreadDispatcher.Create(nameof(MyAlert));
    Action<int>? nextHandler;

    /// <summary>The handler for the next alert. It gets the index of the tapped button.</summary>
    public static Action<int>? CallBack
    {
        get => Instance.nextHandler;
        set => Instance.nextHandler = value;
    }

    /// <param name="strings">The title, the message, then the text of each button.</param>
    public void ShowAlertDialog(string[] strings)
    {
        if (strings is not [var title, var message, _, ..])
        {
            Log.Error("AlertView requires at least 3 strings");
            return;
        }
        var callback = new AlertViewCallback(CallBack);
        AlertWindow.Show(title, message, strings[2..], index => dispatcher.InvokeCallback(callback.onButtonTapped, index));
    }

    /// <summary>Holds the handler that was current when an alert was shown.</summary>
    public sealed class AlertViewCallback(Action<int>? alertHandler)
    {
        public void onButtonTapped(int index)
        {
            Log.Info($"Button tapped: {index}");
            alertHandler?.Invoke(index);
        }
    }
}
