using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The water trough.</summary>
[Needs("water"), Needs<Sprite>("water")]
public sealed class Catch_Water_CB(ITazuUnit inner, int behaviourId) : AbsCatchThings(inner, behaviourId)
{
    public override bool iswater => true;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnMyRow(Events.ADD_SOME_WATER, TryToFullHandle);
        OnMyRow(Events.REMOVE_SOME_WATER, TryToEmptyHandle);
        OnMyRow(Events.CHECK_WATER, Check);
    }

    protected override Sprite[] InitView() => [Find("water").Get<Sprite>()!];

    /// <summary>At each visit the water of a full trough fades in, while the room opens.</summary>
    protected override void InitLiquidState()
    {
        base.InitLiquidState();
        if (catchenum != ECatchThings.full) return;
        Find("water").Get<Sprite>()!.Alpha = 0;
        TryToFull();
    }

    protected override void TryToFullHandle()
    {
        if (cantweener) Analytics.Express_AddWaterToAnimalPeopleNumbers();
        base.TryToFullHandle();
    }
}

/// <summary>The bucket, which fills an empty water trough.</summary>
public sealed class TazuDraggerShuitong(ITazuUnit inner, int behaviourId) : PouringTool(inner, behaviourId)
{
    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (Under(AbsCatchThings.allCatch, trough => trough is { iswater: true, catchenum: ECatchThings.empty }) is { } dry)
            Send(Events.ADD_SOME_WATER, new(dry.TazuUnitCfg.id, 0));
    }
}
