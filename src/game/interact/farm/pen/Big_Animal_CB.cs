using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A cow, a sheep, an alpaca: it calls out at a touch, walks and eats for the pen, and regrows a shorn fleece.</summary>
/// <remarks>The slot "mao" has the fleece as its first look, and the shorn skin as its second.</remarks>
[Needs<Armature>]
public sealed class Big_Animal_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public const string normal = "hd", action = "dj", eat = "chi", walk = "zou";

    const string Humming = "dj_1", Shearing = "timao", Fleece = "mao";
    const float SecondsOfShearing = 2.2f, SecondsToRegrow = 60;

    [Sound] const int Moo = 3206, OtherMoo = 3207, Baa = 3226, Spit = 3223;
    [Sound] static readonly int[] Hums = [3229, 3228];

    Armature ani = null!;

    /// <summary>The clip that follows the present one.</summary>
    string state = normal;

    public bool havefur { get; private set; } = true;

    public override void InitBehaviour()
    {
        ani = Find<Armature>();
        ani.Completed += OnEndEventPlayer;
        OnTouch(Click);
        OnMine(Events.ANIMAL_CHANGE_ANI, Changeani);
        OnMyRow(Events.REMOVE_FUR_ANI, RemoveFur);
    }

    void Click(TazuGesture gesture)
    {
        var (clip, voice) = TazuUnitCfg.id switch
        {
            32093 => Counted(Analytics.Express_CowClickTimes, action, Moo),
            32222 => Counted(Analytics.Express_CowClickTimes, action, OtherMoo),
            32098 or 32099 when Chance.OneIn(4) => Counted(Analytics.Express_AlpacaClickTimes, action, Spit),
            32098 or 32099 => Counted(Analytics.Express_AlpacaClickTimes, Humming, Chance.OneOf(Hums)),
            32104 or 32105 => Counted(Analytics.Express_SheepClickTimes, action, Baa),
            _ => (action, 0),
        };
        PlaySound(voice);
        ani.Play(clip, times: 1);
        state = normal;

        static (string, int) Counted(Action count, string clip, int voice)
        {
            count();
            return (clip, voice);
        }
    }

    void OnEndEventPlayer(string clip)
    {
        ani.Play(state);
        if (state != walk) SetTouchable(View, true);
    }

    void Changeani(string clip, bool isWalking)
    {
        state = isWalking ? walk : normal;
        if (isWalking) SetTouchable(View, false);
        ani.Play(clip, times: 1);
    }

    void RemoveFur(bool hasGrown)
    {
        if (hasGrown) ShowFur();
        else Run(LoseFur());
    }

    IEnumerator LoseFur()
    {
        havefur = false;
        var regrown = Wait.Seconds(SecondsToRegrow);
        if (ani.Slot(Fleece) is { } fleece)
        {
            ani.Play(Shearing, times: 1);
            yield return Wait.Seconds(SecondsOfShearing);
            fleece.Index = 1;
        }
        yield return regrown;
        Sparkle(View.Position);
        ShowFur();
    }

    void ShowFur()
    {
        havefur = true;
        ani.Slot(Fleece)?.Index = 0;
    }
}
