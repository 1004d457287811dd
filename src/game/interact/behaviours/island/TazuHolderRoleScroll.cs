using System.Collections;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A seat on a hanging scroll, which rests at the top or at the bottom. Whoever is put on one sets all scrolls going.</summary>
[Needs("seat"), Needs<Animator>]
[Reads("begins", nameof(tazuHolderBehaviourItem.relatedIntVal), typeof(ERoleScrollState))]
public sealed class TazuHolderRoleScroll(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    /// <summary>The names are those of the animator's states too.</summary>
    public enum ERoleScrollState
    {
        Inlalid = 0,
        down = 1,
        up = 2,
        scrolldown = 3,
        scrollup = 4,
    }

    [Sound] const int Unrolling = 1111;

    /// <summary>The area under which the use of each scroll is counted, by unit row.</summary>
    public static readonly IReadOnlyDictionary<int, int> ScrollAreaDict = new Dictionary<int, int> { [11058] = 3, [11057] = 4 };

    Animator animator = null!;

    public static List<TazuHolderRoleScroll> AllScrolls => Living<TazuHolderRoleScroll>.All;

    public ERoleScrollState ScrollState { get; private set; }

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        AtEnd(Living<TazuHolderRoleScroll>.Add(this));
        animator = Find<Animator>();
        Show((ERoleScrollState)(State<RoleScrolHolderDirty>().scrollState ?? Row.relatedIntVal));
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits)
    {
        CountUse();
        return hit.key == UnitIndex;
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        Send(Events.FORESTISLAND_TRIGGER_ROLE_SCROLL);
        CountUse();
    }

    /// <summary>Sends a resting scroll to its other end.</summary>
    public void ClickHandle()
    {
        if (!IsMoving) Run(Travel());
    }

    bool IsMoving => ScrollState is ERoleScrollState.scrolldown or ERoleScrollState.scrollup;

    IEnumerator Travel()
    {
        var end = ScrollState == ERoleScrollState.down ? ERoleScrollState.up : ERoleScrollState.down;
        EndSharedSound();
        LoopSound(Unrolling, EAudioPlayType.Unique);
        ScrollState = end == ERoleScrollState.up ? ERoleScrollState.scrollup : ERoleScrollState.scrolldown;
        if (ifDirtyValid)
        {
            State<RoleScrolHolderDirty>().SaveScrollState((int)end);
            Save();
        }

        yield return animator.GoTo(ScrollState.ToString(), until: end.ToString());
        Show(end);
        EndSharedSound();
    }

    void Show(ERoleScrollState state)
    {
        ScrollState = state;
        animator.SetTrigger(state.ToString());
    }

    /// <summary>All scrolls have one sound between them.</summary>
    static void EndSharedSound()
    {
        foreach (var scroll in AllScrolls) scroll.EndLoopSound();
    }

    void CountUse()
    {
        if (TazuInteractManager.Instance.CurScene is { } scene && ScrollAreaDict.TryGetValue(TazuUnitCfg.id, out var area))
            Analytics.TriggerSceneAreaTimes(scene.TazuSceneCfg, area);
    }

    public override void StateReset()
    {
        base.StateReset();
        EndSharedSound();
    }
}

/// <summary>The rider, and the end at which the scroll rests or is going to rest.</summary>
public class RoleScrolHolderDirty(int behaviourID) : ReplacedOnceHolderDirty(behaviourID)
{
    public int? scrollState;

    public void SaveScrollState(int state) => scrollState = state;
}
