namespace QuorrinWorld.Data;

/// <summary>A feeling that a character can show.</summary>
public sealed class tazuEmoItem : ITableRow
{
    public int id { get; init; }
    public string desc { get; init; } = "";

    /// <summary>Kind of emotion.</summary>
    public int emoType { get; init; }

    /// <summary>Icon file (image subfolder "emo/icon/" of the in-scene window).</summary>
    public string iconPath { get; init; } = "";

    /// <summary>Effect template under "tazuscenedata/role/emotions/"; empty means none.</summary>
    public string emoEffectPath { get; init; } = "";

    /// <summary>Head animation that the character plays.</summary>
    public string roleHeadEmoAnim { get; init; } = "";

    /// <summary>Sound id of the emotion.</summary>
    [RefersTo(typeof(tazuAudioItem))]
    public int emoAudioId { get; init; }
}
