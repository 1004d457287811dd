using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A dragon that a tap starts and stops. It rests at the beginning of every visit, whatever was saved.</summary>
/// <remarks><c>plays</c> lists: a state; the indexes of the idle clip and of the other among the armature's; 1 to play once.</remarks>
[Needs<Armature>]
[Reads("plays", nameof(tazuCustomBehaviourItem.relatedIntVals))]
[Reads("sound", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuAudioItem))]
public sealed class ClickToPlayDragon_CB(ITazuUnit inner, int behaviourId) : AbsPlayOrStopBtn(inner, behaviourId)
{
    Armature ani = null!;

    string Idle => ani.Clips.Names[Row.relatedIntVals[1]];

    string Ride => ani.Clips.Names[Row.relatedIntVals[2]];

    bool playonce => Row.relatedIntVals[3] == 1;

    protected override void InitState()
    {
        ani = Find<Armature>();
        if (playonce) ani.Completed += OnEndEventPlayer;
        TryToStop();
    }

    protected override void TryToPlay()
    {
        base.TryToPlay();
        ani.Play(Ride, times: playonce ? 1 : -1);
        HoldSound(Row.relatedIntVal, EAudioPlayType.Unique);
    }

    protected override void TryToStop()
    {
        base.TryToStop();
        ani.Play(Idle);
        EndLoopSound();
    }

    void OnEndEventPlayer(string clip) => TryToStop();
}
