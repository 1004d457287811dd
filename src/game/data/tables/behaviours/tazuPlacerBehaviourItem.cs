namespace QuorrinWorld.Data;

/// <summary>Where a unit can be put.</summary>
public sealed class tazuPlacerBehaviourItem : ITableRow
{
    public int id { get; init; }
    public string behaviourDesc { get; init; } = "";

    /// <summary>The behaviour id configured by the row.</summary>
    public int behaviourId { get; init; }

    /// <summary>Holding-area kinds the unit fits.</summary>
    public int[] holdAreaType { get; init; } = [];

    /// <summary>0 when the unit can be put on a character's head, 1 when not.</summary>
    [WrittenAs("head", Form.YesIsZero)]
    public int ifHead { get; init; } = 1;

    /// <summary>0 when the unit can be held in a hand, 1 when not.</summary>
    [WrittenAs("hand", Form.YesIsZero)]
    public int ifHandheld { get; init; }

    /// <summary>0 when a character can eat the unit, 1 when not.</summary>
    [WrittenAs("eat", Form.YesIsZero)]
    public int ifEatable { get; init; } = 1;

    /// <summary>Id of the sound played when the unit is put down or lands; 0 for none.</summary>
    [RefersTo(typeof(tazuAudioItem))]
    [WrittenAs("lands")]
    public int landAudioId { get; init; }
    public int relatedIntVal { get; init; }
    public int[] relatedIntVals { get; init; } = [];
    public string relatedStrVal { get; init; } = "";

    /// <summary>Sprite parameters when held in the left or right hand.</summary>
    public string[] lhandSpParams { get; init; } = [];
    public string[] rhandSpParams { get; init; } = [];
}
