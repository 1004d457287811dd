using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The button of an activity on the map.</summary>
public interface IMapActivity
{
    EMapAcitivityType ActivityType { get; }

    /// <summary>Finds the button and wires it.</summary>
    void InitActivityUI();
}

/// <summary>A button that is shown while its activity takes place.</summary>
public abstract class AbsMapActivity(int activityId, RectTransform uiRoot) : IMapActivity, IDisposable
{
    Node button = null!;

    public abstract EMapAcitivityType ActivityType { get; }

    /// <summary>The map window.</summary>
    protected RectTransform UIRoot => uiRoot;

    protected tazuActivityItem? CmnActivityCfg => DataManager.Instance.GetTazuActivityItemByID(activityId);

    /// <summary>Null when the schedule doesn't list the activity.</summary>
    protected AbsTazuActivity? TazuActivityData => TazuActivityManager.Instance.ActitvitiesDict.GetValueOrDefault(activityId);

    bool curShowState =>
        TazuActivityData is { ValidState: not EActivityValidState.Expired, ProfitType: not EActivityProfitState.AllClaimed };

    public void Init() => InitActivityUI();

    public abstract void InitActivityUI();

    public virtual void Dispose() => World.Current.EachTick.Remove(UpdateBtnState);

    protected void Wire(string path, Action<Node> clicked)
    {
        button = uiRoot.Node.Find(path)!;
        UUIEventMultListener.Get(button).OnClick = clicked;
        UpdateBtnState();
        World.Current.EachTick.Add(UpdateBtnState);
    }

    void UpdateBtnState() => button.Active = curShowState;
}
