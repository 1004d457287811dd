using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Stairs: a tap takes the child to the other floor.</summary>
[Reads("to", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuSceneItem))]
public sealed class Stair_Click_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour() => OnTap(Change);

    void Change() => TazuInteractManager.Instance.TravelTo(Row.relatedIntVal);
}
