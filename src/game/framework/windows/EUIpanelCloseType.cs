namespace QuorrinWorld;

public enum EUIpanelCloseType
{
    Invalid = 0,

    /// <summary>The window stays loaded, parked off the screen.</summary>
    Default = 1,

    /// <summary>The window is destroyed, and loaded anew at its next showing.</summary>
    Dispose = 2,
}
