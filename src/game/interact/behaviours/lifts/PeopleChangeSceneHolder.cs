using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Base of the holders that come in pairs, one in each of two scenes: put a character on one, and the game goes to the other
/// scene, where the character stands on the twin. Both write to one record.
/// </summary>
public abstract class PeopleChangeSceneHolder(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    bool canchange;

    /// <summary>The scene of the twin.</summary>
    protected abstract int sceneindex { get; }

    /// <summary>How long after the holder was built a placement is taken for an arrival. Longer than <see cref="BeforeLeaving"/>.</summary>
    protected abstract float seconds { get; }

    /// <summary>The wait between a placement and the change of scene; null for one tick.</summary>
    protected abstract IWait? BeforeLeaving { get; }

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        Run(enumerator());
        OnSceneReady(ShowArrival);
    }

    /// <summary>Moves the camera to the passenger who has just arrived, and not to where it was when this scene was left.</summary>
    void ShowArrival()
    {
        if (TazuInteractManager.Instance.CameFrom == sceneindex) Send(Events.REDIRECT_TAZUCAM_POS, View.Position.X);
    }

    IEnumerator enumerator()
    {
        yield return Wait.Seconds(seconds);
        canchange = true;
    }

    public override void GenerateDirty()
    {
        base.GenerateDirty();
        DirtyData[BehaviourId] = BehaviourDirty = ((PeopleChangeSceneDirty)BehaviourDirty!).Shared;
    }

    /// <summary>Last of all holders, because the passenger may also have a place of his own in this scene.</summary>
    protected override void OnSceneLoadedExtraHandle()
    {
        State<PeopleChangeSceneDirty>().NewLoadFromDirty(this);
        ReorderScene();
    }

    /// <summary>Only characters travel: a thing would be deleted with the scene that is left.</summary>
    protected override bool Wants(TazuPlacerDecoratorBase placer) => IfPlacerIsRole(placer);

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        Run(ChangeScene());
    }

    IEnumerator ChangeScene()
    {
        yield return BeforeLeaving;
        if (canchange) TazuInteractManager.Instance.TravelTo(sceneindex);
    }

    /// <summary>A passenger doesn't sit down, although his seat node rests on the hold root.</summary>
    protected override void SetRoleExtraPos(TazuIndex index) { }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        !IsLatestFingerDragging;
}

/// <summary>The record of such a pair. The first one of each class that joins the game is shared by all holders of that kind.</summary>
public abstract class PeopleChangeSceneDirty(int behaviourID) : ReplacedOnceHolderDirty(behaviourID)
{
    static Dictionary<Type, ITazuDirty> All => TazuInteractManager.Instance.SharedRecords;

    internal override ITazuDirty Shared => All[GetType()];

    protected static T? SharedOf<T>() where T : PeopleChangeSceneDirty => All.GetValueOrDefault(typeof(T)) as T;

    protected internal override void JoinGame() => All.TryAdd(GetType(), this);

    /// <summary>Builds nothing: the holder calls <see cref="NewLoadFromDirty"/> when its scene is whole.</summary>
    public override void LoadFromDirty(ITazuUnit layer) { }

    /// <summary>Fetches the passenger from the strip, or from his place in the scene. One who no longer exists is forgotten.</summary>
    public void NewLoadFromDirty(TazuHolderDecorator holder)
    {
        foreach (var index in Contents.Where(index => !holder.ContainedUnits.ContainsKey(index)).ToArray())
        {
            var passenger = TazuInteractManager.Instance.UnitOf(index.InsId);
            if (passenger?.UnitInScene == holder.UnitInScene) Events.START_MOVE_DRAGGER.Send(index);
            else passenger = TazuInteractManager.RolePanel?.AddRoleToScene(index.InsId, holder.UnitInScene);

            if (passenger?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is { } placer)
                holder.SetPlacerOnHolder(placer, HoldId.Point, holder.UnitView.TrsTazu.Position, ifOrder: true, ifImmediately: true);
            else RemoveUnitDirty(index.InsId);
        }
    }
}

/// <summary>The record of the stairs.</summary>
public sealed class TazuHolderPeopleChangeSceneDirty(int behaviourID) : PeopleChangeSceneDirty(behaviourID)
{
    public static TazuHolderPeopleChangeSceneDirty? instence => SharedOf<TazuHolderPeopleChangeSceneDirty>();
}
