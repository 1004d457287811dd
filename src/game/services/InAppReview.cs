using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>The store's review prompt. A desktop has no store, so the request is only logged.</summary>
public sealed class InAppReview : MonoSingleton<InAppReview>
{
    public void Review() => Log.Info("no store here that could ask for a review");
}
