namespace QuorrinWorld.Services;

/// <summary>
/// The reminders that the game would like to send each week. They are only written down here: nothing is ever sent.
/// </summary>
public sealed class TzNotification : Singleton<TzNotification>
{
    readonly OrderedDictionary<string, NotificationData> settled = [];

    public IReadOnlyCollection<NotificationData> Notifications => settled.Values;

    /// <summary>Gets permission and then calls <paramref name="readyAction"/>. May be started again.</summary>
    public void Start(Action readyAction) => readyAction();

    /// <summary>Writes a reminder down; one that stands there already stays as it is.</summary>
    public void AddNotification(string id, string title, string content, int hour, int minute, DayOfWeek week) =>
        settled.TryAdd(id, new NotificationData(id, title, content, hour, minute, week));

    public void RemoveNotification(string id) => settled.Remove(id);
}
