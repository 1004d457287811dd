namespace QuorrinWorld.Interact;

/// <summary>A carrot that sheds its soil, the node "drop", when it is first dragged.</summary>
[Needs("drop")]
public sealed class TazuDraggerHiddenParticle(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    protected override void ExtraBeginDragHandle(TazuGesture gesture) => Find("drop").Active = false;
}
