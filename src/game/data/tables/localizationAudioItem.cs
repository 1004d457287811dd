namespace QuorrinWorld.Data;

/// <summary>A spoken line in each language.</summary>
public sealed class localizationAudioItem : ITableRow
{
    public int id { get; init; }
    public string desc { get; init; } = "";
    [RefersTo(typeof(tazuAudioItem))]
    public int cn { get; init; }
    [RefersTo(typeof(tazuAudioItem))]
    public int en { get; init; }
}
