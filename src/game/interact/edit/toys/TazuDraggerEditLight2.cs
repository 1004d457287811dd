using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A lamp that is carried about. Each touch switches its light.</summary>
[Needs(TARGET_NODE)]
public sealed class TazuDraggerEditLight2(ITazuUnit inner, int behaviourId) : TazuDraggerNormalInheritOrigin_EditMode(inner, behaviourId)
{
    const string TARGET_NODE = "target";

    Node target => field ??= Find(TARGET_NODE);

    public override void InitBehaviour() => target.Active = false;

    protected override void TouchStartExtraHandle(TazuGesture gesture)
    {
        base.TouchStartExtraHandle(gesture);
        target.Active = !target.Active;
    }
}
