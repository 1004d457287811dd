using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The bat over the magic bed dreams of red or green sweets. When she is given one, she eats it and does magic.</summary>
/// <remarks>She is not particular: any sweet will do.</remarks>
[Needs("qipao/green", "qipao/red"), Needs<Armature>]
public sealed class ChangeBed_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const string Rest = "hd", Answer = "dj", Eat = "bian";
    const float SecondsOfDream = 2.95f, SecondsBetweenDreams = 6.05f;
    const float BreathedOut = 0.7f;

    Armature bat = null!;
    Node qipao = null!;
    Routine? sleep;
    bool canclick = true, isFed;

    /// <summary>The bat of this scene.</summary>
    public static ChangeBed_CB? instence => Living<ChangeBed_CB>.All.LastOrDefault();

    public override void InitBehaviour()
    {
        AtEnd(Living<ChangeBed_CB>.Add(this));
        (bat, qipao) = (Find<Armature>(), Find("qipao"));
        bat.Completed += _ => FallAsleep();
        Sleep(isDreaming: true);
        OnTouch(_ => Wake());
        On(Events.CHANGE_BED, Feed);
    }

    void Sleep(bool isDreaming)
    {
        sleep?.Stop();
        sleep = Run(Dream(isDreaming));
    }

    IEnumerator Dream(bool isDreaming)
    {
        while (true)
        {
            if (isDreaming)
            {
                var isred = Chance.OneIn(2);
                (Find("qipao/red").Active, Find("qipao/green").Active) = (isred, !isred);
                for (var dream = new Countdown(SecondsOfDream); !dream.IsOver;)
                {
                    qipao.LocalScale = new Vector3(SizeAfter(dream.Part * SecondsOfDream));
                    yield return null;
                }
            }
            qipao.LocalScale = Vector3.Zero;
            for (var pause = new Countdown(SecondsBetweenDreams); !pause.IsOver;) yield return null;
            isDreaming = true;
        }
    }

    /// <summary>The bubble swells for a second, then breathes out and in.</summary>
    static float SizeAfter(float seconds) => seconds switch
    {
        < 1 => Ease.OutQuad.At(seconds),
        < 2 => float.Lerp(1, BreathedOut, Ease.OutQuad.At(seconds - 1)),
        _ => float.Lerp(1, BreathedOut, Ease.OutQuad.At(3 - seconds)),
    };

    void Wake()
    {
        if (canclick) Play(Answer);
    }

    void Feed()
    {
        isFed = true;
        if (canclick) EatSweet();
    }

    void EatSweet()
    {
        isFed = false;
        Analytics.Express_ChangeBed();
        Play(Eat);
        Sleep(isDreaming: false);
    }

    void Play(string clip)
    {
        canclick = false;
        bat.Play(clip, times: 1);
    }

    /// <summary>A sweet that came while she was busy is eaten now.</summary>
    void FallAsleep()
    {
        canclick = true;
        if (isFed) EatSweet();
        else bat.Play(Rest);
    }
}

/// <summary>A sweet: the bat takes it out of the hand that holds it to her, and the jar has another one.</summary>
public sealed class TazuDraggersoftsweet(ITazuUnit inner, int behaviourId) : HoverTool(inner, behaviourId)
{
    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (!IsOver(ChangeBed_CB.instence)) return;
        Send(Events.CHANGE_BED, TazuUnitCfg.id);
        SendHome();
    }
}
