using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using QuorrinWorld.Tests.Interact;

namespace QuorrinWorld.Tests.Story;

/// <summary>An evening in the apartment, and the next one, when everything is as it was left.</summary>
public sealed class FirstEveningTests : IDisposable
{
    const int Downstairs = 40, Upstairs = 41;

    readonly string folder = Directory.CreateTempSubdirectory("quorrin-").FullName;
    Rehearsal game;

    public FirstEveningTests()
    {
        Log.RethrowFaults = true;
        game = new Rehearsal(folder);
    }

    static TazuInteractManager Room => TazuInteractManager.Instance;

    [Fact]
    public void Everything_is_as_it_was_left()
    {
        Enter(Downstairs);
        Tap("lamp");

        Carry("rabbit", OnTheFloor(15.5f));
        Tap("drawers_door2");
        Carry("glass", OnTop("kitchen_table"));
        Carry("apple", Part("rabbit", TazuRoleView.EBodyColliderType.LeftHand));
        Carry("birthday_cake", Part("rabbit", TazuRoleView.EBodyColliderType.Mouse));
        Assert.Equal("nobody", Holder("birthday_cake"));
        game.Do("wait 5");

        Carry("plate", OnTop("toadstool_bin"));
        game.Do("wait 3");

        GoTo(Thing("armchair").UnitView.TrsTazu.Position.X);
        var friend = BringFriendTo(Middle("armchair"));

        string[] Find() => [.. new[] { "glass", "apple", "birthday_cake", "plate", friend, "rabbit" }.Select(Holder)];
        string[] left = ["kitchen_table", "rabbit", "kitchen_table", "kitchen_table", "armchair", "ground"];
        Assert.Equal(left, Find());
        var (isOpen, isLit) = (IsShown("drawers_door2", "on"), IsShown("lamp", "target"));
        Assert.Equal((true, false), (isOpen, isLit));

        Enter(Upstairs);
        game.World.Close();
        game.Dispose();
        game = new Rehearsal(folder);
        Enter(Downstairs);
        Assert.Equal(left, Find());
        Assert.Equal((isOpen, isLit), (IsShown("drawers_door2", "on"), IsShown("lamp", "target")));
    }

    void Enter(int scene)
    {
        game.Do($"scene {scene}");
        game.Do("wait 1");
    }

    // Things

    static ITazuUnit Thing(string name) => Room.CurScene!.SceneUnitDict.Values.First(unit => unit.TazuUnitCfg.unitName == name);

    static string Holder(string name) => Thing(name).GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!.PlacerHolder?.TazuUnitCfg.unitName ?? "nobody";

    static bool IsShown(string name, string look) => Thing(name).UnitView.TrsTazu.Find(look)!.Active;

    // Places

    static Vector2 OnTheFloor(float x) => new(x, -4.2f);

    static Vector2 OnTop(string name) => Thing(name).UnitView.TrsTazu.Find("droparea")!.Get<TouchShape>()!.Bounds.Center;

    static Vector2 Middle(string name) => Thing(name).UnitView.TrsTazu.Find("area")!.Get<TouchShape>()!.Bounds.Center;

    static Vector2 Part(string character, TazuRoleView.EBodyColliderType part) =>
        Thing(character).GetTargetBehaviourDecorator<TazuHolderRoleNew>()!.RoleUnitView!.MainBody!.ColliderTypeDict.First(shape => shape.Value == part).Key.Bounds.Center;

    // What a child does

    void Tap(string name)
    {
        var thing = Thing(name);
        GoTo(thing.UnitView.TrsTazu.Position.X);
        new Finger(game.World).Touch(thing).LetGo();
        game.Do("wait 1");
    }

    void Carry(string name, Vector2 place)
    {
        var thing = Thing(name);
        GoTo(thing.UnitView.TrsTazu.Position.X);
        new Finger(game.World).TakeHold(thing).Carry(place).LetGo();
        game.Do("wait 1");
    }

    /// <summary>Brings the first friend who waits there.</summary>
    string BringFriendTo(Vector2 place)
    {
        GoTo(place.X);
        game.Do("tap btn_switch");
        game.Do("wait 1.5");
        var friend = TazuHolderRoleNew.AllRoles.First(role => role.UnitInScene == null && OnScreen(role.UnitView.TrsTazu.Position) is { X: > 200 and < 1700 });
        var finger = new Finger(game.World).Press(OnScreen(friend.UnitView.TrsTazu.Position) + new Vector2(0, 100));
        while (finger.Place.Y < 700) finger.Move(finger.Place + new Vector2(0, 30));
        finger.Move(OnScreen(new(place, 0)) + new Vector2(0, 60)).LetGo();
        game.Do("tap btn_switch");
        game.Do("wait 1.5");
        return friend.TazuUnitCfg.unitName;
    }

    static Vector2 OnScreen(Vector3 place) => Room.TazuCam.WorldToScreen(place);

    /// <summary>Pushes the room along where there is nothing but wall, until a place is in sight.</summary>
    void GoTo(float x)
    {
        const int Step = 600;
        while (OnScreen(new(x, 0, 0)).X - game.World.Screen.Width / 2f is var way && MathF.Abs(way) > Step)
        {
            var before = Room.TazuCam.Node.Position.X;
            var wall = Enumerable.Range(0, 400).Select(i => new Vector2(700 + i % 20 * 25, 400 + i / 20 * 30)).First(point => Room.UnitsUnder(point).Count == 0);
            var finger = new Finger(game.World).Press(wall);
            for (var i = 0; i < 20; i++) finger.Move(finger.Place - new Vector2(MathF.Sign(way) * Step / 20f, 0));
            finger.LetGo();
            game.Do("wait 1");
            if (MathF.Abs(Room.TazuCam.Node.Position.X - before) < 0.1f) return;    // the room ends here
        }
    }

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
