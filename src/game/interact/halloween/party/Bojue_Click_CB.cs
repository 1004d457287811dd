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
    const float SecondsToFirstStir = 4.5f, SecondsBetweenStirs = 9, SecondsToBat = 1.25f, SecondsOfFlight = 2;

    Armature count = null!;
    Node bianfu = null!;
    Vector3 home;
    Tween? flight;
    bool canclick = true, isStirring;

    public override void InitBehaviour()
    {
        count = Find<Armature>();
        count.Completed += _ => Sit();
        bianfu = Find("bianfu");
        home = bianfu.LocalPosition;
        bianfu.Active = false;
        OnTap(() => Play(Answer));
        Run(Live());
    }

    IEnumerator Live()
    {
        for (var nap = new Countdown(SecondsToFirstStir); !nap.IsOver;) yield return null;
        while (true)
        {
            var pause = new Countdown(SecondsBetweenStirs);
            if (canclick)
            {
                Analytics.Express_ClickBojue();
                Play(Stir);
                isStirring = true;
                for (var sleeve = new Countdown(SecondsToBat); !sleeve.IsOver;) yield return null;
                if (isStirring) LetBatOut();
            }
            while (!pause.IsOver) yield return null;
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

    void LetBatOut()
    {
        isStirring = false;
        flight?.Kill();
        bianfu.LocalPosition = home;
        bianfu.Active = true;
        var (left, right) = (Find("left").LocalPosition, Find("right").LocalPosition);
        flight = bianfu.MoveLocal(left with { X = Chance.Between(left.X, right.X) }, SecondsOfFlight)
            .OnComplete(() => bianfu.Active = false);
    }
}
