namespace QuorrinWorld.Data;

/// <summary>Settings of a custom behaviour: what the numbers and texts mean stands at its class.</summary>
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

    /// <summary>Parameters per class: sound, effect and target ids, start states; node or bone names, pairs separated by ';', entries of an id and a ratio separated by ':', sprite names.</summary>
    public string[] relatedStrVals { get; init; } = [];
}
