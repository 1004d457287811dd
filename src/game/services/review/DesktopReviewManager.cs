namespace QuorrinWorld.Services;

/// <summary>The desktop game comes from no store, so both steps of a review fail at once.</summary>
public sealed class DesktopReviewManager : IReviewManager
{
    public ReviewOperation RequestReviewFlow() => new() { isDone = true, Error = ReviewErrorCode.StoreNotFound };

    public ReviewOperation LaunchReviewFlow(object? reviewInfo) => RequestReviewFlow();
}
