namespace QuorrinWorld.Services;

/// <summary>The player's account. There is none on a desktop, so there is nothing to agree to either.</summary>
public static class TazuUser
{
    public static void ShowPrivacyAtFirst(Action onPrivacyAgreed) => onPrivacyAgreed();
}
