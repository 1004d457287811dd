namespace QuorrinWorld.Services;

/// <summary>A platform's service for local notifications.</summary>
public interface INotificationService
{
    /// <summary>Called with each notification that the platform delivers.</summary>
    Action<TzNotification.NotificationData>? Received { get; set; }

    void Initialize(string channelId, string channelName, string channelDescription);

    PermissionRequest RequestPermission();
}

/// <summary>A request to post notifications. The service keeps its status up to date, also when the user changes it later.</summary>
public sealed class PermissionRequest
{
    public PermissionStatus Status { get; set; }
}

public enum PermissionStatus
{
    Pending,
    Granted,
    Denied,
}
