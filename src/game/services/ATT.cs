namespace QuorrinWorld.Services;

/// <summary>The device's question whether an app may follow its user. Where nobody asks, the answer is yes.</summary>
public static class ATT
{
    public static void OnReady(Action<bool>? completeAction) => completeAction?.Invoke(true);
}
