namespace QuorrinWorld.Services;

/// <summary>Hears from the platform which button has closed an alert.</summary>
public interface IAlertCloseListener
{
    void OnClosed(int index);
}

/// <summary>Passes an alert's answer from any thread to the game's handler, in the next tick.</summary>
public sealed class AlertCloseListener : IAlertCloseListener
{
    readonly MainThreadDispatcher dispatcher = MainThreadDispatcher.Create(nameof(AlertCloseListener));

    /// <summary>The handler of the alert shown last. Earlier alerts that are still open report to it too.</summary>
    public Action<int>? OnClosedCallback { get; set; }

    public void OnClosed(int index) => dispatcher.InvokeCallback(OnClosedCallback, index);
}
