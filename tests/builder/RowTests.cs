/*
 * Writes drawings and row files into a temporary world, builds them, and checks either the loaded
 * tables or the one fault that is told. The first two tests follow references between rows into
 * the numbers and strings of the tables. The last runs through mistakes, each with the file and
 * line where its author should look. BuildTables, Faults and AssertOnly come from the base
 * classes.
 */
namespace QuorrinWorld.Tests;

/// <summary>Rows that people write become the tables that the game loads.</summary>
public class RowTests : RowsTest
{
    [Fact]
    public void A_unit_is_written_with_its_look_its_behaviours_and_what_it_holds()
    {
        Draw("room/shelf", """
            <g inkscape:label="droparea"><polygon class="collider" points="0,0 9,0 9,9"/></g>
            <g inkscape:label="min"/><g inkscape:label="max"/>
            """);
        Draw("room/cup");
        Write("presets.rows", """
            preset thing
              dragger Normal
              placer RoleRelatedPlacer holdAreaType=0,2 head=yes
            """);
        Write("room/things.rows", """
            scene 40 Room drawing=shelf range=-1920,1920
              unit 40101 shelf at=-320,56 turn=15 order=10
                holder AreaDropperHolder 7 area=droparea holdAreaType=2
                  unit 40102 cup at=30,-10
                    is thing
                  unit cup at=0,0
            """);
        var tables = BuildTables();

        var (shelf, cup) = (tables.GetTazuUnitItemByID(40101)!, tables.GetTazuUnitItemByID(40102)!);
        var holder = tables.GetTazuHolderBehaviourItemByID(shelf.behaviourID[0])!;
        // Only the shelf stands in the scene's own list; the cup is reached through the holder.
        Assert.Equal([40101], tables.GetTazuSceneItemByID(40)!.sceneUnits);
        // Pixels become hundredths and y changes its sign, so -320,56 is stored as -3.2;-0.56. The
        // turn changes its sign too.
        Assert.Equal(("-3.2;-0.56", "0;0;-15", "10"), (shelf.unitPos, shelf.unitRotate, shelf.defaultSortOrder));
        Assert.Equal(2005007, holder.id);
        Assert.Equal("droparea", tables.GetTazuTriggerAreaItemByID(holder.TriggerAreaId)!.triggerarea);
        // The second cup row has no number and so means the unit 40102 again, which is therefore
        // held twice. Its place 30,-10 becomes 0.3,0.1.
        Assert.Equal(["40102:2|0.3,0.1,0", "40102:2|0,0,0"], holder.defaultHoldedPlacers);
        Assert.Equal("room/cup", tables.GetTazuAssetItemByID(cup.unitAssetID)!.assetPath);
        // The preset's lines are taken over in their order, so the dragger is behaviour 0 and the
        // placer 1. A yes is stored as 0, and ifEatable, which no line sets, as 1.
        var placer = tables.GetTazuPlacerBehaviourItemByID(cup.behaviourID[1])!;
        Assert.Equal((0, 1), (placer.ifHead, placer.ifEatable));
    }

    [Fact]
    public void Those_who_follow_a_door_stand_before_it()
    {
        Draw("room/inside");
        Draw("room/door", """<g inkscape:label="on"/><g inkscape:label="off"/>""");
        // The row names the door before any unit of that name is written, so names must be
        // resolved after the rows are read.
        const string Inside = "\n  unit 1 inside\n    custom Door_SwitchReceiver door=door shown=On";
        const string Door = "\n  unit 2 door\n    custom Door_SwitchTrigger 1 state=Off sounds=creak";
        const string Sound = "\naudio 7 creak file=creak";
        Write("creak.wav", Wav.File(441, _ => 0.5f));

        Write("room/x.rows", "scene 40 Room drawing=inside" + Inside + Door + Sound);
        var tables = BuildTables();
        // The trigger with number 1 gets the id 7015001; the receiver, which gives no number, gets
        // 7016040 in scene 40.
        var (inside, door) = (tables.GetTazuCustomBehaviourItemByID(7016040)!, tables.GetTazuCustomBehaviourItemByID(7015001)!);
        Assert.Equal((2, 1), (inside.relatedIntVal, inside.relatedIntVals[0]));
        Assert.Equal((2, 7), (door.relatedIntVal, door.relatedIntVals[0]));

        Write("room/x.rows", "scene 40 Room drawing=inside" + Door + Inside + Sound);
        AssertOnly(Faults(), "room/x.rows:5", "unit inside listens to unit door and must stand before it, which is at room/x.rows:2");
        // Without an indent the door is a unit outside the scene, so it exists but can't be
        // listened to there.
        Write("room/x.rows", "scene 40 Room drawing=inside" + Inside + "\nunit 2 door");
        Assert.Equal("room/x.rows:3: unit inside listens to unit 2, which isn't in scene Room", Assert.Single(Faults()));
    }

    [Theory]
    [InlineData("cup 1", "a row can't begin with cup")]
    [InlineData("unit cup", "unit is followed by a number")]
    [InlineData("audio 1 a file=nowhere", "there is no sound at nowhere")]
    [InlineData("effect 1 a effDuratoin=2", "effect a has no effDuratoin")]
    [InlineData("unit 1 cup at=3", "at=3 should be a place in pixels, such as -320,56")]
    [InlineData("food 1 apple relateUnitId=apple", "there is no unit called apple")]
    [InlineData("food 1 a\nfood 1 b", "food 1 is taken by room/x.rows:1; 2 is free", 2)]
    [InlineData("unit 1 cup\n  holder Normal", "it needs a number that never changes; 1 is free", 2)]
    [InlineData("unit 1 cup\n  holder Nromal 1", "not by \"Nromal 1\"", 2)]
    [InlineData("unit 1 cup\n  custom ClickChangeGoState_CB 1", "that class is called ClickChangeGameobjectState there", 2)]
    [InlineData("unit 1 cup\n  custom ClickChangeState 1", "needs a part state, and room/cup has none", 2)]
    [InlineData("unit 1 shelf\n  holder Normal 1 area=foot", "foot of room/shelf has no touch shape", 2)]
    [InlineData("unit 1 shelf\n  holder Normal 1 area=top\n    unit 2 cup", "unit cup can't be held here", 3)]
    [InlineData("unit 1 shelf\n  holder Normal 1 area=top\nrole 7 a tazuUnitId=shelf\nrole 8 b tazuUnitId=shelf", "role b too", 2)]
    [InlineData("unit 1 cup\n  dragger Normal\n  holder Normal 1", "can't be picked up, because its holder Normal takes no touch", 2)]
    [InlineData("unit 1 shelf\n  custom ClickChangeGameobjectState 1\n  holder Normal 1", "can't be tapped", 2)]
    public void What_cannot_be_is_told_with_file_and_line(string rows, string fault, int line = 1)
    {
        Draw("room/cup");
        // The foot has no polygon while the top of Box has one, which lets the cases tell a
        // missing touch shape from other faults.
        Draw("room/shelf", Box + """<g inkscape:label="foot"/>""");
        Write("room/x.rows", rows);
        AssertOnly(Faults(), $"room/x.rows:{line}", fault);
    }
}
