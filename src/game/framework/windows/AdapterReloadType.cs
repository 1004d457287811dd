namespace QuorrinWorld;

/// <summary>What has happened to a list since it was shown last.</summary>
public enum AdapterReloadType
{
    /// <summary>It is another list.</summary>
    Clear = 1,
    Add = 2,
    Remove = 3,
    Modify = 4,
}
