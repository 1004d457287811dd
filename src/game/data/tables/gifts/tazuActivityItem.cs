using QuorrinWorld.Interact;

namespace QuorrinWorld.Data;

/// <summary>A time-limited activity.</summary>
public sealed class tazuActivityItem : ITableRow
{
    public int id { get; init; }
    public string desc { get; init; } = "";

    /// <summary>Selects the activity class.</summary>
    [RefersTo(typeof(ETazuActivityType))]
    public int activityType { get; init; }

    /// <summary>The key under which the server's activity schedule lists this activity.</summary>
    public string actServerId { get; init; } = "";
}
