using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A child holds a friend as he would sit, or a little lower, and lets go. Then it pulls the seat.</summary>
public class SeatTests : EverySceneTest
{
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
    public void Nobody_is_taken_by_the_legs_behind_the_front_of_his_seat(string scene)
    {
        var friend = EnterWithFriend(scene);
        var pulledOut = new List<string>();
        foreach (var seat in Seats)
        {
            var sitter = Units.Find(unit => unit.Has<TazuHolderRoleNew>() && unit.Holder() == seat) ?? friend;
            if (sitter == friend && !Sits(friend, seat)) continue;
            var hidden = SpotsOn(sitter).Where(spot => IsPaintedOver(sitter, seat, spot)).ToList();
            var taken = hidden.Count(spot => Manager.UnitsAt(spot).FirstOrDefault() == sitter);
            if (taken > hidden.Count / 10) pulledOut.Add($"{UnitState.NameOf(seat)}, at {taken} of {hidden.Count} spots");
            if (sitter == friend) LetGo(friend, friend.Place() - BelowTheRoom);
        }
        AssertNone(pulledOut);
    }

    ITazuUnit EnterWithFriend(string scene)
    {
        EnterToStay(scene);
        SetDoors(areOpen: true);
        var friend = TazuHolderRoleNew.AllRoles.Select(role => role.Outermost).First(friend => friend.UnitInScene == null);
        Manager.AddRoleBaseDataToScene(friend, Manager.CurScene!);
        return friend;
    }

    static bool Sits(ITazuUnit friend, TazuHolderReplacedOnce seat)
    {
        LetGo(friend, seat.TriggerInfo.TriggerCollider!.Bounds.Center);
        return friend.Holder() == seat;
    }

    static IEnumerable<Vector2> SpotsOn(ITazuUnit friend)
    {
        const int Steps = 20;
        var body = TazuHolderDecorator.BoundsOf(friend.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!);
        return Enumerable.Range(0, Steps * Steps).Select(i => body.Min + body.Size * new Vector2(i % Steps, i / Steps) / Steps);
    }

    /// <summary>By the seat, or by another part of it that is a unit of its own.</summary>
    static bool IsPaintedOver(ITazuUnit friend, TazuHolderReplacedOnce seat, Vector2 spot) =>
        Units.Where(unit => unit.Place() == seat.Place()).SelectMany(part => part.AllRenderers).OfType<Sprite>()
            .Any(part => part.IsLive && part.Order > friend.RenderOrder.OrderMax && part.IsPaintedAt(spot));
}
