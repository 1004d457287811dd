using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A hen, a duck, a goose: it calls out at a touch, squats on a nest and asks it for an egg.</summary>
[Needs<Armature>]
public sealed class Create_Egg_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const string Standing = "hd", Calling = "dj", SittingDown = "dunxia", Sitting = "dunxia_hd", GettingUp = "dunqi";
    const int Cockerel = 32122;

    [Sound] const int Cluck = 3212, Honk = 3213, Crow = 3225, Quack = 3211;

    Armature ani = null!;

    /// <summary>The clip that follows the present one.</summary>
    string animationname = Standing;

    public override void InitBehaviour()
    {
        ani = Find<Armature>();
        ani.Completed += _ => ani.Play(animationname);
        OnTouch(Click);
        OnMine(Events.CREAT_EGG_UP_ANI, StandUp);
        if (TazuUnitCfg.id != Cockerel) OnMine(Events.CREAT_EGG_ANI, (_, nest) => ChangeAni(nest));
    }

    void ChangeAni(TazuIndex nest)
    {
        ani.Play(SittingDown, times: 1);
        animationname = Sitting;
        Send(Events.CREAT_EGG, new(TazuUnitCfg.id, nest));
    }

    void StandUp()
    {
        ani.Play(GettingUp, times: 1);
        animationname = Standing;
    }

    void Click(TazuGesture gesture)
    {
        (Action? Count, int Voice) call = TazuUnitCfg.id switch
        {
            32115 or 32116 or 32117 => (Analytics.Express_DuckClickTimes, Cluck),
            32118 or 32119 or 32120 => (Analytics.Express_GooseClickTimes, Honk),
            Cockerel => (Analytics.Express_ChickenClickTimes, Crow),
            32123 or 32124 or 32125 => (Analytics.Express_ChickenClickTimes, Quack),
            _ => default,
        };
        call.Count?.Invoke();
        PlaySound(call.Voice);
        ani.Play(Calling, times: 1);
    }
}
