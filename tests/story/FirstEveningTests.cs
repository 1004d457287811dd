using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>An evening in the apartment, and the next one, when everything is as it was left.</summary>
public class FirstEveningTests : WholeGameTest
{
    const int Downstairs = 40, Upstairs = 41;

    [Fact]
    public void Everything_is_as_it_was_left()
    {
        Enter(Downstairs);
        Tap("lamp");

        Carry("rabbit", OnTheFloor(19));
        Tap("drawers_door2");
        Carry("glass", OnTop("kitchen_table"));
        Carry("apple", Part("rabbit", TazuRoleView.EBodyColliderType.LeftHand));
        Tap("fridge_door2");
        Carry("birthday_cake", Part("rabbit", TazuRoleView.EBodyColliderType.Mouse));
        Assert.Equal("nobody", Holder("birthday_cake"));
        Do("wait 5");

        Carry("plate", OnTop("kitchen_frog"));
        Do("wait 3");

        GoTo(Thing("armchair").UnitView.TrsTazu.Position.X);
        var friend = BringFriendTo(Middle("armchair"));

        string[] Find() => [.. new[] { "glass", "apple", "birthday_cake", "plate", friend, "rabbit" }.Select(Holder)];
        string[] left = ["kitchen_table", "rabbit", "fridge_inside", "kitchen_table", "armchair", "ground"];
        Assert.Equal(left, Find());
        var (isOpen, isLit) = (IsShown("drawers_door2", "on"), IsShown("lamp", "target"));
        Assert.Equal((true, false), (isOpen, isLit));

        Enter(Upstairs);
        Reopen();
        Enter(Downstairs);
        Assert.Equal(left, Find());
        Assert.Equal((isOpen, isLit), (IsShown("drawers_door2", "on"), IsShown("lamp", "target")));
    }

    void Enter(int scene)
    {
        Do($"scene {scene}");
        Do("wait 1");
    }

    // Things

    static ITazuUnit Thing(string name) => Manager.CurScene!.SceneUnitDict.Values.First(unit => unit.TazuUnitCfg.unitName == name);

    static string Holder(string name) => Thing(name).Holder()?.TazuUnitCfg.unitName ?? "nobody";

    static bool IsShown(string name, string look) => Thing(name).UnitView.TrsTazu.Find(look)!.Active;

    // Places

    static Vector2 OnTheFloor(float x) => new(x, -4.2f);

    static Vector2 OnTop(string name) => Thing(name).UnitView.TrsTazu.Find("droparea")!.Get<TouchShape>()!.Bounds.Center;

    static Vector2 Middle(string name) => Thing(name).UnitView.TrsTazu.Find("area")!.Get<TouchShape>()!.Bounds.Center;

    static Vector2 Part(string character, TazuRoleView.EBodyColliderType part) =>
        Thing(character).GetTargetBehaviourDecorator<TazuHolderRoleNew>()!.RoleUnitView!.MainBody!.ColliderTypeDict
            .First(shape => shape.Value == part).Key.Bounds.Center;

    // What a child does

    void Tap(string name)
    {
        var thing = Thing(name);
        GoTo(thing.UnitView.TrsTazu.Position.X);
        new Finger(World).Touch(thing).LetGo();
        Do("wait 1");
    }

    void Carry(string name, Vector2 place)
    {
        var thing = Thing(name);
        GoTo(thing.UnitView.TrsTazu.Position.X);
        new Finger(World).TakeHold(thing).Carry(place).LetGo();
        Do("wait 1");
    }

    /// <summary>Brings the first friend who waits there.</summary>
    string BringFriendTo(Vector2 place)
    {
        GoTo(place.X);
        Do("tap btn_switch");
        Do("wait 1.5");
        var friend = Finder.WaitingFriends.First(role => OnScreen(role.UnitView.TrsTazu.Position) is { X: > 200 and < 1700 });
        var finger = new Finger(World).Press(OnScreen(friend.UnitView.TrsTazu.Position) + new Vector2(0, 100));
        while (finger.Place.Y < 700) finger.Move(finger.Place + new Vector2(0, 30));
        finger.Move(OnScreen(new(place, 0)) + new Vector2(0, 60)).LetGo();
        Do("tap btn_switch");
        Do("wait 1.5");
        return friend.TazuUnitCfg.unitName;
    }

    static Vector2 OnScreen(Vector3 place) => Manager.TazuCam.WorldToScreen(place);

    /// <summary>Pushes the room along where there is nothing but wall, until a place is in sight.</summary>
    void GoTo(float x)
    {
        const int Step = 600;
        while (OnScreen(new(x, 0, 0)).X - World.Screen.Width / 2f is var way && MathF.Abs(way) > Step)
        {
            var before = Manager.TazuCam.Node.Position.X;
            var wall = Enumerable.Range(0, 400).Select(i => new Vector2(700 + i % 20 * 25, 400 + i / 20 * 30))
                .First(point => Manager.UnitsUnder(point).Count == 0);
            var finger = new Finger(World).Press(wall);
            for (var i = 0; i < 20; i++) finger.Move(finger.Place - new Vector2(MathF.Sign(way) * Step / 20f, 0));
            finger.LetGo();
            Do("wait 1");
            if (MathF.Abs(Manager.TazuCam.Node.Position.X - before) < 0.1f) return;    // the room ends here
        }
    }
}
