using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The candyfloss drum: two rotors turn against each other for ever. A <see cref="Stick"/> does the rest.</summary>
[Needs("left", "right")]
public sealed class MakeSugar_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float SecondsOfTurn = 3;

    public static List<MakeSugar_CB> AllMakeSugar_CB => Living<MakeSugar_CB>.All;

    public override void InitBehaviour()
    {
        AtEnd(Living<MakeSugar_CB>.Add(this));
        Find("left").TurnBy(360, SecondsOfTurn).SetEase(Ease.Linear).Endless();
        Find("right").TurnBy(-360, SecondsOfTurn).SetEase(Ease.Linear).Endless();
    }
}
