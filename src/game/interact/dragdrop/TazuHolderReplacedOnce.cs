using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A chair, a bed, a stand: room for one. Who comes takes the place of who was there, and a character sits down.</summary>
[TakesNoTouch]
public class TazuHolderReplacedOnce(ITazuUnit inner, int behaviourId) : TazuHolderDecorator(inner, behaviourId)
{
    const float SecondsToSeat = 0.1f;

    public override EHolderType HolderType => EHolderType.ReplaceHolder;

    /// <summary>A finger goes past it to what lies behind.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) => false;

    public override bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId)
    {
        validHoldId = HoldId.Point;
        return IsWelcome(placer);
    }

    public override Node? SetPlacerOnHolder(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifOrder, bool ifImmediately)
    {
        var before = HeldUnits.FirstOrDefault(unit => RemoveOriginCondition(unit.UnitIndex, placer.UnitIndex));
        if (before?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is { } origin) OriginPlacerHandle(origin);
        SetRoleExtraPos(placer.UnitIndex);
        return base.SetPlacerOnHolder(placer, holdTypeId, worldpos, ifOrder, ifImmediately);
    }

    /// <summary>Whether one that is here has to go when another one comes.</summary>
    protected virtual bool RemoveOriginCondition(TazuIndex origin, TazuIndex current) => origin != current;

    /// <summary>Puts one out: it falls to the floor.</summary>
    protected virtual void OriginPlacerHandle(TazuPlacerDecoratorBase placer) => placer.FallOff();

    protected virtual void SetRoleExtraPos(TazuIndex index) => Run(Seat(index));

    static IEnumerator Seat(TazuIndex index)
    {
        yield return Wait.Seconds(SecondsToSeat);
        Send(EGameEvent.TRY_SET_ROLE_AS_SEATED_STATE, index);
    }

    protected override void RemovePlacerFromHolderHandle(DKValue<TazuIndex, TazuIndex> pickUp)
    {
        base.RemovePlacerFromHolderHandle(pickUp);
        if (pickUp.value == UnitIndex) SetRoleExitExtraPos(pickUp.key);
    }

    protected virtual void SetRoleExitExtraPos(TazuIndex index) => Send(EGameEvent.TRY_SET_ROLE_STAND_FROM_SEATED_STATE, index);
}
