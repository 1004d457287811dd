using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>A diagnostic that shows the registry at work in its node's writing: <c>text notificationtest</c>.</summary>
public sealed class TzNotificationTest : Panel
{
    protected override void Start()
    {
        var label = Part<Label>("");
        var registry = TzNotification.Instance;
        label.Text = "Start";
        registry.Start(eventName => label.Text += "\nLogEvent " + eventName, () =>
        {
            label.Text += "\nReady, add notification";
            registry.AddNotification(WebAddresses.AppId + ".notification1", "Hello", "Test Msg", 16, 55, DayOfWeek.Wednesday);
        });
    }
}
