using QuorrinWorld.Engine;

namespace QuorrinWorld.Data;

/// <summary>A sound by its number.</summary>
public sealed class tazuAudioItem : ITableRow
{
    /// <summary>The sound id used everywhere.</summary>
    public int id { get; init; }
    public string desc { get; init; } = "";

    /// <summary>Address of the audio clip.</summary>
    [RefersTo(typeof(SoundClip))]
    [WrittenAs("file")]
    public string audioPath { get; init; } = "";
    public int ifLocal { get; init; }
}
