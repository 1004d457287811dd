using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A bubble gun: as long as it is in a hand, the particles of its node "eff" fly and its sound goes on.</summary>
[Reads("sound", nameof(tazuDraggerBehaviourItem.relatedIntVal), typeof(tazuAudioItem))]
public sealed class TazuDraggerPlayEffect(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    const string EFF_NODE = "eff";

    Particles? psEffect => field ??= View.Find(EFF_NODE)?.Get<Particles>();

    protected override void TouchStartExtraHandle(TazuGesture gesture) => psEffect?.Play();

    protected override void TouchEndExtraHandle(TazuGesture gesture)
    {
        base.TouchEndExtraHandle(gesture);
        psEffect?.Stop();
    }
}
