using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A story in which things are poured, cooked and eaten.</summary>
public abstract class MealTest : StoryTest
{
    protected static IEnumerable<int> Sounds => GameCore.Modules.AudioModule.Sounding;

    /// <summary>Of several things with one name, the one that a certain holder has.</summary>
    protected static ITazuUnit Thing(string name, string on) => Assert.Single(All(name), unit => unit.Holder()?.TazuUnitCfg.unitName == on);

    protected static IEnumerable<ITazuUnit> All(string name) =>
        Manager.CurScene!.SceneUnitDict.Values.Where(unit => unit.TazuUnitCfg.unitName == name);

    protected static T The<T>(string name) where T : class => Thing(name).GetTargetBehaviourDecorator<T>()!;

    protected static Node NodeOf(string name, string path) => Thing(name).UnitView.TrsTazu.Find(path)!;

    protected static Vector2 CentreOf(string name, string path) => NodeOf(name, path).Get<TouchShape>()!.Bounds.Center;

    /// <summary>Where a thing's foot has to be for a holder to take it.</summary>
    protected static Vector2 SeatOf(string name) => The<TazuHolderDecorator>(name).TriggerInfo.TriggerCollider!.Bounds.Center;

    protected static TazuRoleView.AbsRoleBody BodyOf(string character) => The<TazuHolderRoleNew>(character).RoleUnitView!.MainBody;

    /// <summary>The middle of the shape by which a thing is taken.</summary>
    protected static Vector2 Over(ITazuUnit thing) =>
        thing.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider!.Bounds.Center;

    protected static Vector2 Over(string name) => Over(Thing(name));

    protected static Vector2 MouthOf(string character) => Part(character, TazuRoleView.EBodyColliderType.Mouse);

    /// <summary>The drink in a vessel; null when that is empty.</summary>
    protected static ELiquidType? DrinkIn(ITazuUnit vessel) =>
        vessel.GetTargetBehaviourDecorator<AbsLiquidContainer>() is { liquidState: ELiquidState.Full } full ? full.curLiquidType : null;

    /// <summary>Carries a thing to a place, and keeps it there until its probe has looked.</summary>
    /// <param name="tip">The node that is to be over the place; without one, the thing's foot.</param>
    protected Finger Hold(ITazuUnit thing, Vector2 place, string? tip = null)
    {
        GoTo(thing.Place().X);
        var finger = new Finger(World).TakeHold(thing).Carry(thing.Place() + Vector2.UnitY);
        Do("wait 0.5");    // a bottle tilts first
        var foot = thing.GetDragEndValidatePos();
        finger.Carry(tip == null ? place : place + (foot - thing.UnitView.TrsTazu.Find(tip)!.Position).AsVector2());
        Do("wait 0.3");
        return finger;
    }

    protected void Drop(ITazuUnit thing, Vector2 place)
    {
        Hold(thing, place).LetGo();
        Do("wait 1");
    }

    /// <summary>Holds a tool's tip over a place, and puts the tool back.</summary>
    protected void Use(ITazuUnit tool, string tip, Vector2 place)
    {
        var home = tool.GetDragEndValidatePos().AsVector2();
        Hold(tool, place, tip).Carry(home + new Vector2(0, 0.1f)).LetGo();
        Do("wait 1");
    }

    /// <summary>Lets go of a food at a mouth, and waits until the meal is over.</summary>
    protected void Feed(ITazuUnit food, string to)
    {
        Drop(food, MouthOf(to));
        Do("wait 2");
    }

    /// <summary>Pulls a vessel off its stack, and carries it slowly and straight to an outlet.</summary>
    protected void Fetch(string stack, string outlet)
    {
        var under = CentreOf(stack, outlet);
        GoTo(under.X);
        var finger = new Finger(World).Press(OnScreen(new(CentreOf(stack, "cone"), 0)));
        var from = finger.Place;
        for (var step = 1; step <= 120; step++) finger.Move(Vector2.Lerp(from, OnScreen(new(under, 0)), step / 120f));
        Do("wait 0.5");
        finger.LetGo();
        Do("wait 1");
    }
}
