namespace QuorrinWorld;

/// <summary>What happens when a clip is requested that is already registered.</summary>
public enum EAudioPlayType
{
    Invalid = 0,

    /// <summary>The registered sound is reused.</summary>
    Unique = 1,

    /// <summary>A second sound plays along.</summary>
    Multiple = 2,
}
