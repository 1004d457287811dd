using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A toy that rests in its first movement and answers a tap with one of its others. If its drawing has no movements, it
/// has those that all things have.
/// </summary>
[Needs<Armature>(UnlessClipsFrom = MovementsOfAllThings)]
[Reads("clips", nameof(tazuCustomBehaviourItem.relatedStrVals))]
[Reads("sounds", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
public sealed class ClickChangeDBAnim_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const string MovementsOfAllThings = "common/things";

    Armature dbAnim = null!;
    string[] answers = [];
    bool isAnswering;

    string Idle => Row.relatedStrVals[0];

    public override void InitBehaviour()
    {
        if (Row.relatedStrVals.Length < 2) return;
        dbAnim = View.GetBelow<Armature>() ?? View.Add(new Armature { Clips = Extensions.LoadAsset<ClipSet>(MovementsOfAllThings) ?? ClipSet.Empty });
        answers = [.. Row.relatedStrVals.Skip(1).Where(dbAnim.Clips.Names.Contains)];    // what all things do isn't for those with movements of their own
        if (answers.Length == 0) return;
        dbAnim.Completed += OnAnimStateHandler;
        dbAnim.Play(Idle);
        OnTap(OnClickHandle);
    }

    void OnClickHandle()
    {
        if (isAnswering) return;
        isAnswering = dbAnim.Play(answers[World.Current.Random.Next(answers.Length)], times: 1);
        if (Row.relatedIntVals is [var starts, ..]) PlaySound(starts);
    }

    void OnAnimStateHandler(string clip)
    {
        if (clip == Idle) return;
        isAnswering = false;
        dbAnim.Play(Idle);
        if (Row.relatedIntVals is [_, var ends, ..]) PlaySound(ends);
    }
}
