using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A story in the real game, told in what a child does to things that it knows by their names.</summary>
[Trait("Category", "Stories")]
public abstract class StoryTest : WholeGameTest
{
    protected void Enter(int scene)
    {
        Do($"scene {scene}");
        Do("wait 1");
    }

    // Things

    protected static ITazuUnit Thing(string name) =>
        Manager.CurScene!.SceneUnitDict.Values.First(unit => unit.TazuUnitCfg.unitName == name);

    protected static string Holder(string name) => Thing(name).Holder()?.TazuUnitCfg.unitName ?? "nobody";

    protected static bool IsShown(string name, string look) => Thing(name).UnitView.TrsTazu.Find(look)!.Active;

    // Places

    protected static Vector2 OnTheFloor(float x) => new(x, -4.2f);

    protected static Vector2 OnTop(string name) =>
        Thing(name).UnitView.TrsTazu.Find("droparea")!.Get<TouchShape>()!.Bounds.Center;

    protected static Vector2 Middle(string name) => Thing(name).UnitView.TrsTazu.Find("area")!.Get<TouchShape>()!.Bounds.Center;

    protected static Vector2 Part(string character, TazuRoleView.EBodyColliderType part) =>
        Thing(character).GetTargetBehaviourDecorator<TazuHolderRoleNew>()!.RoleUnitView!.MainBody!.ColliderTypeDict
            .First(shape => shape.Value == part).Key.Bounds.Center;

    /// <summary>Where nothing can be pulled off a character.</summary>
    protected static Vector2 Belly(string name) => Thing(name).UnitView.TrsTazu.PointToWorld(new(0, 0.4f));

    // What a child does

    protected void Tap(string name)
    {
        var thing = Thing(name);
        GoTo(thing.UnitView.TrsTazu.Position.X);
        new Finger(World).Touch(thing).LetGo();
        Do("wait 1");
    }

    protected void Carry(string name, Vector2 place) => Carry(Thing(name), place);

    protected void Carry(ITazuUnit thing, Vector2 place)
    {
        GoTo(thing.UnitView.TrsTazu.Position.X);
        new Finger(World).TakeHold(thing).Carry(place).LetGo();
        Do("wait 1");
    }

    /// <summary>Brings a friend from the strip: the named one, or the first who waits there.</summary>
    /// <param name="tab">The strip's tab: animal, people, or nieren for those whom the child has made.</param>
    protected string BringFriendTo(Vector2 place, string? name = null, string tab = "animal")
    {
        GoTo(place.X);
        Do("tap btn_switch");
        Do("wait 1.5");
        Do($"tap b/{tab}");
        var friend = FindOnStrip(name);
        var finger = new Finger(World).Press(OnScreen(friend.UnitView.TrsTazu.Position) + new Vector2(0, 100));
        while (finger.Place.Y < 700) finger.Move(finger.Place + new Vector2(0, 30));
        finger.Move(OnScreen(new(place, 0)) + new Vector2(0, 60)).LetGo();
        Do("tap btn_switch");
        Do("wait 1.5");
        return friend.TazuUnitCfg.unitName;
    }

    /// <summary>Pushes the open strip along until the named friend, or any, is in reach.</summary>
    ITazuUnit FindOnStrip(string? name)
    {
        var wanted = Finder.WaitingFriends.Where(role => role.UnitView.TrsTazu.ActiveInTree)
            .Where(role => name == null || role.TazuUnitCfg.unitName == name).ToList();
        for (var pushes = 0; pushes < 12 && !wanted.Exists(IsInReach); pushes++)
        {
            var isLeft = OnScreen(wanted[0].UnitView.TrsTazu.Position).X < World.Screen.Width / 2f;
            Do(isLeft ? "drag 900 1040 1400 1040 1" : "drag 1400 1040 900 1040 1");
            Do("wait 1.5");
        }
        return wanted.First(IsInReach);

        static bool IsInReach(ITazuUnit role) => OnScreen(role.UnitView.TrsTazu.Position).X is > 480 and < 1700;
    }

    protected static Vector2 OnScreen(Vector3 place) => Manager.TazuCam.WorldToScreen(place);

    /// <summary>Pushes the room along where there is nothing but wall, until a place is in sight.</summary>
    protected void GoTo(float x)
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
