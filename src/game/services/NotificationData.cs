namespace QuorrinWorld.Services;

/// <summary>A reminder for a time of each week.</summary>
public sealed record NotificationData(string Id, string Title, string Content, int Hour, int Minute, DayOfWeek Week);
