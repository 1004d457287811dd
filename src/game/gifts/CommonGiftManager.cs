namespace QuorrinWorld.Interact;

/// <summary>Hands out gifts, each as often as its row allows.</summary>
public sealed class CommonGiftManager : Singleton<CommonGiftManager>
{
    public CommonGiftProfile GiftSaveProfile { get; set; } = new();

    public void Init() => TazuInteractUtils.Instance.LoadGiftData();
}
