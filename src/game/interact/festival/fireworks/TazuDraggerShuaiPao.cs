using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A snap pea: it hops up and throws itself down somewhere between its two marks, where it snaps with two small flashes.</summary>
[Needs("img", "left", "right")]
[Needs<Sprite>("fire1"), Needs<Sprite>("fire2")]
public sealed class TazuDraggerShuaiPao(ITazuUnit inner, int behaviourId) : TapFired(inner, behaviourId)
{
    const float Height = 2, Blink = 0.1f;

    Sprite fire1 = null!, fire2 = null!;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        (fire1, fire2) = (Find("fire1").Get<Sprite>()!, Find("fire2").Get<Sprite>()!);
        (fire1.Node.Active, fire2.Node.Active) = (false, false);
    }

    protected override void BeHeard() => Send(Events.TRIGGER_SHUAIPAO_FIREWORK_AUDIO_EVENT, Listener);

    protected override IEnumerator Show()
    {
        var (img, left, right) = (Find("img"), Find("left").Position, Find("right").Position);
        var target = left with { X = Chance.Between(left.X, right.X) };
        yield return Rise(Height, 0.5f);
        yield return Fly(View.Move(target, 0.2f));
        (fire1.Color, fire2.Color) = (fire1.Color.WithAlpha(0), fire2.Color.WithAlpha(0));
        (img.Active, fire1.Node.Active, fire2.Node.Active) = (false, true, true);
        yield return fire1.FadeTo(1, Blink);
        yield return Wait.Seconds(Blink);
        fire1.FadeTo(0, Blink);
        yield return fire2.FadeTo(1, Blink);
        yield return Wait.Seconds(Blink);
        yield return fire2.FadeTo(0, Blink);
    }
}
