using QuorrinWorld.Services;

namespace QuorrinWorld;

public static class RoutineUtils
{
    /// <summary>Asks for a review. Callers count how often they did, so that it stays at two.</summary>
    public static void ShowHighPraise() => InAppReview.Instance.Review();
}
