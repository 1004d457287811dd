namespace QuorrinWorld.Interact;

/// <summary>Base of the pieces of the cinema's three sets.</summary>
public abstract class CinemaCPEventHandler_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>The unit ids of each set's pieces.</summary>
    public static readonly IReadOnlyDictionary<int, int[]> SceneDict = new Dictionary<int, int[]>
    {
        [1] = [13048, 13052, 13053],
        [2] = [13051],
        [3] = [13054, 13055, 13056, 13057, 13058, 13059, 13060, 13061, 13062],
    };

    public override void InitBehaviour()
    {
        On(Events.CINEMA_TRIGGER_PLATFORM_CHANGE, platformId => TriggerChangePlatform(BelongsTo(platformId)));
        On(Events.CINEMA_PLATFORM_CHANGE_OVER, platformId => PlatformChanged(platformId, BelongsTo(platformId)));
    }

    bool BelongsTo(int platformId) => SceneDict.GetValueOrDefault(platformId, []).Contains(TazuUnitCfg.id);

    /// <summary>The set is being changed.</summary>
    /// <param name="belongs">Whether this piece is part of the new set.</param>
    protected virtual void TriggerChangePlatform(bool belongs) { }

    /// <summary>All pieces have come and gone.</summary>
    protected virtual void PlatformChanged(int platformId, bool belongs) { }
}

/// <summary>A piece of scenery that is only there with its set.</summary>
public sealed class CinemaCPEveShowHide_CB(ITazuUnit inner, int behaviourId) : CinemaCPEventHandler_CB(inner, behaviourId)
{
    protected override void TriggerChangePlatform(bool belongs) => View.Active = belongs;
}

/// <summary>A stage or a seat that is only there with its set. What it held when it goes is dropped on the spot.</summary>
[NeedsBefore(typeof(TazuHolderDecorator))]
public sealed class CinemaCPEveHolder_CB(ITazuUnit inner, int behaviourId) : CinemaCPEventHandler_CB(inner, behaviourId)
{
    TazuIndex[] tmpPlacers = [];

    protected override void TriggerChangePlatform(bool belongs)
    {
        tmpPlacers = belongs ? [] : [.. Sibling<TazuHolderDecorator>()!.ContainedUnits.Keys];
        foreach (var held in tmpPlacers) Send(Events.START_MOVE_DRAGGER, held);
        View.Active = belongs;
    }

    /// <summary>The drop waits until now, so that things can land on the new set.</summary>
    protected override void PlatformChanged(int platformId, bool belongs)
    {
        foreach (var held in tmpPlacers)
            if (TazuInteractManager.Instance.AllUnitDict.TryGetValue(held, out var unit))
                Send(Events.DRAGGER_MOVE_END, new(held, unit.GetDragEndValidatePos()));
    }
}
