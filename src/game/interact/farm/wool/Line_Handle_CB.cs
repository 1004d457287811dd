using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The knitting machine: its handle goes down, its needle "zhen" runs, and the knitwear falls out at "createpos".</summary>
/// <remarks>A tap runs it too when there is yarn, but names no pattern, so nothing comes out.</remarks>
[Needs("zhen", "createpos", "up", "down"), Needs<Armature>("/")]
[Reads("yarn", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public sealed class Line_Handle_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public const float SecondsOfKnitting = 5;

    const string Idle = "hd", Working = "dj";
    const float Stroke = 0.2f;
    const int Strokes = 50;

    [Sound] const int Knitting = 3203, Finished = 3208;

    Node zhen = null!;
    float needleAtRest;
    Tween? tweener;

    public override void InitBehaviour()
    {
        zhen = Find("zhen");
        needleAtRest = zhen.LocalPosition.Y;
        Find("down").Active = false;
        OnMyRow(Events.CREAT_LINE_PRODUCT, CreatProduct);
        OnTap(Click);
    }

    void Click()
    {
        if (tweener is not { IsOver: false }) Send(Events.CHECK_LINE_HOLDER, new(Row.relatedIntVal, 0));
    }

    /// <summary>A request during a run takes its place.</summary>
    void CreatProduct(int product)
    {
        ShowWorking(true);
        LoopSound(Knitting, EAudioPlayType.Unique);
        tweener?.Kill();
        zhen.LocalPosition = zhen.LocalPosition with { Y = needleAtRest };
        tweener = zhen.MoveLocalY(needleAtRest + Stroke, SecondsOfKnitting / Strokes).SetEase(Ease.Linear).Loops(Strokes, Loop.Yoyo)
            .OnComplete(() => Finish(product));
    }

    void Finish(int product)
    {
        var createpos = Find("createpos").Position;
        ShowWorking(false);
        EndLoopSound();
        PlaySound(Finished);
        Sparkle(createpos);
        if (Produce(product, createpos) is not { } knitwear) return;
        Analytics.Express_FurProductPeopleNumbers();
        knitwear.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.StateReset();
        LetFall(knitwear);
    }

    void ShowWorking(bool works)
    {
        (Find("down").Active, Find("up").Active) = (works, !works);
        Find<Armature>().Play(works ? Working : Idle);
    }
}
