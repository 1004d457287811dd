using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>Asks the store to ask grown-ups for a review. A game that comes from no store asks nobody.</summary>
public sealed class InAppReview : MonoSingleton<InAppReview>
{
    public void Review() => Log.Info("no store here that could ask for a review");
}
