using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Moves a shelf whose lights blink. They stand still while the room is edited.</summary>
[Needs<Animator>]
public sealed class TazuDraggerAreaDropperWithLight_EditMode(ITazuUnit inner, int behaviourId)
    : TazuDraggerNormal_EditMode(inner, behaviourId)
{
    public override void OnEditStatChangedHandle(ITazuScene scene)
    {
        base.OnEditStatChangedHandle(scene);
        Find<Animator>().SetTrigger(InEditState ? "stop" : "idle");
    }
}
