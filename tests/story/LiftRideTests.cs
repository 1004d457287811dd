using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>The apartment's own lift, up with a passenger and down by its button.</summary>
[Trait("Category", "Stories")]
public class LiftRideTests : WholeGameTest
{
    const int Downstairs = 40, Upstairs = 41;

    static ITazuUnit With<T>() where T : class => Manager.CurScene!.SceneUnitDict.Values.First(unit => unit.Has<T>());

    static ITazuUnit Cabin => With<TazuHolderPeopleChangeScene2>();

    [Fact]
    public void A_friend_rides_up_and_comes_down_again_when_the_button_is_tapped()
    {
        Do($"scene {Upstairs}");
        ShownScene.LookAt(Cabin.Place().X - 20);    // the last visit has ended in the bedroom
        Do($"scene {Downstairs}");
        var door = With<DianTi_Door_CB>();
        if (door.GetTargetBehaviourDecorator<DianTi_Door_CB>()!.SwitchState == ESwitchState.Off) Tap(door);
        var friend = Manager.CurScene!.SceneUnitDict.Values.Where(unit => unit.Has<TazuHolderRoleNew>())
            .MinBy(unit => Math.Abs(unit.Place().X - Cabin.Place().X))!;
        ShownScene.LookAt((friend.Place().X + Cabin.Place().X) / 2);
        new Finger(World).TakeHold(friend).Carry(Cabin.AllColliders[0].Bounds.Center).LetGo();
        ExpectInCabinOf(Upstairs);

        Tap(With<DianTi_Click_CB>());
        ExpectInCabinOf(Downstairs);

        void ExpectInCabinOf(int floor)
        {
            Do("wait 10");
            Assert.Equal(floor, Manager.CurScene?.TazuSceneCfg.id);
            Assert.Equal(Cabin.UnitIndex, friend.Holder()?.UnitIndex);
            Assert.True(friend.UnitView.TrsTazu.ActiveInTree);
            Assert.True(Manager.TazuCam.View.Contains(friend.Place()));
        }
    }

    void Tap(ITazuUnit unit)
    {
        ShownScene.LookAt(unit.Place().X);
        new Finger(World).Touch(unit).LetGo();
        Do("wait 0.5");
    }
}
