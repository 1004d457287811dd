using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of the vessels that other things fill with water and empty. They are empty at every visit.</summary>
public abstract class TazuDraggerWaterContainer(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    public enum EWaterState
    {
        Invalid = 0,
        Full = 1,
        Empty = 2,
    }

    [Sound] const int Filling = 11028;

    protected EWaterState waterState;

    public EWaterState WaterState
    {
        get => waterState;
        set
        {
            if (value == EWaterState.Invalid || value == waterState) return;
            ChangeWaterState(value, ifEff: true);
            if (value == EWaterState.Full) PlaySound(Filling);
        }
    }

    public override void InitBehaviour()
    {
        InitState();
        On(Events.TRY_TO_FULLFILL_WATER_CONTAINER, FullfillWaterContainerHandle);
        On(Events.TRY_TO_EMPTY_WATER_CONTIANER, EmptyWaterContainerHandle);
    }

    protected virtual void InitState() => ChangeWaterState(EWaterState.Empty, ifEff: false);

    protected virtual void ChangeWaterState(EWaterState state, bool ifEff) => waterState = state;

    protected virtual void FullfillWaterContainerHandle(List<int> vessels, TouchShape part)
    {
        if (vessels.Contains(TazuUnitCfg.id)) FullfillHandle(part);
    }

    protected virtual void EmptyWaterContainerHandle(List<int> vessels, TouchShape part)
    {
        if (vessels.Contains(TazuUnitCfg.id)) EmptyHandle(part);
    }

    protected virtual void FullfillHandle(TouchShape collider)
    {
        if (AllColliders.Contains(collider)) WaterState = EWaterState.Full;
    }

    protected virtual void EmptyHandle(TouchShape collider)
    {
        if (AllColliders.Contains(collider)) WaterState = EWaterState.Empty;
    }
}

/// <summary>Base of the vessels whose water is one node, shown while they are full.</summary>
[Needs(FULL_NODE_NAME)]
public abstract class TazuDraggerWCShowhide(ITazuUnit inner, int behaviourId) : TazuDraggerWaterContainer(inner, behaviourId)
{
    public const string FULL_NODE_NAME = "full";

    protected override void ChangeWaterState(EWaterState state, bool ifEff)
    {
        base.ChangeWaterState(state, ifEff);
        var goFull = Find(FULL_NODE_NAME);
        goFull.Active = state == EWaterState.Full;
        if (ifEff) SmallPuff(goFull.Position);
    }
}
