namespace QuorrinWorld;

/// <summary>The window layers. Later layers are drawn over earlier ones.</summary>
public enum UIPanelPriorType
{
    Invalid = 0,

    /// <summary>Replaces all other windows.</summary>
    HideAll = 1,
    Normal = 2,
    PopUp = 3,

    /// <summary>Lies over everything and doesn't touch the stack of windows below.</summary>
    Overlay = 4,
}
