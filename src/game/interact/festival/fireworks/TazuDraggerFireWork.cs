using System.Collections;
using System.Numerics;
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
        var fuse = Find("yinxin");
        fuse.Active = true;
        for (var spark = 0; spark < Sparks; spark++)
        {
            yield return Wait.Seconds(0.1f);
            Run(FlyAndOpen());
        }
        yield return Wait.Seconds(2);
        fuse.Active = false;
    }

    IEnumerator FlyAndOpen()
    {
        var (left, right) = (Find("leftpos").Position, Find("rightpos").Position);
        var target = new Vector3(Chance.Between(left.X, right.X), Chance.Between(left.Y, right.Y), View.Position.Z);
        var ball = CopyOf(Find("moshudan"));
        yield return ball.Move(target, 1);
        ball.Destroy();

        var flower = CopyOf(Find("cuantianhou"));
        flower.Position = target;
        flower.Get<Particles>()!.Color = Chance.OneOf(colors);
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
