using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A child holds a friend as he would sit, or a little lower, and lets go.</summary>
public class SeatTests : EverySceneTest
{
    static readonly Vector2 ALittleLower = new(0, 0.15f), BelowTheRoom = new(0, 8);

    [Theory, MemberData(nameof(Scenes))]
    public void Who_is_held_as_he_would_sit_sits(string scene)
    {
        EnterToStay(scene);
        SetDoors(areOpen: true);
        var friend = TazuHolderRoleNew.AllRoles.Select(role => role.Outermost).First(friend => friend.UnitInScene == null);
        Manager.AddRoleBaseDataToScene(friend, Manager.CurScene!);
        var seats = TazuHolderDecorator.AllHolders.OfType<TazuHolderReplacedOnce>()
            .Where(seat => seat is not TazuHolderBed && seat.UnitInScene == Manager.CurScene && seat.ContainedUnits.Count == 0);

        var refused = new List<string>();
        foreach (var seat in seats.ToList())
        {
            LetGo(friend, seat.TriggerInfo.TriggerCollider!.Bounds.Center);
            if (friend.Holder() != seat) continue;    // a pot, a nest, a stand for the cow
            var place = friend.Place();
            LetGo(friend, place - BelowTheRoom);
            LetGo(friend, place - ALittleLower);
            if (friend.Holder() is not TazuHolderReplacedOnce) refused.Add($"{UnitState.NameOf(seat)} at {Pixels(place)}");
            LetGo(friend, place - BelowTheRoom);
        }
        AssertNone(refused);
    }
}
