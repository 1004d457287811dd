using System.Numerics;
using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>The nozzle of the fire hose, which sprays while it is dragged.</summary>
[Reads("sound", nameof(tazuDraggerBehaviourItem.relatedIntVal), typeof(tazuAudioItem))]
public sealed class TazuDraggerWaterPipe(ITazuUnit inner, int behaviourId) : CordDragger(inner, behaviourId)
{
    static readonly Vector2 ToHydrant = new(-0.12f, -0.6f);

    protected override Vector2 connectpos => endpos + ToHydrant;

    protected override float lineWidth => 0.15f;
}
