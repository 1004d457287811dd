using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A cuddly animal: it loops the first clip of its row, and answers a touch that doesn't carry it with the second.</summary>
[Needs<Armature>]
[Reads("clips", nameof(tazuDraggerBehaviourItem.relatedStrVals))]
public sealed class TazuDraggerClickPlayDB(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    List<Armature> dbAnims = [];
    bool ifClick;

    string Idle => DraggerBehaviourCfg.relatedStrVals[0];

    string Answer => DraggerBehaviourCfg.relatedStrVals[1];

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

    protected override void TouchStartHandle(TazuGesture gesture)
    {
        base.TouchStartHandle(gesture);
        ifClick = true;
    }

    protected override void BeginDragHandle(TazuGesture gesture)
    {
        base.BeginDragHandle(gesture);
        ifClick = false;
    }

    public override void OnTouchEndUnit(TazuGesture gesture)
    {
        if (!IsMine(gesture)) return;
        base.OnTouchEndUnit(gesture);
        if (ifClick && dbAnims[0].LastClip != Answer)
            foreach (var armature in dbAnims) armature.Play(Answer, times: 1);
        ifClick = false;
    }
}
