using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A chair, a bed, a stand: room for one. Whoever or whatever comes throws the occupant out.</summary>
[TakesNoTouch]
public class TazuHolderReplacedOnce(ITazuUnit inner, int behaviourId) : TazuHolderDecorator(inner, behaviourId)
{
    const float SecondsToSeat = 0.1f;

    public override EHolderType HolderType => EHolderType.ReplaceHolder;

    /// <summary>Touches pass through to the units behind.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) => false;

    public override bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId)
    {
        validHoldId = HoldId.Point;
        return IsWelcome(placer);
    }

    protected override Node? Place(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        if (!UsedHoldRootDict.ContainsKey(holdTypeId)) return null;
        // With a character on the strip there is no floor to fall to: a thing that was reset joins the one that took its place.
        var occupant = UnitInScene == null ? null
            : HeldUnits.FirstOrDefault(unit => RemoveOriginCondition(unit.UnitIndex, placer.UnitIndex))
                ?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>();
        occupant?.GetOut();
        SetRoleExtraPos(placer.UnitIndex);
        var root = base.Place(placer, holdTypeId, worldpos, ifImmediately);
        if (occupant != null) OriginPlacerHandle(occupant);    // not before, or it would land where the newcomer is going to be
        return root;
    }

    /// <summary>Whether an occupant has to go when a unit arrives.</summary>
    protected virtual bool RemoveOriginCondition(TazuIndex origin, TazuIndex current) => origin != current;

    /// <summary>Lets the occupant, who has got out, fall to the nearest floor.</summary>
    protected virtual void OriginPlacerHandle(TazuPlacerDecoratorBase placer) => placer.FallBeside();

    /// <summary>Seats a character a moment after it was placed.</summary>
    protected virtual void SetRoleExtraPos(TazuIndex index) => Run(Seat(index));

    IEnumerator Seat(TazuIndex index)
    {
        yield return Wait.Seconds(SecondsToSeat);
        if (ContainedUnits.ContainsKey(index)) Send(Events.TRY_SET_ROLE_AS_SEATED_STATE, index);
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        SetRoleExitExtraPos(placer.UnitIndex);
    }

    /// <summary>Lets a character stand up when it leaves.</summary>
    protected virtual void SetRoleExitExtraPos(TazuIndex index) => Send(Events.TRY_SET_ROLE_STAND_FROM_SEATED_STATE, index);
}

public class ReplacedOnceHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID)
{
    protected override bool IsFull(TazuHolderDecorator holder) => PosDirty.Count > 0;
}
