using System.Collections;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The baby robot eats the scraps on the floor, one after the other, and drives home. On its mat a tap makes it wave.</summary>
[Needs<Armature>, Needs<PolygonShape>("trigger")]
public sealed class TazuPlacerRobotCleaner(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    const string HD_ANIM_NAME = "hd", WALK_ANIM_NAME = "zou", HELLO_ANIM_NAME = "dj";

    /// <summary>The robot's body, which the touch shape follows.</summary>
    const string BIND_BONE_NAME = "shen";

    const float SecondsToNotice = 0.6f, SecondsToStart = 0.5f, SecondsToEat = 0.5f;

    [Sound] const int Motor = 3004;

    /// <summary>From a scrap to the place where the robot stops.</summary>
    static readonly Vector3 MoveOffset = new(0, -0.4f, 0);

    /// <summary>How far the robot rolls off its mat to wave.</summary>
    static readonly Vector3 HelloOffset = new(0.4f, 0, 0);

    readonly HashSet<int> RubbishIds = [.. DataManager.Instance.p_giftTemplate!.Dict.Values.Select(gift => gift.rubbishUnitId)];

    Armature dbRobot = null!;
    Node SyncSlot = null!, colTrigger = null!;
    RobotCleanerNav_CB? navigator;
    TazuHolderExpressRubbishFloor? expressFloor;
    bool isTapped;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        (dbRobot, SyncSlot, colTrigger) = (Find<Armature>(), FindBone(BIND_BONE_NAME), Find("trigger"));
        On(Events.REGISTER_ROBOT_CLEANER_NAVIGATOR, nav => navigator = nav);
        On(Events.REGISTER_EXPRESS_FLOOR, floor => expressFloor = floor);
        OnTap(() =>
        {
            Analytics.Express_RobotCleanerClickTimes();
            isTapped = true;
        });
        EachLateTick(UpdateHandle);
        Run(Work());
    }

    WalkingAgent Agent => navigator!.agent!;

    bool HasStopped => Agent.RemainingDistance == 0;

    /// <summary>Follows the agent, among whatever else lies on the floor.</summary>
    void UpdateHandle()
    {
        colTrigger.Position = SyncSlot.Position with { Z = colTrigger.Position.Z };
        if (navigator == null) return;
        var place = Agent.Node.Position with { Z = navigator.UnitView.TrsTazu.Position.Z };
        if (View.Position == place) return;
        View.Position = place;
        Send(Events.REORDER_RUBBISH_FLOOR);
    }

    IEnumerator Work()
    {
        dbRobot.Play(HD_ANIM_NAME);
        while (navigator == null || expressFloor == null) yield return null;
        while (true)
        {
            while (!isTapped && FindScrap() == null) yield return null;
            LoopSound(Motor, EAudioPlayType.Unique);
            yield return FindScrap() == null ? Wave() : CleanUp();
            EndLoopSound();
            dbRobot.Play(HD_ANIM_NAME);
            isTapped = false;
        }
    }

    IEnumerator CleanUp()
    {
        do
        {
            while (FindScrap() is { } scrap) yield return Eat(scrap);
            DriveTo(RobotCleanerNav_CB.StartPos);
            while (!HasStopped && FindScrap() == null) yield return null;
        }
        while (FindScrap() != null);
    }

    IEnumerator Eat(ITazuUnit scrap)
    {
        yield return Wait.Seconds(SecondsToNotice);
        var place = scrap.UnitView.TrsTazu.Position;
        DriveTo(place + MoveOffset);
        yield return Wait.Seconds(SecondsToStart);
        while (!HasStopped) yield return null;

        dbRobot.Play(HD_ANIM_NAME);
        var isStillThere = expressFloor!.ContainedUnits.ContainsKey(scrap.UnitIndex) && scrap.UnitView.TrsTazu.Position == place;
        if (!isStillThere) yield break;    // a child has picked it up
        Send(Events.START_MOVE_DRAGGER, scrap.UnitIndex);
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, scrap.UnitIndex);
        yield return Wait.Seconds(SecondsToEat);
    }

    IEnumerator Wave()
    {
        DriveTo(RobotCleanerNav_CB.StartPos + HelloOffset);
        while (!HasStopped) yield return null;
        if (dbRobot.Play(HELLO_ANIM_NAME, times: 1)) yield return Wait.Until(() => dbRobot.IsCompleted);
        DriveTo(RobotCleanerNav_CB.StartPos);
        while (!HasStopped) yield return null;
    }

    void DriveTo(Vector3 place)
    {
        dbRobot.Play(WALK_ANIM_NAME);
        Send(Events.CLEANER_TRY_MOVE_TO_TARGET, place);
    }

    /// <summary>The scrap that has lain on the floor longest.</summary>
    ITazuUnit? FindScrap()
    {
        foreach (var (index, _) in expressFloor!.ContainedUnits)
            if (RubbishIds.Contains(index.Uid) && TazuInteractManager.Instance.AllUnitDict.TryGetValue(index, out var scrap)) return scrap;
        return null;
    }
}
