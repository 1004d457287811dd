using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>What kind of activity a row of the activity table is.</summary>
public enum ETazuActivityType
{
    Invalid = 0,
    [TazuActivity(typeof(ContinusGamePassActivity), typeof(ContinusGamePassActivitySaveData))] ContinusGamePass = 1,
}

/// <summary>Names the class of a kind of activity, and that of its saved progress.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TazuActivityAttribute(Type activityType, Type actSaveType) : Attribute
{
    public Type ActivityType { get; } = activityType;

    public Type ActSaveType { get; } = actSaveType;

    /// <summary>Null when this version of the game has no classes for the kind of the row.</summary>
    internal static TazuActivityAttribute? Of(tazuActivityItem row) =>
        ((ETazuActivityType)row.activityType).GetSpecificAttrFromEnum<TazuActivityAttribute>();
}
