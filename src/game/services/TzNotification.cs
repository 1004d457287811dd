namespace QuorrinWorld.Services;

/// <summary>
/// The registry of weekly reminders. Reminders are only recorded: nothing is ever sent.
/// </summary>
public sealed class TzNotification : Singleton<TzNotification>
{
    readonly OrderedDictionary<string, NotificationData> settled = [];

    public IReadOnlyCollection<NotificationData> Notifications => settled.Values;

    /// <summary>Gets permission and then calls <paramref name="readyAction"/>. May be started again.</summary>
    public void Start(Action readyAction) => readyAction();

    /// <summary>Records a reminder, unless its id is already recorded.</summary>
    public void AddNotification(string id, string title, string content, int hour, int minute, DayOfWeek week) =>
        settled.TryAdd(id, new NotificationData(id, title, content, hour, minute, week));

    public void RemoveNotification(string id) => settled.Remove(id);
}
