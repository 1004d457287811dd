using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>Asks the store for its rating dialog. The game never learns the rating, and a failure is only logged.</summary>
public sealed class InAppReview : MonoSingleton<InAppReview>
{
    internal IReviewManager _reviewManager { get; set; } = null!;

    public void Review() => Node.Run(RequestAndLaunch());

    protected override void Init() => _reviewManager = new DesktopReviewManager();

    IEnumerator RequestAndLaunch()
    {
        var request = _reviewManager.RequestReviewFlow();
        yield return request;
        if (request.Error != ReviewErrorCode.NoError)
        {
            Log.Info($"{request.Error}");
            yield break;
        }

        var launch = _reviewManager.LaunchReviewFlow(request.Result);
        yield return launch;
        Log.Info(launch.Error == ReviewErrorCode.NoError ? "InAppReview Success" : $"{launch.Error}");
    }
}
