using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The little robot with the tray. Whatever is put on it is carried to the end of its path, lifted off and let go there. Then it walks
/// back, and waits for more.
/// </summary>
[Needs("droparea", "min", "max", Robot, Handle)]
[Needs<PolygonShape>("droparea"), Needs<Armature>(Robot), Needs<TouchShape>(Handle)]
public sealed class TazuHolderRobotWaiter(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    /// <summary>Seconds for the way there, and as many for the way back.</summary>
    public const float MOVE_PATH_DURATION = 10;

    /// <summary>How high a parcel is lifted off the tray, and in how many seconds.</summary>
    public const float MOVE_OFFSET = 1.5f, MOVE_DURATION = 0.5f;

    const string Robot = "robot_waiter", Handle = "clicktrigger";
    const string Idle = "hd", Walk = "zou", Wave = "dj";

    [Sound] const int Motor = 3006;

    /// <summary>From where it waits to where it delivers.</summary>
    public static readonly IReadOnlyList<Vector3> RobotPaths =
    [
        new(11.615f, -7.579f, 0), new(11.49f, -8.21f, 0), new(11.88f, -8.35f, 0),
        new(19.52f, -8.35f, 0), new(20.1f, -7.8f, 0), new(19.83f, -6.17f, 0),
    ];

    public static readonly IReadOnlyList<Vector3> ReversePaths = [.. RobotPaths.Reverse()];

    Armature dbRobot = null!;
    TouchShape colTrigger = null!;
    bool isWaiting, isAskedToWave, isUnloading;

    protected override void InitAreaDropperHolderNode()
    {
        base.InitAreaDropperHolderNode();
        (dbRobot, colTrigger) = (Find(Robot).Get<Armature>()!, Find(Handle).Get<TouchShape>()!);
    }

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnTap(OnClickHandle);
        Run(Work());
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        hit.value.Shape == colTrigger;

    /// <summary>The tray doesn't take back what is just being lifted off it.</summary>
    public override bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId)
    {
        validHoldId = HoldId.None;
        return !isUnloading && base.CanPlacerPutOnThisHolder(placer, out validHoldId);
    }

    void OnClickHandle(TazuGesture gesture)
    {
        Analytics.Express_RobotWaiterClickTimes();
        isAskedToWave = isWaiting;
    }

    IEnumerator Work()
    {
        while (true)
        {
            dbRobot.Play(Idle, times: 0);
            isWaiting = true;
            while (ContainedUnits.Count == 0 && !isAskedToWave) yield return null;
            isWaiting = false;

            LoopSound(Motor, EAudioPlayType.Unique);
            if (isAskedToWave) yield return Greet();
            else yield return Deliver();
            EndLoopSound();
        }
    }

    IEnumerator Greet()
    {
        dbRobot.Play(Wave, times: 1);
        while (!dbRobot.IsCompleted) yield return null;
        isAskedToWave = false;
    }

    IEnumerator Deliver()
    {
        yield return WalkAlong(RobotPaths);
        dbRobot.Play(Idle, times: 0);
        if (HeldUnits.FirstOrDefault() is { } parcel) yield return Unload(parcel);
        yield return WalkAlong(ReversePaths);
    }

    Tween WalkAlong(IReadOnlyList<Vector3> path)
    {
        dbRobot.Play(Walk, times: 0);
        Vector3[] way = [.. path.Select(point => point with { Z = View.Position.Z })];
        return View.MoveAlong(way, MOVE_PATH_DURATION, PathKind.Straight).SetEase(Ease.Linear);
    }

    /// <summary>Lifts a parcel and lets it go, as a finger would. If a finger takes it on the way up, the lift is over at once.</summary>
    IEnumerator Unload(ITazuUnit parcel)
    {
        isUnloading = true;
        Send(Events.START_MOVE_DRAGGER, parcel.UnitIndex);
        var view = parcel.UnitView.TrsTazu;
        var lift = view.Move(view.Position + new Vector3(0, MOVE_OFFSET, 0), MOVE_DURATION).SetEase(Ease.OutQuart);
        yield return TazuInteractManager.Instance.AddTweenAtUnit(parcel.UnitIndex, lift)
            .OnComplete(() => Send(Events.DRAGGER_MOVE_END, new(parcel.UnitIndex, parcel.GetDragEndValidatePos())));
        isUnloading = false;
    }
}

/// <summary>What is on the tray. The robot sets out anew at each visit.</summary>
public class RobotWaiterHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
