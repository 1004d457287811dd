using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A juice tap: it fills whatever is put under it, and its stream runs out and back in.</summary>
[Needs(StreamNode)]
[Reads("pours", nameof(tazuHolderBehaviourItem.relatedIntVal), typeof(ELiquidType))]
public sealed class AutoJuice(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    const string StreamNode = "liquid";
    const float RunSeconds = 1;

    static readonly Vector3 Dry = new(1, 0, 1);

    Tween? running;

    /// <summary>False while the scene is loaded: a cup that comes back from the save is filled silently.</summary>
    bool ifAudio;

    protected override void InitHolderNodes() => Find(StreamNode).LocalScale = Dry;

    protected override void OnSceneLoadedExtraHandle() => ifAudio = true;

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        Send(Events.TRY_TO_FULLFILL_LIQUID_CONTAINER, new(placer.UnitIndex, (ELiquidType)Row.relatedIntVal, ifAudio));
        RunStream();
    }

    void RunStream()
    {
        var stream = Find(StreamNode);
        running?.Kill();
        stream.LocalScale = Dry;
        running = new Sequence(stream)
            .Append(stream.ScaleTo(Vector3.One, RunSeconds).SetEase(Ease.Linear))
            .Append(stream.ScaleTo(Dry, RunSeconds).SetEase(Ease.Linear));
    }
}
