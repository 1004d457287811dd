using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The ear that the stone cat has lost. A touch sends it flying home, and there the whole cat appears.</summary>
[Needs("trigger", "texiao"), Needs<TouchShape>("trigger")]
public sealed class Statue_Move_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float SecondsOfTurn = 2, SecondsOfFlight = 3;

    /// <summary>How far the ear is drawn before all that it passes.</summary>
    const int InFront = 999;

    [Sound] const int Flying = 3310;

    static readonly Vector3 endpos = new(23.3f, -1.6f, 0);

    Tween? movetweener;

    /// <summary>The piece that was built last.</summary>
    public static TazuIndex index { get; private set; }

    public override void InitBehaviour()
    {
        index = UnitIndex;
        Find("texiao").TurnBy(360, SecondsOfTurn).SetEase(Ease.Linear).Endless();
        OnTouch(_ => FlyHome());
    }

    void FlyHome()
    {
        if (movetweener != null) return;
        Analytics.Express_AddStatue();
        PlaySound(Flying);
        Find("texiao").Active = false;
        Find("trigger").GetBelow<Sprite>()!.Order += InFront;
        movetweener = View.MoveLocal(endpos, SecondsOfFlight).SetEase(Ease.InQuint).OnComplete(BecomeStatue);
    }

    void BecomeStatue()
    {
        Find("trigger").Active = false;
        Send(Events.SHOW_BIGSTATUE, TazuUnitCfg.id);
        SendHome();
    }
}
