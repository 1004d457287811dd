using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A toy that loops the first clip of its row and answers a tap with one of the others. A drawing without an armature
/// gets one with the clips that all things share.
/// </summary>
[Needs<Armature>(UnlessClipsFrom = MovementsOfAllThings)]
[Reads("clips", nameof(tazuCustomBehaviourItem.relatedStrVals))]
[Reads("sounds", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
public class ClickChangeDBAnim_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const string MovementsOfAllThings = "common/things";

    Armature dbAnim = null!;
    string[] answers = [];
    bool isAnswering;

    protected string Idle => Row.relatedStrVals[0];

    public override void InitBehaviour()
    {
        if (Row.relatedStrVals.Length < 2) return;
        dbAnim = View.GetBelow<Armature>() ?? AddSharedArmature();
        answers = [.. Row.relatedStrVals.Skip(1).Where(dbAnim.Clips.Names.Contains)];    // a preset may name clips that this armature lacks
        if (answers.Length == 0) return;
        dbAnim.Completed += OnAnimStateHandler;
        dbAnim.Play(Idle);
        OnTap(OnClickHandle);
    }

    Armature AddSharedArmature() => View.Add(new Armature { Clips = Extensions.LoadAsset<ClipSet>(MovementsOfAllThings) ?? ClipSet.Empty });

    void OnClickHandle()
    {
        if (isAnswering) return;
        var answer = Chance.OneOf(answers);
        isAnswering = dbAnim.Play(answer, times: 1);
        OnAnswerBegun(answer);
    }

    void OnAnimStateHandler(string clip)
    {
        if (clip == Idle) return;
        isAnswering = false;
        dbAnim.Play(Idle);
        OnAnswerEnded();
    }

    /// <summary>A tap has started one of the clips.</summary>
    protected virtual void OnAnswerBegun(string clip)
    {
        if (Row.relatedIntVals is [var starts, ..]) PlaySound(starts);
    }

    /// <summary>The toy idles again.</summary>
    protected virtual void OnAnswerEnded()
    {
        if (Row.relatedIntVals is [_, var ends, ..]) PlaySound(ends);
    }
}
