using System.Collections;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

/// <summary>
/// Covers the screen while the game changes behind it, and moves a bar at a pace that the eye can follow, however quick
/// the work is. What is asked for while it is up joins the work at hand.
/// </summary>
public sealed class UILoading : UIBase
{
    // Shares of the whole bar, in a second
    const float PROCESS_VELOCITY = 0.1f;
    const float QUICK_VELOCITY = 0.3f;

    /// <summary>How much of a step's share is filled before it is done.</summary>
    const float PROCESS_RATIO = 0.8f;
    const float FAKE_LOAD_DURATION = 1.5f;
    const float EXIT_WAIT_DURATION = 1;

    /// <summary>A step that isn't done after so many seconds never will be.</summary>
    const float TimeLimit = 20;

    static int LoadingShowTimes;

    readonly Queue<SyncLoadingStep> steps = [];
    Node progress = null!, recommend = null!;
    Image process = null!;
    Routine? loading, current;
    float filled;

    public override UIPanelID WindowID => UIPanelID.Loading;

    /// <summary>Covers something that is done at once, for as long as a child needs to see that something changes.</summary>
    public static void FakeLoad(Action? starthandle, Action? finishhandle)
    {
        var clock = World.Clock;
        var until = clock.Real + FAKE_LOAD_DURATION;
        ShowLoading(starthandle, () => clock.Real >= until, finishhandle);
    }

    /// <summary>Covers a piece of work until <paramref name="validate"/> answers that it is done.</summary>
    public static void ShowLoading(Action? starthandle, Func<bool> validate, Action? finishhandle) =>
        ShowLoading([SyncLoadingStep.Fake(), new SyncLoadingStep(starthandle, validate, finishhandle), SyncLoadingStep.Fake()]);

    /// <summary>Covers the way into a scene. When the scene is there, the window that led to it closes.</summary>
    public static void EnterScene(int sceneId, UIPanelID from)
    {
        var arrival = new Listeners(nameof(UILoading));
        var isThere = false;
        arrival.On(Events.ON_SCENE_LOAD_FINISH, Arrive);
        ShowLoading(() => TazuInteractManager.Instance.ChangeToScene(sceneId), () => isThere, () => GameCore.Modules.GuiModule.ClosePanel(from));

        void Arrive()
        {
            arrival.End();
            isThere = true;
        }
    }

    public static void ShowLoading(SyncLoadingStep[]? steps)
    {
        if (steps.isNullOrEmpty()) return;
        var windows = GameCore.Modules.GuiModule;
        if (windows.GetExistedPanel(UIPanelID.Loading) is UILoading running) running.Append(steps!);
        else windows.ShowPanel(UIPanelID.Loading, [steps!]);
    }

    public override void OnInit()
    {
        progress = Node.Find("c")!;
        recommend = Node.Find("recommend")!;
        process = Node.Find("c/mask/process")!.Get<Image>()!;
    }

    public override void OnShow(object[] args)
    {
        base.OnShow(args);
        if (args is not [SyncLoadingStep[] first]) return;
        Append(first);
        loading = Load().StartRoutine();
    }

    public override void OnClose()
    {
        loading.StopRoutine();
        current.StopRoutine();
        base.OnClose();
    }

    void Append(SyncLoadingStep[] more)
    {
        foreach (var step in more) steps.Enqueue(step);
    }

    IEnumerator Load()
    {
        progress.Active = LoadingShowTimes++ % 2 == 0;
        recommend.Active = !progress.Active;
        UpdateProgress(0);
        yield return null;
        while (steps.TryDequeue(out var step))
        {
            yield return null;
            // A routine of its own: one that fails ends alone, what it would have closed stays, and the next have their turn
            yield return current = Load(step).StartRoutine();
            if (steps.Count == 0) yield return Wait.RealSeconds(EXIT_WAIT_DURATION);
        }
        GameCore.Modules.GuiModule.ClosePanel(WindowID);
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

    void UpdateProgress(float part) => process.FillAmount = filled = part;
}
