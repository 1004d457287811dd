using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The alarm bell: one tap sets it ringing, the next one stops it. The row has a looping sound for each of the two.</summary>
[Needs<Armature>, Needs<Animator>]
[Reads("sounds", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
public sealed class TriggerAlarm_Firedepartment_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public const string PLAY_ANIM = "play";

    public static readonly string[] DBAnims = ["hd", "dj"];

    int dbInd;

    public override void InitBehaviour() => OnTap(Press);

    void Press()
    {
        Find<Animator>().SetTrigger(PLAY_ANIM);
        dbInd = (dbInd + 1) % DBAnims.Length;
        Find<Armature>().Play(DBAnims[dbInd]);
        LoopSound(Row.relatedIntVals.ElementAtOrDefault(dbInd));
    }
}
