namespace QuorrinWorld.Interact;

/// <summary>Owns the count of received gifts, which survives a wipe.</summary>
public sealed class CommonGiftManager : Singleton<CommonGiftManager>
{
    public CommonGiftProfile GiftSaveProfile { get; set; } = new();

    public void Init() => TazuInteractUtils.Instance.LoadGiftData();
}
