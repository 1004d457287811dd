using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A box of fifty sparks. One after the other flies up between its two marks and opens there in one of four colours.</summary>
[Needs("yinxin", "moshudan", "leftpos", "rightpos")]
[Needs<Particles>("cuantianhou")]
public sealed class TazuDraggerFireWork(ITazuUnit inner, int behaviourId) : TapFired(inner, behaviourId)
{
    const int Sparks = 50;

    static readonly Color[] colors = [Color.White, new(1, 0, 0), new(1, 0.92156863f, 0.015686275f), new(0, 1, 0)];

    protected override void BeHeard() => Send(Events.TRIGGER_FIREWORK_DRAGGER_FIRE_AUDIO_EVENT, Listener);

    protected override IEnumerator Show()
    {
        Find("yinxin").Active = true;
        for (var spark = 0; spark < Sparks; spark++)
        {
            yield return Wait.Seconds(0.1f);
            var ball = CopyOf(Find("moshudan"));
            ball.Run(FlyAndOpen(ball));
        }
        yield return Wait.Seconds(2);
    }

    IEnumerator FlyAndOpen(Node ball)
    {
        var target = Chance.Between(Find("leftpos").Position, Find("rightpos").Position) with { Z = View.Position.Z };
        yield return ball.Move(target, 1);

        var flower = CopyOf(Find("cuantianhou"));
        flower.Position = target;
        flower.Get<Particles>()!.Color = Chance.OneOf(colors);
        flower.Run(Fade(flower));
        ball.Destroy();
    }

    static IEnumerator Fade(Node flower)
    {
        yield return Wait.Seconds(1);
        flower.Destroy();
    }

    Node CopyOf(Node template)
    {
        var copy = template.Clone(View);
        copy.Active = true;
        return copy;
    }
}
