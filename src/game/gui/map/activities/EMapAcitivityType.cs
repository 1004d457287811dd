namespace QuorrinWorld.Interact;

/// <summary>The activities that can have a button on the map.</summary>
public enum EMapAcitivityType
{
    Invalid = 0,

    [MapActivity(typeof(MapActivity_SpringPass2023), UISpringPass.RELATED_ACTIVITY_ID)]
    SpringPass2023 = 1,

    [MapActivity(typeof(UIMap_ChristmasActivity), UIChristmas.RELATED_ACTIVITY_ID)]
    Christmas2023 = 2,
}

/// <summary>The class of an activity's button, and the activity's row.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class MapActivityAttribute(Type actUIType, int tazuActivityId) : Attribute
{
    public Type actUIType { get; } = actUIType;
    public int tazuActivityId { get; } = tazuActivityId;
}
