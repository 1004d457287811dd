namespace QuorrinWorld;

public enum EUIpanelCloseType
{
    Invalid = 0,

    /// <summary>The window is kept, off the screen, for the next time.</summary>
    Default = 1,

    /// <summary>The window is taken down and made anew the next time.</summary>
    Dispose = 2,
}
