using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>An egg for the incubator: whole ("0"), cracked ("1"), then an open shell ("2") out of which "target" climbs.</summary>
[Needs(Whole, Cracked, Shell, Chick), Needs<Armature>(Chick)]
[Reads("opens", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuUnitItem))]
public sealed class Egg_To_Animal_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const string Whole = "0", Cracked = "1", Shell = "2", Chick = "target", Hatching = "dj", Idle = "hd";
    const int DuckEgg = 32074;

    [Sound] const int Peep = 3209, Cheep = 3227;

    Node one = null!, two = null!, three = null!;
    Armature target = null!;

    public override void InitBehaviour()
    {
        (one, two, three, target) = (Find(Whole), Find(Cracked), Find(Shell), Find(Chick).Get<Armature>()!);
        two.Active = three.Active = target.Node.Active = false;
        target.Completed += OnEnd;
        OnMine(Events.EGG_BREAK, _ => EggBreak());
        OnMine(Events.EGG_CREAT, _ => EggCreat());
        OnTouch(Click);
    }

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        base.ReOrder(baseOrder, ifSaveOrder);
        one.Get<Sprite>()?.Order = baseOrder;
        target.Order = baseOrder + 1;
        two.Get<Sprite>()?.Order = baseOrder + 2;
        three.Get<Sprite>()?.Order = baseOrder + 3;
    }

    void EggBreak()
    {
        if (one.Active) (one.Active, two.Active) = (false, true);
    }

    void EggCreat()
    {
        if (!two.Active) return;
        (two.Active, three.Active, target.Node.Active) = (false, true, true);
        target.Play(Hatching, times: 1);
        if (!IsSceneReady) return;
        Analytics.Express_BreakEggPeopleNumbers();
        PlaySound(Peep);
    }

    void OnEnd(string clip)
    {
        target.Play(Idle);
        if (!three.Active) return;
        three.Active = false;
        foreach (var locked in Row.relatedIntVals) Send(Events.CHECK_COLLIDER, new(locked, true));
    }

    void Click(TazuGesture gesture)
    {
        var isDuckling = TazuUnitCfg.id == DuckEgg;
        if (target.Node.Active) PlaySound(isDuckling ? Peep : Cheep);
    }
}
