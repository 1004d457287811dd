using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Tomorrow a room is as it was left, and it is put up without a sound.</summary>
public class RestartTests : EverySceneTest
{
    [Theory, MemberData(nameof(Scenes))]
    public void A_room_is_the_same_after_a_restart(string scene)
    {
        EnterToStay(scene);
        AssertSameAfterRestart(scene);
        PlayWithEverything(scene);
    }

    [Fact]
    public void The_toys_of_the_passes_are_at_home_as_they_were_left()
    {
        const string Home = "ApartmentDown";
        EnterToStay(Home);
        BringPresents();
        AssertSameAfterRestart(Home);
        PlayWithEverything(Home);
    }

    void PlayWithEverything(string scene)
    {
        // Each unit once, so that no behaviour's record depends on the luck of the random player
        foreach (var unit in Units) Touch(unit)?.LetGo();
        AssertSameAfterRestart(scene);

        var random = TestRun.NewRandom(IdOf(scene));
        foreach (var unit in Units.Where(unit => unit.IsLoose()))
        {
            var way = new Vector2(random.Next(-300, 300), random.Next(-200, 200));
            if (Touch(unit) is { } finger) finger.Move(finger.Place + way / 2).Move(finger.Place + way / 2).LetGo();
        }
        AssertSameAfterRestart(scene);
    }

    /// <summary>A finger on a unit; null when the unit is gone or none gets at it.</summary>
    Finger? Touch(ITazuUnit unit)
    {
        Do("wait 0.5");
        if (unit.ifDisposed) return null;
        ShownScene.LookAt(unit.Place().X);
        return Finder.Spot(unit) is { } spot ? new Finger(World).Press(spot) : null;
    }

    void AssertSameAfterRestart(string scene)
    {
        Do($"wait {SecondsToRest}");
        AssertFoundAsLeft(() =>
        {
            Reopen();
            var heard = SoundsOfArrival(() => EnterToStay(scene), seconds: 1);
            AssertNone(heard.Select(sound => $"sound {sound} plays although nothing was touched"));
            Do($"wait {SecondsToRest}");
        });
    }
}
