namespace QuorrinWorld.Services;

/// <summary>The platform's permission to track the user for ads. A desktop doesn't ask, so the answer is yes.</summary>
public static class ATT
{
    public static void OnReady(Action<bool>? completeAction) => completeAction?.Invoke(true);
}
