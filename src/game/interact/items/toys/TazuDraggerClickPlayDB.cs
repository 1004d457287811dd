using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A cuddly animal: it loops the first clip of its row, and answers a touch that doesn't carry it with the second.</summary>
[Needs<Armature>]
[Reads("clips", nameof(tazuDraggerBehaviourItem.relatedStrVals))]
public sealed class TazuDraggerClickPlayDB(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    List<Armature> dbAnims = [];

    string Idle => Row.relatedStrVals[0];

    string Answer => Row.relatedStrVals[1];

    public override void InitBehaviour()
    {
        dbAnims = View.GetAllBelow<Armature>(inactiveToo: true);
        foreach (var armature in dbAnims)
        {
            armature.Play(Idle, times: 0);
            armature.Completed += clip =>
            {
                if (clip == Answer) armature.Play(Idle, times: 0);
            };
        }
    }

    protected override void TouchEndExtraHandle(TazuGesture gesture)
    {
        if (!IsTap(gesture) || dbAnims[0].LastClip == Answer) return;
        foreach (var armature in dbAnims) armature.Play(Answer, times: 1);
    }
}
