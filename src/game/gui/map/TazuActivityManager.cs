namespace QuorrinWorld.Interact;

/// <summary>Seasonal activities and what they give.</summary>
public sealed class TazuActivityManager : Singleton<TazuActivityManager>
{
    public TazuActivityProfile? ActivitySaveProfile { get; set; }
}
