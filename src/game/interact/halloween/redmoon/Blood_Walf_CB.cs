using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A wolf cub, which is big and fluffy while the moon is red. Both answer a touch.</summary>
/// <remarks>The touch shape of "collider" has four corners, the lower two first.</remarks>
[Needs("small", "big", "particle", "collider"), Needs<PolygonShape>("collider")]
[Needs<Armature>("small"), Needs<Armature>("big")]
public sealed class Blood_Walf_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const string Rest = "hd", Answer = "dj";

    [Sound] const int CubYaps = 3311, WolfHowls = 3312;

    /// <summary>The upper corners of the big wolf.</summary>
    static readonly Vector2[] Ears = [new(0.9f, 2.8f), new(-1.5f, 2.8f)];

    Armature small = null!, big = null!;
    PolygonShape collider1 = null!;
    Vector2[] posold = [], pos1 = [];

    public override void InitBehaviour()
    {
        (small, big) = (Find("small").Get<Armature>()!, Find("big").Get<Armature>()!);
        small.Completed += _ => small.Play(Rest);
        big.Completed += _ => big.Play(Rest);
        collider1 = Find("collider").Get<PolygonShape>()!;
        posold = collider1.Paths[0];
        pos1 = [.. posold[..2], .. Ears];
        big.Node.Active = false;

        On(Events.SHOW_BLOODMOON, ShowBloodMoon);
        OnTouch(_ => Speak());
    }

    void ShowBloodMoon(bool isRed)
    {
        (small.Node.Active, big.Node.Active) = (!isRed, isRed);
        collider1.Paths = [isRed ? pos1 : posold];
        foreach (var cloud in Find("particle").GetAllBelow<Particles>()) cloud.Play();
    }

    void Speak()
    {
        var isBig = big.Node.Active;
        (isBig ? big : small).Play(Answer, times: 1);
        PlaySound(isBig ? WolfHowls : CubYaps);
    }
}
