using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A flower that drops a handful of petals at a touch, and grows again.</summary>
[Needs("flower")]
[Reads("drops", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public sealed class FlowerClick_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float SecondsToGrow = 2;

    Tween? tweener;

    public override void InitBehaviour() => OnTouch(_ => OnClickHandle());

    void OnClickHandle()
    {
        if (tweener is { IsOver: false }) return;
        var flower = Find("flower");
        flower.LocalScale = Vector3.Zero;
        tweener = flower.ScaleTo(1, SecondsToGrow);
        Sparkle(flower.Position);
        LetFall(Produce(Row.relatedIntVal, flower.Position));
    }
}
