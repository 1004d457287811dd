using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of the rides. While one runs, its music plays, and its odd and even bulbs shine in turn.</summary>
[Needs(Bulbs)]
public abstract class FairgroundRide(ITazuUnit inner, int behaviourId) : AbsBtnAccepter(inner, behaviourId)
{
    protected const string Bulbs = "alllight";

    const float BlinkSeconds = 1;

    Node[] alllight = [];
    Tween? blinking;

    /// <summary>The path of the node whose children are the bulbs.</summary>
    protected virtual string BulbsPath => Bulbs;

    protected override void InitState() => alllight = [.. Find(BulbsPath).Children];

    /// <summary>Starts the lights and the music.</summary>
    protected void LightUp(int music)
    {
        var areOddLit = false;
        blinking?.Kill();
        blinking = new Sequence(View).AppendInterval(BlinkSeconds).AppendCallback(Blink).Endless();
        LoopSound(music, EAudioPlayType.Unique);

        void Blink()
        {
            areOddLit = !areOddLit;
            for (var i = 0; i < alllight.Length; i++) alllight[i].Active = int.IsOddInteger(i) == areOddLit;
        }
    }

    protected override void TryToStop()
    {
        blinking?.Kill();
        foreach (var bulb in alllight) bulb.Active = false;
        EndLoopSound();
    }
}
