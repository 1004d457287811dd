using System.Collections;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The lift's button: the door shuts, the pointer swings over, and the child is on the other floor.</summary>
[Needs("zhizhen", "rotateend", "one", "two")]
[Reads("to", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuSceneItem))]
[Reads("door", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuUnitItem))]
public sealed class DianTi_Click_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float TurnSeconds = 1;

    Node zhizhen = null!, rotateend = null!, one = null!, two = null!;
    Routine? ride;

    public override void InitBehaviour()
    {
        (zhizhen, rotateend) = (Find("zhizhen"), Find("rotateend"));
        (one, two) = (Find("one"), Find("two"));
        OnTap(OnClickHandle);
    }

    void OnClickHandle()
    {
        if (ride is not { IsOver: false }) ride = Run(Change());
    }

    IEnumerator Change()
    {
        if (Row.relatedIntVals is [var door, ..]) Send(Events.ZHIZHEN_DIANTI_DOOR, door);
        yield return zhizhen.TurnLocalTo(rotateend.LocalAngle, TurnSeconds);
        one.Children[0].Active = false;
        two.Children[0].Active = true;
        TazuInteractManager.Instance.TravelTo(Row.relatedIntVal);
    }
}
