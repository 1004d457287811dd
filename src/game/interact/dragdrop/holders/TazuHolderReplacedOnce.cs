using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A chair, a bed, a stand: room for one. Who comes takes the place of who was there, and a character sits down.</summary>
[TakesNoTouch]
public class TazuHolderReplacedOnce(ITazuUnit inner, int behaviourId) : TazuHolderDecorator(inner, behaviourId)
{
    const float SecondsToSeat = 0.1f, WidthOfSomebody = 2;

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

    /// <summary>Puts one out: it falls to the floor. A character hops aside, or nobody would see who has come.</summary>
    protected virtual void OriginPlacerHandle(TazuPlacerDecoratorBase placer)
    {
        Send(Events.START_MOVE_DRAGGER, placer.UnitIndex);
        Send(Events.TRY_SET_ROLE_AS_IDLE_STATE, placer.UnitIndex);
        var view = placer.UnitView.TrsTazu;
        var seat = view.Position;
        if (IfPlacerIsRole(placer)) view.Position = seat with { X = seat.X + (seat.X < TazuInteractManager.Instance.TazuCam.Node.Position.X ? WidthOfSomebody : -WidthOfSomebody) };
        Send(Events.UNIT_PLACE_INVALID_TRY_TO_DROP, placer.UnitIndex);
        view.Position = seat;    // the way there begins here
    }

    protected virtual void SetRoleExtraPos(TazuIndex index) => Run(Seat(index));

    static IEnumerator Seat(TazuIndex index)
    {
        yield return Wait.Seconds(SecondsToSeat);
        Send(Events.TRY_SET_ROLE_AS_SEATED_STATE, index);
    }

    protected override void RemovePlacerFromHolderHandle(DKValue<TazuIndex, TazuIndex> pickUp)
    {
        base.RemovePlacerFromHolderHandle(pickUp);
        if (pickUp.value == UnitIndex) SetRoleExitExtraPos(pickUp.key);
    }

    protected virtual void SetRoleExitExtraPos(TazuIndex index) => Send(Events.TRY_SET_ROLE_STAND_FROM_SEATED_STATE, index);
}

public class ReplacedOnceHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
