using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A wind-up toy: it runs and rattles while it is carried, and stops dead when it is let go.</summary>
[Needs<Armature>]
[Reads("loop", nameof(tazuDraggerBehaviourItem.relatedIntVal), typeof(tazuAudioItem))]
public sealed class TazuDraggerSpringToy(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    /// <summary>The clip of each toy, by behaviour id. Any other toy only rattles.</summary>
    public static readonly IReadOnlyDictionary<int, string> ToyDict = new Dictionary<int, string>
    {
        [3032001] = "hd",
        [3032002] = "dj",
        [3032003] = "dj",
        [3032004] = "dj",
        [3032005] = "dj",
        [3032006] = "dj",
    };

    Armature dbAnim = null!;

    public override void InitBehaviour()
    {
        dbAnim = Find<Armature>();
        dbAnim.Stop();
    }

    protected override void ExtraBeginDragHandle(TazuGesture gesture)
    {
        LoopSound(Row.relatedIntVal);
        if (ToyDict.TryGetValue(BehaviourId, out var clip)) dbAnim.Play(clip, times: 0);
    }

    protected override void ExtraEndDragHandle(TazuGesture gesture) => StateReset();

    public override void StateReset()
    {
        EndLoopSound();
        dbAnim.Stop();
    }
}
