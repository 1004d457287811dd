using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>A store's service for asking the user for a review without leaving the game.</summary>
public interface IReviewManager
{
    ReviewOperation RequestReviewFlow();

    /// <param name="reviewInfo">The <see cref="ReviewOperation.Result"/> of a request that has succeeded.</param>
    ReviewOperation LaunchReviewFlow(object? reviewInfo);
}

/// <summary>One step of a review, which the store completes at once or later.</summary>
public sealed class ReviewOperation : IDone
{
    public bool isDone { get; set; }

    public ReviewErrorCode Error { get; set; }

    /// <summary>What the store needs for the next step. The game doesn't look into it.</summary>
    public object? Result { get; set; }
}

public enum ReviewErrorCode
{
    NoError,
    StoreNotFound,
    RequestFailed,
    LaunchFailed,
}
