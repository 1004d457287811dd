using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The moving front of a camera: it plays its clip "photograph" at every shot.</summary>
[Needs<Animator>("/")]
[Reads("camera", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public sealed class PhotographCover_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const string Idle = "idle", Photograph = "photograph";

    public override void InitBehaviour()
    {
        On(Events.INIT_PHOTOGRAPH_STATE, camera => Trigger(Idle, camera));
        On(Events.TRIGGER_PHOTOGRAPH, camera => Trigger(Photograph, camera));
    }

    public override void StateReset() => Trigger(Idle, Row.relatedIntVal);

    void Trigger(string state, int camera)
    {
        if (camera == Row.relatedIntVal) View.Get<Animator>()!.SetTrigger(state);
    }
}
