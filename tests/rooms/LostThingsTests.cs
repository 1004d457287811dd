using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests.Interact;

/// <summary>
/// Children put everything everywhere: into the tub, behind the bed, on a closed chest. Wherever it comes to rest,
/// they must find it again.
/// </summary>
/// <remarks>QUORRIN_DROPS is how often they let something go; 400 unless it is set.</remarks>
public class LostThingsTests : WholeGameTest
{
    /// <summary>So much of a thing must be free for a finger.</summary>
    const float Enough = 0.15f;

    const float Left = -28, Right = 28.2f, Top = 4, Bottom = -5, StepAcross = 1.1f, StepDown = 0.75f;

    /// <summary>No child puts a thing back exactly.</summary>
    static readonly Vector2 ALittleBeside = new(0.03f, 0.03f);

    static readonly int Drops = int.Parse(Environment.GetEnvironmentVariable("QUORRIN_DROPS") ?? "400");

    [Theory]
    [InlineData(40, ESwitchState.Off)]
    [InlineData(40, ESwitchState.On)]
    [InlineData(41, ESwitchState.Off)]
    [InlineData(41, ESwitchState.On)]
    public void Whatever_is_let_go_anywhere_can_be_taken_again(int scene, ESwitchState doors)
    {
        Open(scene, doors);
        var drops = (from thing in Movable where thing.GetTargetBehaviourDecorator<TazuRollbackDecoratorBase>() != null from place in Places select (thing, place)).ToArray();
        var lost = new List<string>();
        foreach (var (thing, place) in TestRun.NewRandom(scene).GetItems(drops, Drops))
        {
            LetGo(thing, place);
            if (!IsBeingEaten(thing) && FreePart(thing) is var free && free < Enough)
                lost.Add(FormattableString.Invariant($"{Name(thing)}, let go at {place.X * 100:0} {-place.Y * 100:0}, lies on {HolderOf(thing)} at {thing.UnitView.TrsTazu.Position.X * 100:0} {-thing.UnitView.TrsTazu.Position.Y * 100:0}, {free:0%} free"));
            Events.TRY_ROLLBACK_TARGET_UNIT.Send(thing.UnitIndex);
            TazuHolderDecorator.ForceCompleteRBTasks();
        }
        Assert.True(lost.Count == 0, string.Join('\n', lost));
    }

    [Theory]
    [InlineData(40, ESwitchState.Off)]
    [InlineData(40, ESwitchState.On)]
    [InlineData(41, ESwitchState.Off)]
    [InlineData(41, ESwitchState.On)]
    public void What_is_put_back_where_it_was_lies_there_again(int scene, ESwitchState doors)
    {
        Open(scene, doors);
        var moved = new List<string>();
        foreach (var thing in Movable)
        {
            var (place, holder) = (thing.UnitView.TrsTazu.Position, HolderOf(thing));
            LetGo(thing, place.AsVector2() + ALittleBeside);
            if (Vector3.Distance(place, thing.UnitView.TrsTazu.Position) is var way && (way > ALittleBeside.Length() + 0.02f || holder != HolderOf(thing)))
                moved.Add(FormattableString.Invariant($"{Name(thing)} moves {way * 100:0} pixels, from {holder} to {HolderOf(thing)}"));
        }
        Assert.True(moved.Count == 0, string.Join('\n', moved));
    }

    void Open(int scene, ESwitchState doors)
    {
        Do($"scene {scene}");
        foreach (var door in Manager.CurScene!.SceneUnitDict.Values.ToList())
            door.GetTargetBehaviourDecorator<DoorStateTrigger_CB>()?.SwitchState = doors;
    }

    static List<ITazuUnit> Movable => [.. Manager.CurScene!.SceneUnitDict.Values.Where(unit =>
        unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>()?.DragCollider is { IsLive: true } && unit.GetTargetBehaviourDecorator<TazuHolderRoleNew>() == null)];

    static IEnumerable<Vector2> Places
    {
        get
        {
            for (var x = Left; x <= Right; x += StepAcross)
                for (var y = Top; y >= Bottom; y -= StepDown) yield return new(x, y);
        }
    }

    static void LetGo(ITazuUnit thing, Vector2 place)
    {
        Events.START_MOVE_DRAGGER.Send(thing.UnitIndex);
        thing.UnitView.TrsTazu.Position = new(place, thing.UnitView.TrsTazu.Position.Z);
        Events.DRAGGER_MOVE_END.Send(new(thing.UnitIndex, thing.GetDragEndValidatePos()));
        Manager.ClearUnitTween(thing.UnitIndex, ifFinish: true);
    }

    /// <summary>How much of what a finger can take hold of isn't covered by a button or anything else that stays where it is.</summary>
    static float FreePart(ITazuUnit thing)
    {
        if (thing.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider is not { IsLive: true } shape) return 0;
        const int Steps = 9;
        var (all, free) = (0, 0);
        var eye = Manager.TazuCam;
        var (left, right) = (Manager.CameraAdaptRealRange.X + TazuInteractManager.DRAG_OUTOFBORDER_RANGE, Manager.CameraAdaptRealRange.Y - TazuInteractManager.DRAG_OUTOFBORDER_RANGE);
        eye.Node.LocalPosition = eye.Node.LocalPosition with { X = Math.Clamp(shape.Bounds.Center.X, left, right) };
        for (var i = 0; i < Steps * Steps; i++)
        {
            var point = shape.Bounds.Min + shape.Bounds.Size * (new Vector2(i % Steps, i / Steps) + new Vector2(0.5f)) / Steps;
            if (!shape.Contains(point)) continue;
            all++;
            var onScreen = eye.WorldToScreen(new(point, 0));
            var isUnderButton = World.Current.Pointers.Under(onScreen).Any();
            if (!isUnderButton && Manager.UnitsUnder(onScreen).TakeWhile(hit => IsMovable(hit.key)).Any(hit => hit.key == thing.UnitIndex)) free++;
        }
        return (float)free / Math.Max(1, all);
    }

    static bool IsBeingEaten(ITazuUnit thing) =>
        TazuHolderRoleNew.AllRoles.Any(role => role.RoleUnitView!.MainBody.Head is TazuRoleView.RoleHead { IsEating: true } head && head.EatenFood == thing.UnitIndex);

    static bool IsMovable(TazuIndex unit) => Manager.AllUnitDict[unit].GetTargetBehaviourDecorator<TazuDraggerDecorator>() != null;

    static string Name(ITazuUnit unit) => unit.TazuUnitCfg.unitName;

    static string HolderOf(ITazuUnit thing) => thing.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.PlacerHolder is { } holder ? Name(holder) : "nothing";
}
