using System.Collections;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The rainbow horse: a touch makes it neigh and get up. After it has been dragged it stands a while, and lies down.</summary>
[Needs("db"), Needs<Armature>("db")]
[Reads("sound", nameof(tazuDraggerBehaviourItem.relatedIntVal), typeof(tazuAudioItem))]
public sealed class TazuDraggerRainbowHorse(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    public const string DUNXIA_ANIM_NAME = "dunxia", DUNXIA_IDLE_ANIM_NAME = "dunxia_hd";
    public const string STAND_ANIM_NAME = "dunqi", STAND_IDLE_ANIM_NAME = "hd";
    public const float STAND_MIN_TIME = 4, STAND_MAX_TIME = 6;

    Armature dbAnim = null!;
    Routine? standing;
    bool ifCanSit;

    TazuHolderRainbowHorse? holderIns => field ??= Sibling<TazuHolderRainbowHorse>();

    public override void InitBehaviour()
    {
        dbAnim = Find("db").Get<Armature>()!;
        dbAnim.Play(DUNXIA_IDLE_ANIM_NAME, times: 0);
    }

    protected override void PlayDraggingAudioHandle() { }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        IsGrip(hit.value.Shape);

    public override bool CheckDragActionTrigger(TazuGesture gesture) => IsGrip(gesture.FirstCollider);

    /// <summary>It is also picked up by its mouth and its saddle.</summary>
    bool IsGrip(TouchShape? shape) =>
        CanBeDragged && shape != null && (shape == DragCollider || holderIns?.CheckColliderTrigger(shape) == true);

    public override void OnTouchStartUnit(TazuGesture gesture)
    {
        base.OnTouchStartUnit(gesture);
        if (!gesture.IsOn(UnitIndex)) return;
        HoldSound(Row.relatedIntVal);
        ifCanSit = false;
        if (standing is not { IsOver: false }) standing = Run(Stand());
    }

    protected override void ExtraEndDragHandle(TazuGesture gesture) => ifCanSit = true;

    IEnumerator Stand()
    {
        dbAnim.Play(STAND_ANIM_NAME, times: 1);
        yield return Wait.Until(() => dbAnim.IsCompleted);
        dbAnim.Play(STAND_IDLE_ANIM_NAME, times: 0);
        do
            for (var stay = new Countdown(Chance.Between(STAND_MIN_TIME, STAND_MAX_TIME)); !stay.IsOver;) yield return null;
        while (!ifCanSit);

        dbAnim.Play(DUNXIA_ANIM_NAME, times: 1);
        yield return Wait.Until(() => dbAnim.IsCompleted);
        dbAnim.Play(DUNXIA_IDLE_ANIM_NAME, times: 0);
    }

    public override void StateReset()
    {
        base.StateReset();
        EndLoopSound();
    }
}
