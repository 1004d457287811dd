using System.Numerics;
using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>The nozzle of the fire hose, which sprays while it is dragged.</summary>
[Reads("sound", nameof(tazuDraggerBehaviourItem.relatedIntVal), typeof(tazuAudioItem))]
public sealed class TazuDraggerWaterPipe(ITazuUnit inner, int behaviourId) : CordDragger(inner, behaviourId)
{
    protected override Vector2 connectpos => endpos;    // it rests at the hydrant's spout

    protected override float lineWidth => 0.15f;
}
