namespace QuorrinWorld;

/// <summary>How a list has changed since an adapter showed it last.</summary>
public enum AdapterReloadType
{
    /// <summary>The whole list is new.</summary>
    Clear = 1,
    Add = 2,
    Remove = 3,
    Modify = 4,
}
