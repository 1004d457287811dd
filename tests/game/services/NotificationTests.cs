using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld.Tests;

public class NotificationTests : GrownUpsTest, INotificationService
{
    readonly PermissionRequest permission = new();

    static TzNotification Registry => TzNotification.Instance;

    Action<TzNotification.NotificationData>? INotificationService.Received { get; set; }

    void INotificationService.Initialize(string channelId, string channelName, string channelDescription) { }

    PermissionRequest INotificationService.RequestPermission() => permission;

    [Fact]
    public void The_title_registers_its_two_reminders_and_hands_over_the_analytics_logger()
    {
        ShowTitle("app-id = com.example.town");
        Assert.Equal(["com.example.town.notification2", "com.example.town.notification3"], Registry.Settled);

        Registry.LogEventAction!("hello");
        Assert.Equal("count: hello", Logged[^1]);
    }

    [Fact]
    public void The_ready_handler_waits_for_the_answer_and_runs_once_for_each_start()
    {
        var calls = 0;
        Registry.Service = this;
        Registry.Start(null, Ready);
        Registry.Start(null, Ready);
        World.ClearScene();
        Ticks(5);
        Assert.Equal(0, calls);

        permission.Status = PermissionStatus.Granted;
        Ticks(1);
        Assert.Equal(2, calls);
        Assert.Equal(["a"], Registry.Settled);

        void Ready()
        {
            calls++;
            Add("a");
        }
    }

    [Fact]
    public void Changes_without_permission_wait_for_a_return_with_it_and_removals_come_last()
    {
        Registry.Service = this;
        permission.Status = PermissionStatus.Denied;
        Registry.Start(null, () =>
        {
            Registry.RemoveNotification("a");
            Add("a", "b", "c", "b");
        });
        World.GainFocus();
        permission.Status = PermissionStatus.Granted;
        World.LoseFocus();
        Assert.Empty(Registry.Settled);

        World.GainFocus();
        Assert.Equal(["b", "c"], Registry.Settled);

        permission.Status = PermissionStatus.Denied;
        Registry.RemoveNotification("b");
        permission.Status = PermissionStatus.Granted;
        Registry.RemoveNotification("c");
        World.GainFocus();
        Assert.Equal(["b"], Registry.Settled);    // a removal alone keeps waiting
    }

    [Fact]
    public void The_diagnostic_writes_down_its_steps()
    {
        var label = new Node("test").Add<Label>();
        label.Node.Add<TzNotificationTest>();
        Ticks(2);
        Assert.Equal("Start\nReady, add notification", label.Text);
        Assert.Equal(["quorrinworld.notification1"], Registry.Settled);
    }

    static void Add(params string[] ids)
    {
        foreach (var id in ids) Registry.AddNotification(id, "title", "text", 15, 0, DayOfWeek.Saturday);
    }
}
