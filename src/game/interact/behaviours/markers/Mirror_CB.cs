using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A mirror. When its glass is a canvas, the glass is drawn just behind the frame.</summary>
public sealed class Mirror_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    Canvas? canvas;

    public override void InitBehaviour() => canvas = View.GetBelow<Canvas>();

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        base.ReOrder(baseOrder, ifSaveOrder);
        canvas?.Order = baseOrder;
    }
}
