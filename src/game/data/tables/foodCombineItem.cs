namespace QuorrinWorld.Data;

/// <summary>A recipe: the food that some foods combine into.</summary>
public sealed class foodCombineItem : ITableRow
{
    public int id { get; init; }
    public string desc { get; init; } = "";

    /// <summary>Food ids that combine.</summary>
    [RefersTo(typeof(tazuFoodItem))]
    public int[] ingredients { get; init; } = [];

    /// <summary>Food id of the result.</summary>
    [RefersTo(typeof(tazuFoodItem))]
    public int generateFood { get; init; }
}
