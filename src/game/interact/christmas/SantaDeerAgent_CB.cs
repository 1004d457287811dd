using System.Collections;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.CommonCharcterController;

namespace QuorrinWorld.Interact;

/// <summary>
/// A deer that strolls about its meadow and rests in between. It stops when it is picked up, and goes on from where it is put down on
/// the meadow. With <c>right=1</c> it faces right at first.
/// </summary>
[Needs("bind"), Needs<Armature>]
[Reads("right", nameof(tazuCustomBehaviourItem.relatedIntVals))]
public class SantaDeerAgent_CB(ITazuUnit inner, int behaviourId) : CommonNavAgent_CB(inner, behaviourId)
{
    /// <summary>The unit row of the meadow, on which deer pass before and behind each other.</summary>
    const int Meadow = 37032;

    /// <summary>Ticks of a walk from one renumbering of the meadow to the next.</summary>
    const int REORDER_RATIO = 30;

    /// <summary>The chance, in percent, that the deer goes on resting instead of walking.</summary>
    const int Laziness = 67;

    [Sound] const int Answer = 3712;

    /// <summary>The shortest and the longest time that a deer stands, in seconds, and that it rests on after that.</summary>
    public static readonly Vector2 DelayRange = new(2, 15), IdleRange = new(1, 10);

    Routine? stroll;

    public SantaDeer DeerCtrl { get; private set; } = null!;

    protected TazuHolderDecorator? BaseHolder => field ??= TazuHolderDecorator.AllHolders.Find(holder => holder.TazuUnitCfg.id == Meadow);

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        DeerCtrl = View.Add(new SantaDeer());
        DeerCtrl.Init();
        OnTouch(TouchStartHandle);
        OnMine(Events.START_MOVE_DRAGGER, StandStill);
        OnMine(Events.RESTART_SANTADEER_NAVIGATION, RestartNavigationHandle);
        OnSceneReady(() =>
        {
            (DeerCtrl.CtrlType, DeerCtrl.IfRight) = (ECtrlType.Idle, Row.relatedIntVals is [1, ..]);
            RestartNavigationHandle();
        });
    }

    protected virtual void TouchStartHandle(TazuGesture gesture)
    {
        if (DeerCtrl.CtrlType == ECtrlType.Click) return;
        DeerCtrl.CtrlType = ECtrlType.Click;
        PlaySound(Answer);
    }

    void StandStill()
    {
        stroll?.Stop();
        NavAgent?.IsStopped = true;
    }

    /// <summary>A deer whose meadow is missing, or isn't ready yet, just stands there.</summary>
    protected virtual void RestartNavigationHandle()
    {
        if (!ifInit) return;
        StandStill();
        stroll = Run(Stroll(NavAgent!, NavSurface!.ColNavagation));
    }

    IEnumerator Stroll(WalkingAgent agent, TouchShape meadow)
    {
        yield return null;    // the holder moves the deer to its place in this tick
        while (true)
        {
            // Only a walk is cut short: the clip that answers a tap plays to its end
            if (DeerCtrl.CtrlType == ECtrlType.Walk) DeerCtrl.CtrlType = ECtrlType.Idle;
            agent.Node.Position = BindNode.Position with { Z = agent.Node.Position.Z };
            for (var pause = new Countdown(Chance.Between(DelayRange.X, DelayRange.Y)); !pause.IsOver;) yield return null;
            if (World.Current.Random.Next(100) < Laziness)
            {
                for (var rest = new Countdown(Chance.Between(IdleRange.X, IdleRange.Y)); !rest.IsOver;) yield return null;
                continue;
            }

            var goal = TazuInteractUtils.GetRandomWorldPosFromPolygon(meadow).AsVector2();
            BelongToMeadow(goal);
            (agent.IsStopped, agent.Destination) = (false, goal);
            while (agent.RemainingDistance > 0)
            {
                // It may have answered a finger meanwhile
                if (DeerCtrl.CtrlType == ECtrlType.Idle) DeerCtrl.MoveToTarget(goal);
                yield return null;
                View.Position += new Vector3((agent.Node.Position - BindNode.Position).AsVector2(), 0);
                if (World.Current.Clock.Tick % REORDER_RATIO == 0) SortMeadow();
            }
        }
    }

    /// <summary>Gives a deer on its way home the draw order of the meadow, behind the village's sledge and igloo.</summary>
    void BelongToMeadow(Vector2 goal)
    {
        if (BaseHolder is not TazuHolderSantaDeerGarden garden || HeldBy == garden.UnitIndex) return;
        garden.TakeBack(Sibling<TazuPlacerSantaNavDeer>()!, View.Position + new Vector3(goal - BindNode.Position.AsVector2(), 0));
        SortMeadow();
    }

    /// <summary>Draws those who stand nearer in front of the others.</summary>
    void SortMeadow()
    {
        if (BaseHolder != null) (UnitInScene as AbsTazuScene)?.ReorderWithin(BaseHolder.Outermost);
    }
}

/// <summary>The clips of a deer, which is drawn facing left.</summary>
public sealed class SantaDeer : CommonCharcterController
{
    public override string HD_ANIM_NAME => "huan";

    public override string WALK_ANIM_NAME => "zou";

    public override string CLICK_ANIM_NAME => "dian";

    public override bool ifInitRight => false;
}
