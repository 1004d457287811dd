namespace QuorrinWorld;

public sealed partial class UILoading
{
    public enum EHandleType
    {
        Invalid = 0,

        /// <summary>Steps run on the main thread, paced by the progress bar.</summary>
        Sync = 1,

        /// <summary>Steps run as background tasks.</summary>
        ASync = 2,
    }

    /// <summary>A paced step: its start, its done-test, which is asked in each tick, and what follows when it is done.</summary>
    public readonly record struct SyncLoadingStep(Action? starthandle, Func<bool> validatehandle, Action? finishhandle = null);

    /// <summary>A background step.</summary>
    /// <param name="starttask">Runs on another thread, so it must not touch nodes, assets or the event bus.</param>
    /// <param name="finishtask">Runs on the main thread afterwards, unless the start task has failed.</param>
    public readonly record struct AsyncLoadingStep(Action? starttask, Action? finishtask = null);

    /// <summary>The window's show argument: a mode and the steps of that mode.</summary>
    public readonly record struct DLoading(
        EHandleType handleState, IReadOnlyList<AsyncLoadingStep> asyncSteps, IReadOnlyList<SyncLoadingStep> syncSteps);

    /// <summary>Makes steps that only take time, so that the bar moves as if there were much to do.</summary>
    public static class FakeStepGenerator
    {
        /// <summary>Least and most seconds of a step.</summary>
        public static readonly DKValue<float, float> WaitDuration = new(0.3f, 0.7f);

        public static SyncLoadingStep GenFakeStep()
        {
            var clock = World.Clock;
            var duration = Extensions.Range(WaitDuration);
            var began = 0d;
            return new SyncLoadingStep(() => began = clock.Real, () => clock.Real > began + duration);
        }
    }
}
