namespace QuorrinWorld;

/// <summary>What happens when a sound is wanted that is there already.</summary>
public enum EAudioPlayType
{
    Invalid = 0,

    /// <summary>The one that is there goes on.</summary>
    Unique = 1,

    /// <summary>Another one joins in.</summary>
    Multiple = 2,
}
