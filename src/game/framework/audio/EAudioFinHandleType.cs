namespace QuorrinWorld;

/// <summary>What happens when a sound has played to its end.</summary>
public enum EAudioFinHandleType
{
    Invalid = 0,

    /// <summary>It is put away, and whoever wanted to know is told.</summary>
    Default = 1,

    /// <summary>It never ends: its owner stops it.</summary>
    Circulate = 2,

    /// <summary>It plays once and waits for its owner to stop it or play it again.</summary>
    Customize = 3,
}
