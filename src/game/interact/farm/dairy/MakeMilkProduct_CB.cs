using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The dairy: a vat appears, tips and runs empty, and out falls what the sign board has chosen.</summary>
[Needs("endpos", "milk", "milk/milk", "milk/drop"), Needs<Particles>("milk/drop")]
public sealed class MakeMilkProduct_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float Tilt = -45, SecondsToTip = 0.5f, SecondsToPour = 1;

    Node milktarget = null!, milk = null!;
    Particles drop = null!;

    /// <summary>The dairy that was built last.</summary>
    public static MakeMilkProduct_CB? instence => Living<MakeMilkProduct_CB>.All.LastOrDefault();

    /// <summary>The unit row of the product; 0 until a sign is put up.</summary>
    public int nowindex { get; private set; }

    public override void InitBehaviour()
    {
        AtEnd(Living<MakeMilkProduct_CB>.Add(this));
        (milktarget, milk, drop) = (Find("milk"), Find("milk/milk"), Find("milk/drop").Get<Particles>()!);
        milktarget.Active = false;
        On(Events.CREAT_PRODUCT, MakeProduct);
        On(Events.CHANGE_MILK_CLASS, ChangeMilkClass);
    }

    void ChangeMilkClass(int product, int _) => nowindex = product;

    /// <summary>The jug is empty by now, so the product also comes out when the child leaves at once.</summary>
    void MakeProduct()
    {
        Run(Pour());
        (UnitInScene as AbsTazuScene)?.AddDelayEvent(2 * SecondsToTip + SecondsToPour, BringOut);
    }

    IEnumerator Pour()
    {
        milk.LocalScale = Vector3.One;
        milktarget.Active = true;
        yield return milktarget.TurnLocalTo(Tilt, SecondsToTip);
        drop.Play();
        yield return milk.ScaleTo(new Vector3(1, 0, 1), SecondsToPour).SetEase(Ease.Linear);
        drop.Stop();
        yield return milktarget.TurnLocalTo(0, SecondsToTip);
        milktarget.Active = false;
    }

    void BringOut()
    {
        Analytics.Express_MilkProductPeopleNumbers();
        Puff(View.Position);
        LetFall(Produce(nowindex, Find("endpos").Position));
    }
}
