using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The hay rack.</summary>
[Needs("grass", "grass1"), Needs<Sprite>("grass"), Needs<Sprite>("grass1")]
public sealed class Grass_Catch_CB(ITazuUnit inner, int behaviourId) : AbsCatchThings(inner, behaviourId)
{
    public override bool iswater => false;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnMyRow(Events.ADD_SOME_GRASS, TryToFullHandle);
        OnMyRow(Events.REMOVE_SOME_GRASS, TryToEmptyHandle);
        OnMyRow(Events.CHECK_GRASS, Check);
    }

    protected override Sprite[] InitView() => [Find("grass").Get<Sprite>()!, Find("grass1").Get<Sprite>()!];

    public override void TryToFull() => FadeTo(ECatchThings.full).OnComplete(Analytics.Express_FodderClickTimes);
}

/// <summary>A bundle of hay: it fills an empty rack or feeds an animal that eats hay, and then goes home.</summary>
public sealed class TazuDraggerGrassDrag(ITazuUnit inner, int behaviourId) : HoverTool(inner, behaviourId)
{
    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (Under(AbsCatchThings.allCatch, trough => trough is { iswater: false, catchenum: ECatchThings.empty }) is { } rack)
        {
            Puff(ray.Position);
            Send(Events.ADD_SOME_GRASS, new(rack.TazuUnitCfg.id, 0));
        }
        else if (PethousePetAttr_CB.EaterAt(ray.Position, PethousePetAttr_CB.ECMNFoodType.Farm_Grass) != null) Puff(View.Position);
        else return;
        SendHome();
    }
}
