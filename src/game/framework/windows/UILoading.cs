using System.Collections;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

/// <summary>
/// Covers the screen while the game changes behind it, and moves a bar at a pace that the eye can follow, however quick
/// the work is. Steps that are requested while the window is up run after the present ones.
/// </summary>
public sealed partial class UILoading : UIBase
{
    // Fractions of the whole bar per second
    const float PROCESS_VELOCITY = 0.1f;
    const float QUICK_VELOCITY = 0.3f;

    /// <summary>The fraction of a step's share that can fill before the step is done.</summary>
    const float PROCESS_RATIO = 0.8f;
    const float FAKE_LOAD_DURATION = 1.5f;
    const float EXIT_WAIT_DURATION = 1;

    const int FakeAsyncMilliseconds = 2500;

    /// <summary>Seconds after which a step that is still not done is given up.</summary>
    const float TimeLimit = 20;

    static int LoadingShowTimes;

    readonly Queue<SyncLoadingStep> steps = [];
    readonly Queue<AsyncLoadingStep> tasks = [];
    Node progress = null!, recommend = null!;
    Image process = null!;
    Routine? loading, current;
    float filled;

    public override UIPanelID WindowID => UIPanelID.Loading;

    /// <summary>The request that opened the window.</summary>
    public DLoading WinData { get; private set; }

    /// <summary>Covers instant work, for long enough that a child sees something change.</summary>
    public static void FakeLoad(Action? starthandle, Action? finishhandle)
    {
        var clock = World.Clock;
        var until = clock.Real + FAKE_LOAD_DURATION;
        ShowLoading(starthandle, () => clock.Real >= until, finishhandle);
    }

    /// <summary>Covers a piece of work until <paramref name="validate"/> returns true.</summary>
    public static void ShowLoading(Action? starthandle, Func<bool> validate, Action? finishhandle) =>
        ShowLoading([FakeStepGenerator.GenFakeStep(), new(starthandle, validate, finishhandle), FakeStepGenerator.GenFakeStep()]);

    /// <summary>Covers work that runs on another thread, and stays for a while after it.</summary>
    public static void FakeLoadAsync(Action? starthandle, Action? finishhandle) =>
        Show(new DLoading(EHandleType.ASync, [new(starthandle, finishhandle), new(() => Thread.Sleep(FakeAsyncMilliseconds))], []));

    /// <summary>Covers a change of scene, and closes the window <paramref name="from"/> when the scene has loaded.</summary>
    public static void EnterScene(int sceneId, UIPanelID? from = null)
    {
        var arrival = new Listeners(nameof(UILoading));
        var isThere = false;
        arrival.On(Events.ON_SCENE_LOAD_FINISH, Arrive);
        ShowLoading(
            () => TazuInteractManager.Instance.ChangeToScene(sceneId),
            () => isThere,
            () =>
            {
                if (from is { } window) GameCore.Modules.GuiModule.ClosePanel(window);
                Rehearsal.PlayOnce();
            });

        void Arrive()
        {
            arrival.End();
            isThere = true;
        }
    }

    public static void ShowLoading(SyncLoadingStep[]? steps)
    {
        if (!steps.isNullOrEmpty()) Show(new DLoading(EHandleType.Sync, [], steps));
    }

    static void Show(DLoading request)
    {
        var windows = GameCore.Modules.GuiModule;
        if (windows.GetExistedPanel(UIPanelID.Loading) is UILoading running) running.Append(request);
        else windows.ShowPanel(UIPanelID.Loading, request);
    }

    protected override void InitUI()
    {
        progress = Node.Find("c")!;
        recommend = Node.Find("recommend")!;
        process = Node.Find("c/mask/process")!.Get<Image>()!;
        KeepOneRide();
    }

    /// <summary>The rides take turns. The others are destroyed, as hidden pictures would take memory from the room.</summary>
    void KeepOneRide()
    {
        if (Node.Find("cover/rides") is not { } all) return;
        Node[] rides = [.. all.Children];
        for (var i = 0; i < rides.Length; i++)
            if (i != LoadingShowTimes % rides.Length) rides[i].Destroy();
    }

    protected override void LoadWinData(object[] args)
    {
        if (args is not [DLoading request, ..]) return;
        WinData = request;
        Append(request);
    }

    public override void OnClose()
    {
        loading.StopRoutine();
        current.StopRoutine();
        base.OnClose();
    }

    /// <summary>Shows how much is done, from 0 to 1.</summary>
    public void UpdateProgress(float progress) => process.FillAmount = filled = Math.Clamp(progress, 0, 1);

    void Append(DLoading request)
    {
        if (request.handleState == EHandleType.Sync)
            foreach (var step in request.syncSteps) steps.Enqueue(step);
        if (request.handleState == EHandleType.ASync)
            foreach (var task in request.asyncSteps) tasks.Enqueue(task);
        if (loading is not { IsOver: false }) loading = Load().StartRoutine();
    }

    IEnumerator Load()
    {
        // Paced loading screens take turns between the bar and the promotion view.
        progress.Active = steps.Count == 0 || LoadingShowTimes++ % 2 == 0;
        recommend.Active = !progress.Active;
        UpdateProgress(0);
        yield return null;

        // Each step is a routine of its own: one that throws ends without its finish action, and the next ones still run.
        while (steps.Count + tasks.Count > 0)
        {
            while (tasks.TryDequeue(out var task)) yield return current = Load(task).StartRoutine();
            if (!steps.TryDequeue(out var step)) break;
            yield return null;
            yield return current = Load(step).StartRoutine();
            if (steps.Count == 0) yield return Wait.RealSeconds(EXIT_WAIT_DURATION);
        }
        GameCore.Modules.GuiModule.ClosePanel(WindowID);
    }

    static IEnumerator Load(AsyncLoadingStep step)
    {
        var work = Task.Run(() => step.starttask?.Invoke());
        yield return Wait.Until(() => work.IsCompleted);
        work.GetAwaiter().GetResult();    // rethrows the task's fault on the main thread
        step.finishtask?.Invoke();
    }

    IEnumerator Load(SyncLoadingStep step)
    {
        var (from, to) = (filled, filled + (1 - filled) / (steps.Count + 1));
        var givesUpAt = World.Clock.Real + TimeLimit;
        step.starthandle?.Invoke();
        while (!step.validatehandle())
        {
            if (World.Clock.Real > givesUpAt) throw new TimeoutException("a step never came to its end");
            Fill(PROCESS_VELOCITY, from + PROCESS_RATIO * (to - from));
            yield return null;
        }
        step.finishhandle?.Invoke();
        while (filled < to)
        {
            Fill(QUICK_VELOCITY, to);
            yield return null;
        }
    }

    void Fill(float velocity, float limit) => UpdateProgress(Math.Min(filled + velocity * Clock.TickLength, Math.Max(filled, limit)));
}
