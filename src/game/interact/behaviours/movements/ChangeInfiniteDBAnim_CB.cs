using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A hamster that sleeps, eats or runs: a tap starts the next of its looping clips, each with a looping sound.</summary>
[Needs<Armature>]
[Reads("clips", nameof(tazuCustomBehaviourItem.relatedStrVals))]
[Reads("first", nameof(tazuCustomBehaviourItem.relatedIntVal))]
[Reads("sounds", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
public sealed class ChangeInfiniteDBAnim_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    int animInd;

    public override void InitBehaviour()
    {
        Play(State<ChangeInfiniteDBAnimCustomDirty>().animInd ?? Row.relatedIntVal);
        OnTap(() =>
        {
            Play(animInd + 1);
            State<ChangeInfiniteDBAnimCustomDirty>().animInd = animInd;
            Save();
        });
    }

    void Play(int index)
    {
        animInd = index % Row.relatedStrVals.Length;
        Find<Armature>().Play(Row.relatedStrVals[animInd]);
        LoopSound(Row.relatedIntVals.ElementAtOrDefault(animInd));
    }
}

/// <summary>Which of the looping clips plays.</summary>
public class ChangeInfiniteDBAnimCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? animInd;
}
