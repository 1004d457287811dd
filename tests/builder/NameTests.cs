/*
 * Tries how the builder resolves a name that occurs more than once or belongs elsewhere. The
 * constructor furnishes two places, Farm with scene 32 and Lodge with scene 35, which share the
 * drawing of a box. The tests add rows to these and read either the built tables or the faults,
 * which must name the file and line of the row that uses the name.
 */
namespace QuorrinWorld.Tests;

/// <summary>Rows and presets are found in the own file, the own place and the shared stock, and never in another place.</summary>
public class NameTests : RowsTest
{
    public NameTests()
    {
        Draw("tazuscenedata/things/box", Box);
        Write(Farm + "scene.rows", "scene 32 Farm drawing=box");
        Write(Lodge + "scene.rows", "scene 35 Lodge drawing=box\n" + Apple(35001) + "unit 35002 horn drawing=box\npreset gnawed");
    }

    /// <summary>A unit and a preset, both called apple. The preset's row remembers the unit's number.</summary>
    static string Apple(int id) => $"unit {id} apple drawing=box\npreset apple\n  dragger Normal relatedStrVals={id}\n";

    /// <summary>
    /// The numbers tell where an apple was found: 150001 in the shared stock, 32001 in another file
    /// of the place, 32002 in the file that asks.
    /// </summary>
    [Theory]
    [InlineData(false, false, 150001)]
    [InlineData(true, false, 32001)]
    [InlineData(true, true, 32002)]
    public void The_nearest_of_one_name_is_meant(bool isInPlace, bool isInFile, int meant)
    {
        Write("tazuscenedata/food/food.rows", Apple(150001));
        Write(Farm + "yard/tree.rows", isInPlace ? Apple(32001) : "");
        // The file asks for the unit by "unit apple" and for the preset by "is apple", and its own
        // apples come after both. A name may thus be used above the row that defines it.
        Write(Farm + "barn.rows", "in Farm\n  unit apple\n  unit 32009 box\n    is apple\n" + (isInFile ? Apple(32002) : ""));
        var tables = BuildTables();

        Assert.Equal(meant, tables.GetTazuSceneItemByID(32)!.sceneUnits[0]);
        var dragger = tables.GetTazuUnitItemByID(32009)!.behaviourID[0];
        // The preset is recognised by the unit number that it carries, so this shows that presets
        // follow the same order as units.
        Assert.Equal([$"{meant}"], tables.GetTazuDraggerBehaviourItemByID(dragger)!.relatedStrVals);
    }

    [Fact]
    public void A_shared_preset_keeps_its_sound_in_a_place_that_has_one_of_the_same_name()
    {
        Write("audio/creak.wav", Wav.File(441, _ => 0.5f));
        // Names inside a preset are resolved where the preset is written. The Farm has a creak of
        // its own, 3201, but the row must still get 6001 from the stock, and Lodge must become
        // scene 35.
        Write("stock.rows", "audio 6001 creak\npreset creaking\n  custom ClickPlayAudioOnece sound=creak targetSceneId=Lodge");
        Write(Farm + "x.rows", "audio 3201 creak\nunit 32001 box\n  is creaking");
        var tables = BuildTables();

        var row = tables.GetTazuCustomBehaviourItemByID(tables.GetTazuUnitItemByID(32001)!.behaviourID[0])!;
        Assert.Equal((6001, 35), (row.relatedIntVal, row.targetSceneId));
    }

    [Theory]
    [InlineData(Farm, "in Farm\n  unit horn", 2, "unit horn belongs to the place lodge")]
    [InlineData("", "food 1 horn relateUnitId=horn", 1, "unit horn belongs to the place lodge")]
    [InlineData(Farm, "unit 1 box\n  is gnawed", 2, "preset gnawed belongs to the place lodge")]
    [InlineData(Farm, "in Lodge\n  unit 1 box", 1, "scene Lodge is furnished only from the folder of its own place")]
    [InlineData(Farm, "unit 1 box\nunit 2 box\nin Farm\n  unit box", 4, "unit box could be that at tazuscenedata/farm/x.rows:1 or")]
    [InlineData(Farm, "preset wood\n  is wood", 2, "preset wood would contain itself")]
    [InlineData(Farm, "preset a\nunit 1 box\n  is a\n    unit 2 box", 3, "a preset is used as it is")]
    [InlineData(Lodge, "unit 1 Horn drawing=box", 1, "unit Horn differs only in case from horn at tazuscenedata/lodge/scene.rows:5")]
    [InlineData(Lodge, "preset Gnawed", 1, "preset Gnawed differs only in case")]
    public void A_name_that_is_foreign_or_unclear_is_refused(string folder, string rows, int line, string fault)
    {
        Write(folder + "x.rows", rows);
        AssertOnly(Faults(), $"{folder}x.rows:{line}", fault);
    }

    [Theory]
    [InlineData("tazuscenedata/things/Box.clips", "tazuscenedata/things/box.svg")]
    [InlineData("tazuscenedata/Things/other.clips", "tazuscenedata/things/box.svg")]
    public void Files_whose_names_differ_only_in_case_are_refused(string file, string refused)
    {
        Write(file, "");
        // The folder is called content. If CONTENT is found as well, the file system ignores case,
        // the two names can't stand apart there, and nothing is asserted.
        var tellsCaseApart = !Directory.Exists(Path.Combine(Folder, "CONTENT"));
        if (tellsCaseApart) AssertOnly(Faults(), refused, $"differs only in case from the name in {file}");
    }
}
