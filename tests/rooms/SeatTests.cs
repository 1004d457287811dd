using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A child holds a friend as he would sit, or a little lower, and lets go. Later it takes him out again.</summary>
public class SeatTests : EverySceneTest
{
    /// <summary>Pixels across.</summary>
    const float LeastTarget = 28;

    static readonly Vector2 ALittleLower = new(0, 0.15f), BelowTheRoom = new(0, 8);

    static IEnumerable<TazuHolderReplacedOnce> Seats => TazuHolderDecorator.AllHolders.OfType<TazuHolderReplacedOnce>()
        .Where(seat => seat is not TazuHolderBed && seat.UnitInScene == Manager.CurScene).ToList();

    [Theory, MemberData(nameof(Scenes))]
    public void Who_is_held_as_he_would_sit_sits(string scene)
    {
        var friend = EnterWithFriend(scene);
        var refused = new List<string>();
        foreach (var seat in Seats.Where(seat => seat.ContainedUnits.Count == 0))
        {
            if (!Sits(friend, seat)) continue;    // a pot, a nest, a stand for the cow
            var place = friend.Place();
            LetGo(friend, place - BelowTheRoom);
            LetGo(friend, place - ALittleLower);
            if (friend.Holder() is not TazuHolderReplacedOnce) refused.Add($"{UnitState.NameOf(seat)} at {Pixels(place)}");
            LetGo(friend, place - BelowTheRoom);
        }
        AssertNone(refused);
    }

    [Theory, MemberData(nameof(Scenes))]
    public void A_small_child_can_be_taken_out_of_everything_again(string scene)
    {
        var child = EnterWithFriend(scene, "pip");
        var stuck = new List<string>();
        var places = TazuHolderDecorator.AllHolders.Where(holder => holder.UnitInScene == Manager.CurScene
            && holder is not (TazuHolderDropperCatcherBase or TazuHolderRoleNew) && holder.ContainedUnits.Count == 0);
        foreach (var holder in places.ToList())
        {
            if (holder.TriggerInfo.TriggerCollider is not { IsLive: true } shape) continue;
            LetGo(child, shape.Bounds.Center);
            if (child.Holder() != holder) continue;
            Do("wait 1");
            ShownScene.LookAt(child.Place().X);
            if (Finder.Spot(child, LeastTarget) == null) TapCurtainBefore(child);
            if (Finder.Spot(child, LeastTarget) == null) stuck.Add($"{UnitState.NameOf(holder)} at {Pixels(child.Place())}");
            LetGo(child, child.Place() - BelowTheRoom);
        }
        AssertNone(stuck);
    }

    void TapCurtainBefore(ITazuUnit child)
    {
        var body = TazuHolderDecorator.BoundsOf(child.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!);
        new Finger(World).Press(ShownScene.OnScreen(body.Center)).LetGo();
        Do("wait 2");
    }

    ITazuUnit EnterWithFriend(string scene, string? name = null)
    {
        EnterToStay(scene);
        SetDoors(areOpen: true);
        var friend = TazuHolderRoleNew.AllRoles.Select(role => role.Outermost)
            .First(friend => friend.UnitInScene == null && friend.TazuUnitCfg.unitName == (name ?? friend.TazuUnitCfg.unitName));
        Manager.AddRoleBaseDataToScene(friend, Manager.CurScene!);
        return friend;
    }

    static bool Sits(ITazuUnit friend, TazuHolderReplacedOnce seat)
    {
        LetGo(friend, seat.TriggerInfo.TriggerCollider!.Bounds.Center);
        return friend.Holder() == seat;
    }
}
