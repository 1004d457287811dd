using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A big drum that sends up a flower of light above the spot where it is tapped. Each tap sends up one of its own.</summary>
[Needs("l", "r", "lu", "ru")]
[Needs<Particles>("luPSObj"), Needs<Particles>("firePSObj")]
public sealed class DM_Firework(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float speed = 3, Blossoms = 1;

    [Sound] const int Launches = 3833;

    public override void InitBehaviour() => OnTap(gesture => Firework(gesture.ScreenPos));

    void Firework(Vector2 screenpos)
    {
        PlaySound(Launches);
        Run(RiseAndOpen(TazuInteractUtils.ScreenPosToScenePos(screenpos).X));
    }

    IEnumerator RiseAndOpen(float x)
    {
        var (left, right) = (Find("l").Position, Find("r").Position);
        x = Math.Clamp(x, left.X, right.X);
        var from = new Vector3(x, Chance.Between(left.Y, right.Y), 0);
        var to = new Vector3(x, Chance.Between(Find("lu").Position.Y, Find("ru").Position.Y), 0);

        var hue = AnyHue();
        var rocket = Show("luPSObj", from);
        rocket.Get<Particles>()!.Color = Color.OfHue(hue);
        yield return rocket.Move(to, speed).SetEase(Ease.OutQuad);

        var flower = Show("firePSObj", to);
        foreach (var sparks in rocket.GetAllBelow<Particles>()) sparks.Stop();
        Paint([.. flower.GetAllBelow<Particles>(inactiveToo: true)], Chance.OneIn(2) ? AnyHue : () => hue);
        yield return Wait.RealSeconds(Blossoms);
        rocket.Destroy();
        flower.Destroy();
    }

    /// <summary>The last part of a flower is its glow: paler, and one can see through it.</summary>
    static void Paint(Particles[] parts, Func<float> nextHue)
    {
        foreach (var part in parts[..^1]) part.Color = Color.OfHue(nextHue());
        parts[^1].Color = Color.OfHue(nextHue(), 0.89f, 0.97f).WithAlpha(0.69f);
    }

    static float AnyHue() => Chance.Between(0f, 1f);

    Node Show(string template, Vector3 at)
    {
        var copy = Find(template).Clone(View);
        copy.Position = at;
        copy.Active = true;
        return copy;
    }
}
