using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A stove with a place for a pan at each child of "points". A tap on its switch lights the fire or puts it out.</summary>
[Needs("droparea", "points", SwitchNode, FireNode)]
[Needs<PolygonShape>("droparea")]
[Needs<TouchShape>(SwitchNode)]
[Needs<Particles>(FireNode)]
public sealed class TazuHolderMicroStove_SuperMarket(ITazuUnit inner, int behaviourId)
    : TazuHolderAreaDropperMultiPoints(inner, behaviourId)
{
    const string SwitchNode = "switch", FireNode = "fire";

    Particles Fire => field ??= Find(FireNode).Get<Particles>()!;

    public bool FireState
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            if (value) Fire.Play();
            else Fire.Stop();
            Send(Events.SUPERMARKET_STOVE_FIRE_STATE, new(TazuUnitCfg.id, value));
            Send(Events.SUPERMARKET_STOVE_FIRE_STATE_WITH_TAZUINDEX, new(UnitIndex, value));
            // A fire that was left burning is not lit anew.
            if (ifDirtyValid) Send(Events.TRIGGER_SUPERMARKET_STOVE_FIRE_STATE_AUDIO_EVENT, new(Listener, value));
        }
    }

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        Fire.Stop();
        OnTap(OnClickHandle, on: Find(SwitchNode));
    }

    protected internal override void RestoreState() => FireState = State<MicroStoveSuperMarketHolderDirty>().fireState;

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        hit.value.Shape?.Node == Find(SwitchNode);

    void OnClickHandle()
    {
        FireState = !FireState;
        if (!ifDirtyValid) return;
        State<MicroStoveSuperMarketHolderDirty>().fireState = FireState;
        Save();
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        Send(Events.SUPERMARKET_STOVE_FIRE_STATE_WITH_TAZUINDEX, new(UnitIndex, FireState));
    }

    /// <summary>A pan stands on its ring, even one that has a loop to hang by.</summary>
    protected override Vector2 GetDropTargetWorldPos(TazuPlacerDecoratorBase placer, Vector2 crossPoint) => crossPoint;

    /// <summary>What stands on the stove is told while it still does, so that it knows which stove is meant.</summary>
    public override void RemovePlacer(TazuPlacerDecoratorBase placer)
    {
        if (ContainedUnits.ContainsKey(placer.UnitIndex)) Send(Events.SUPERMARKET_STOVE_FIRE_STATE_WITH_TAZUINDEX, new(UnitIndex, false));
        base.RemovePlacer(placer);
    }
}

/// <summary>What stands on a stove, and whether the stove burns.</summary>
public class MicroStoveSuperMarketHolderDirty(int behaviourID) : AreaDropperHolderMultiPointDirty(behaviourID)
{
    public bool fireState;
}
