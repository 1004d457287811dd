namespace QuorrinWorld;

/// <summary>
/// A piece of work that the loading window covers: what begins it, the question whether it is done, asked in each tick,
/// and what follows then.
/// </summary>
public readonly record struct SyncLoadingStep(Action? starthandle, Func<bool> validatehandle, Action? finishhandle = null)
{
    static readonly DKValue<float, float> FakeDuration = new(0.3f, 0.7f);

    static double Now => Engine.World.Current.Clock.Real;

    /// <summary>A step that only takes its time, so that the bar moves as if there were much to do.</summary>
    public static SyncLoadingStep Fake()
    {
        var duration = Extensions.Range(FakeDuration);
        var began = 0d;
        return new SyncLoadingStep(() => began = Now, () => Now > began + duration);
    }
}
