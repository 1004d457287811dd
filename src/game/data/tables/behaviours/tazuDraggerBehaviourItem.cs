namespace QuorrinWorld.Data;

/// <summary>How a unit is carried.</summary>
public sealed class tazuDraggerBehaviourItem : ITableRow
{
    public int id { get; init; }
    public string behaviourDesc { get; init; } = "";
    public int behaviourId { get; init; }

    /// <summary>Name of the child node whose 2D collider starts a drag.</summary>
    public string DragColliderNode { get; init; } = "";
    public int DraggerAnimatorType { get; init; }
    public int relatedIntVal { get; init; }
    public int[] relatedIntVals { get; init; } = [];
    public string[] relatedStrVals { get; init; } = [];
}
