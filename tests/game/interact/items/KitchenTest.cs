using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A test in a room with one long counter, on which the things of its rows stand two units apart, from x = -6 on.</summary>
public abstract class KitchenTest : PlayTest
{
    protected const string Touch = """<polygon class="collider" points="-40,-80 40,-80 40,10 -40,10"/>""";
    protected const string Picture = """<rect x="-40" y="-60" width="80" height="60"/>""";

    /// <summary>Builds the room and enters it. Draw what the rows need first.</summary>
    protected void Furnish(string rows, params string[] onCounter)
    {
        Draw("room");
        Draw("common/floor_shadow", Picture);
        Draw("puff", Picture);
        Draw("floor", Part("area", """<polygon class="collider" points="-2000,-50 2000,-50 2000,50 -2000,50"/>"""));
        Draw("thing", Picture + Touch);
        Write("click.wav", Wav.File(4410, _ => 0.5f));
        int[] sounds = [1202, 2009, 2018, 5001, 5029, 5045];
        Write("room.rows", $"""
            preset loose
              placer RoleRelatedPlacer holdAreaType=0,2
              rollback Placer

            scene 1 Kitchen drawing=room range=0,0
              unit 1 floor at=0,450 order=0
                holder DropperBase 1 area=area holdAreaType=2
              unit 2 counter drawing=floor at=0,0 order=10
                holder Normal 1 area=area holdAreaType=2
            {string.Join('\n', onCounter.Select((name, i) => $"      unit {name} at={-600 + 200 * i},0"))}

            effect 103 puff effPath=puff seconds=0.1
            {string.Join('\n', sounds.Select(id => $"audio {id} sound{id} file=click"))}
            {rows}
            """);
        Build();
        Open();
        Enter(1);
    }

    protected void ComeBack()
    {
        Reopen();
        Enter(1);
    }

    protected static ITazuUnit Thing(string name) => Game.CurScene!.SceneUnitDict.Values.First(unit => unit.TazuUnitCfg.unitName == name);

    protected static T The<T>(string name) where T : class => Thing(name).GetTargetBehaviourDecorator<T>()!;

    protected static Node PartOf(string name, string part) => Thing(name).UnitView.TrsTazu.Find(part)!;

    protected static string? HolderOf(string name) => The<TazuPlacerDecoratorBase>(name).PlacerHolder?.TazuUnitCfg.unitName;

    /// <summary>Carries a thing high over the others to one of them, and holds it there long enough to be noticed.</summary>
    protected Finger HoldOver(string thing, string target)
    {
        var (start, to) = (PlaceOf(Thing(thing)), PlaceOf(Thing(target)));
        var finger = Finger().TakeHold(Thing(thing)).Carry(start with { Y = 3 }).Carry(to with { Y = 3 });
        finger.Carry(to with { Y = to.Y + 0.1f });
        Ticks(HoverProbe.Validate_Rate);
        return finger;
    }

    protected void DropOn(string thing, string target)
    {
        HoldOver(thing, target).LetGo();
        Ticks(90);
    }

    protected void TapOn(string thing)
    {
        Finger().Touch(Thing(thing)).LetGo();
        Ticks(90);
    }

    protected void Reset(string thing)
    {
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, Thing(thing).UnitIndex);
        Ticks(90);
    }
}
