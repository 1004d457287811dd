using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A toy that rests in its first movement and answers a tap with one of its others.</summary>
[Reads("clips", nameof(tazuCustomBehaviourItem.relatedStrVals))]
[Reads("sounds", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
public sealed class ClickChangeDBAnim_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    Armature? dbAnim;
    bool isAnswering;

    string Idle => Row.relatedStrVals[0];

    public override void InitBehaviour()
    {
        dbAnim = View.GetBelow<Armature>();
        if (dbAnim == null || Row.relatedStrVals.Length < 2) return;
        dbAnim.Completed += OnAnimStateHandler;
        dbAnim.Play(Idle);
        OnTap(OnClickHandle);
    }

    void OnClickHandle()
    {
        if (isAnswering) return;
        isAnswering = dbAnim!.Play(Row.relatedStrVals[Random.Shared.Next(1, Row.relatedStrVals.Length)], times: 1);
        if (Row.relatedIntVals is [var starts, ..]) PlaySound(starts);
    }

    void OnAnimStateHandler(string clip)
    {
        if (clip == Idle) return;
        isAnswering = false;
        dbAnim!.Play(Idle);
        if (Row.relatedIntVals is [_, var ends, ..]) PlaySound(ends);
    }
}
