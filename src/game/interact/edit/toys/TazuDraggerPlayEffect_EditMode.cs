using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A sparkler: it sprays and hisses as long as it is in a hand.</summary>
[Needs<Particles>(EFF_NODE)]
public sealed class TazuDraggerPlayEffect_EditMode(ITazuUnit inner, int behaviourId)
    : TazuDraggerNormalInheritOrigin_EditMode(inner, behaviourId)
{
    const string EFF_NODE = "eff";

    Particles psEffect => field ??= Find(EFF_NODE).Get<Particles>()!;

    protected override void TouchStartExtraHandle(TazuGesture gesture)
    {
        base.TouchStartExtraHandle(gesture);
        psEffect.Play();
    }

    protected override void TouchEndExtraHandle(TazuGesture gesture)
    {
        base.TouchEndExtraHandle(gesture);
        psEffect.Stop();
    }
}
