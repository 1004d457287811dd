using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A bird that a tap sends flying to one of the children of "allpoint", where it is gone until the next visit.</summary>
[Needs("allpoint"), Needs<Armature>]
public sealed class Click_Move_Out_DB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const string beginfly = "dj", onfly = "dj_fei";
    const float SecondsOfFlight = 3;

    [Sound] const int TakingOff = 3217;

    bool canclick = true;

    public override void InitBehaviour() => OnTap(Click);

    void Click()
    {
        if (!canclick) return;
        canclick = false;
        PlaySound(TakingOff);
        var ani = Find<Armature>();
        ani.Completed += _ => ani.Play(onfly);
        ani.Play(beginfly, times: 1);
        var away = Chance.OneOf(Find("allpoint").Children).Position;
        ani.Node.Move(away, SecondsOfFlight).SetEase(Ease.Linear).OnComplete(() => ani.Node.Active = false);
    }
}
