using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>A rake: the rubbish under it is reset, except for the kinds that its row spares.</summary>
[Reads("spares", nameof(tazuDraggerBehaviourItem.relatedIntVals), typeof(tazuUnitItem))]
public sealed class Touch_Deatory_CB(ITazuUnit inner, int behaviourId) : HoverTool(inner, behaviourId)
{
    /// <summary>The row's list has units here, and no sounds.</summary>
    protected override void TouchStartExtraHandle(TazuGesture gesture) { }

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        var spared = Row.relatedIntVals;
        if (Under(All_Rubbish_CB.allthings, thing => !spared.Contains(thing.TazuUnitCfg.id)) is not { } rubbish) return;
        Puff(ray.Position);
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, rubbish.UnitIndex);
    }
}

/// <summary>Marks a unit as something that a rake clears away.</summary>
public sealed class All_Rubbish_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public static List<All_Rubbish_CB> allthings => Living<All_Rubbish_CB>.All;

    public override void InitBehaviour() => AtEnd(Living<All_Rubbish_CB>.Add(this));
}
