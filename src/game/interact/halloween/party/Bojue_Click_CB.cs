using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The count in his portrait answers a tap. Now and then he stirs by himself, and a bat flies out of his cloak.</summary>
/// <remarks>The clip "dj2" must last longer than the bat waits, or the bat stays in.</remarks>
[Needs("bianfu", "left", "right"), Needs<Armature>]
public sealed class Bojue_Click_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const string Rest = "hd", Answer = "dj", Stir = "dj2";
    const float SecondsToFirstStir = 4.5f, SecondsToNextStir = 7, SecondsToBat = 1.25f, SecondsOfFlight = 2;

    Armature count = null!;
    Node bianfu = null!;
    bool canclick = true, isStirring;

    public override void InitBehaviour()
    {
        count = Find<Armature>();
        count.Completed += _ => Sit();
        bianfu = Find("bianfu");
        bianfu.Active = false;
        OnTap(() => Play(Answer));
        Run(Live());
    }

    IEnumerator Live()
    {
        var (home, left, right) = (bianfu.LocalPosition, Find("left").LocalPosition, Find("right").LocalPosition);
        for (var nap = new Countdown(SecondsToFirstStir); ; nap = new Countdown(SecondsToNextStir))
        {
            while (!nap.IsOver) yield return null;
            if (!canclick) continue;
            Analytics.Express_ClickBojue();
            Play(Stir);
            isStirring = true;
            for (var sleeve = new Countdown(SecondsToBat); !sleeve.IsOver;) yield return null;
            if (!isStirring) continue;

            bianfu.Active = true;
            var away = left with { X = Chance.Between(left.X, right.X) };
            for (var flight = new Countdown(SecondsOfFlight); !flight.IsOver;)
            {
                bianfu.LocalPosition = Vector3.Lerp(home, away, Ease.OutQuad.At(flight.Part));
                yield return null;
            }
            bianfu.Active = false;
        }
    }

    /// <summary>A tap takes his mind off the bat.</summary>
    void Play(string clip)
    {
        (canclick, isStirring) = (false, false);
        count.Play(clip, times: 1);
    }

    void Sit()
    {
        (canclick, isStirring) = (true, false);
        count.Play(Rest);
    }
}
