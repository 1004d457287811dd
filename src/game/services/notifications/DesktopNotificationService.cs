namespace QuorrinWorld.Services;

/// <summary>The desktop posts no notifications, so it needs no channel and grants the permission without asking anybody.</summary>
public sealed class DesktopNotificationService : INotificationService
{
    public Action<TzNotification.NotificationData>? Received { get; set; }

    public void Initialize(string channelId, string channelName, string channelDescription) { }

    public PermissionRequest RequestPermission() => new() { Status = PermissionStatus.Granted };
}
