namespace QuorrinWorld.Data;

/// <summary>Settings of a tap behaviour.</summary>
public sealed class tazuClickableBehaviourItem : ITableRow
{
    public int id { get; init; }
    public string behaviourDesc { get; init; } = "";

    /// <summary>The behaviour id configured by the row.</summary>
    public int behaviourId { get; init; }

    /// <summary>Animation played at rest.</summary>
    public string defaultAnim { get; init; } = "";

    /// <summary>Animation played on a tap.</summary>
    public string clickAnim { get; init; } = "";

    /// <summary>Sprite node(s) shown or hidden by taps.</summary>
    public string showHideSpName { get; init; } = "";

    /// <summary>Node under which the states change.</summary>
    public string changeRoot { get; init; } = "";

    /// <summary>Indices of the nodes shown at first.</summary>
    public int[] defaultShowNodeIndex { get; init; } = [];

    /// <summary>Sound id of a tap.</summary>
    [RefersTo(typeof(tazuAudioItem))]
    public int playAudioId { get; init; }
    public int relatedIntVal { get; init; }

    /// <summary>State at first.</summary>
    public int defaultState { get; init; }
    public string relatedStrVal { get; init; } = "";
    public int[] relatedIntVals { get; init; } = [];
}
