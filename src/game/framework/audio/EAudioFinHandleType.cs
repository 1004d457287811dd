namespace QuorrinWorld;

/// <summary>What happens when a sound has played to its end.</summary>
public enum EAudioFinHandleType
{
    Invalid = 0,

    /// <summary>The module collects the sound and calls its finish handler.</summary>
    Default = 1,

    /// <summary>The sound loops until its owner stops it.</summary>
    Circulate = 2,

    /// <summary>The sound plays once and stays registered until its owner stops it.</summary>
    Customize = 3,
}
