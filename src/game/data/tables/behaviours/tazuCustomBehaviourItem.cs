namespace QuorrinWorld.Data;

/// <summary>Settings of a custom behaviour: the behaviour's class defines what the numbers and texts mean.</summary>
public sealed class tazuCustomBehaviourItem : ITableRow
{
    public int id { get; init; }
    public string behaviourDesc { get; init; } = "";
    public int customTypeId { get; init; }
    public int wardrobeContainerRatio { get; init; }
    [RefersTo(typeof(tazuSceneItem))]
    public int targetSceneId { get; init; }
    public int relatedIntVal { get; init; }
    public int[] relatedIntVals { get; init; } = [];

    /// <summary>Parameters whose meaning the behaviour's class defines, such as node names, or pairs separated by ';' or ':'.</summary>
    public string[] relatedStrVals { get; init; } = [];
}
