using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>
/// The registry of weekly reminders. It records their ids and schedules nothing. Without permission, changes are queued
/// until the game regains the focus with permission granted.
/// </summary>
public sealed class TzNotification : Singleton<TzNotification>
{
    /// <summary>A reminder for one time of each week.</summary>
    public sealed record NotificationData(string id, string title, string content, int hour, int minute, DayOfWeek week);

    readonly List<NotificationData> pendingNotifications = [];
    readonly List<string> settled = [], waitDelete = [];
    readonly HelperObj helper = new Node("NotificationHelper").Add<HelperObj>();
    PermissionRequest? req;
    Action? OnReadyCallback;

    /// <summary>The ids that are registered.</summary>
    public IReadOnlyList<string> Settled => settled;

    /// <summary>The logger given to <see cref="Start"/>. The registry itself has nothing to count.</summary>
    public Action<string>? LogEventAction { get; private set; }

    internal INotificationService Service { get; set; } = new DesktopNotificationService();

    bool IsGranted => req is { Status: PermissionStatus.Granted };

    /// <summary>Asks for permission and then calls <paramref name="readyAction"/>, whatever the answer. May be called again.</summary>
    public void Start(Action<string>? logEventAction, Action? readyAction)
    {
        LogEventAction = logEventAction;
        OnReadyCallback = readyAction;
        helper.Node.Run(RequestPermission());
    }

    public void AddNotification(string id, string title, string content, int hour, int minute, DayOfWeek dayOfWeek)
    {
        var data = new NotificationData(id, title, content, hour, minute, dayOfWeek);
        if (IsGranted) AddNotification(data);
        else pendingNotifications.Add(data);
    }

    public void RemoveNotification(string id)
    {
        if (IsGranted) RemoveInternal(id);
        else waitDelete.Add(id);
    }

    public void RemoveInternal(string id) => settled.Remove(id);

    /// <summary>Applies the queued registrations and then the queued removals. Removals alone keep waiting.</summary>
    public void CheckNotification()
    {
        if (pendingNotifications.Count == 0 || !IsGranted) return;
        pendingNotifications.ForEach(AddNotification);
        pendingNotifications.Clear();
        waitDelete.ForEach(RemoveInternal);
        waitDelete.Clear();
    }

    /// <summary>A delivered reminder asks nothing of the game.</summary>
    public void OnNotificationReceived(NotificationData notification) { }

    void AddNotification(NotificationData data)
    {
        if (!settled.Contains(data.id)) settled.Add(data.id);
    }

    IEnumerator RequestPermission()
    {
        Service.Initialize("notifications", "Notifications", "Game notifications");
        Service.Received = OnNotificationReceived;
        var request = req = Service.RequestPermission();
        while (request.Status == PermissionStatus.Pending) yield return null;
        OnReadyCallback?.Invoke();
    }

    /// <summary>Runs the permission routine across changes of scene, and reports when the game regains the focus.</summary>
    public sealed class HelperObj : Component
    {
        protected override void OnAdded() => World.Survives(Node);

        protected override void OnLive() => World.FocusGained.Add(Check);

        protected override void OnRest() => World.FocusGained.Remove(Check);

        static void Check() => Instance.CheckNotification();
    }
}
