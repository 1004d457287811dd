/*
 * Tests which numbers a row may bear and which the builder hands out itself. Units, sounds and
 * effects have ranges for the shared stock and for each scene, and so have behaviours that save
 * something. Behaviours that save nothing are numbered by the builder, which merges equal ones.
 * The constructor puts scenes 33 and 34 into one folder, so rows there may use the ranges of both
 * unless "in" names one. Faults suggest a free number, and the tests hold the builder to that
 * suggestion.
 */
using QuorrinWorld.Builder;
using QuorrinWorld.Data;

namespace QuorrinWorld.Tests;

/// <summary>People who write rows at the same time can't take each other's numbers.</summary>
public class NumberTests : RowsTest
{
    const string TwoScenes = "scene 33 Down drawing=box\nscene 34 Up drawing=box\n";
    /// <summary>
    /// An example of a behaviour whose number must be written out and never change. Its counterpart
    /// in these tests is dragger Normal, which saves nothing.
    /// </summary>
    const string Door = "custom Door_SwitchTrigger";

    public NumberTests()
    {
        Draw("tazuscenedata/things/box", Box);
        Write("audio/creak.wav", Wav.File(441, _ => 0.5f));
        Write(Farm + "scenes.rows", TwoScenes);
    }

    /// <summary>Without those about sounds that the game's code misses in so small a world.</summary>
    IEnumerable<string> RowFaults() => WholeGameFaults().Where(fault => !fault.StartsWith("src/"));

    [Fact]
    public void The_first_and_last_numbers_of_every_range_are_taken()
    {
        // Doors have 1 to 39 in the shared stock. Audio 3003 lies outside the shared range, which
        // begins at 5000, and is allowed only because the code knows it.
        Write("stock.rows", $"""
            unit 111000 box
              {Door} 1
            unit 159999 box
              {Door} 39
            unit 500000 box
            audio 5000 creak
            audio 3003 creak    # the game's code knows this one
            """);
        // A scene has forty doors and a hundred sounds: 640 to 679 and 3300 to 3399 for scene 33,
        // then 680 to 719 and 3400 to 3499 for scene 34. The first and last of these are used
        // here.
        Write(Farm + "x.rows", $"""
            in Down
              unit 33000 box
                {Door} 640
              unit 33999 box
                {Door} 679
            unit 34000 box
              {Door} 719
              dragger Normal 6
            audio 3300 creak
            audio 3499 creak
            audio 5021 creak    # and this
            """);
        Assert.Empty(RowFaults());
    }

    /// <summary>
    /// The suggested number is the first that is free. Where 33001 is written twice and 33002 is
    /// taken as well, it must be 33003. Without "in", a fault names the ranges of both scenes, as
    /// the unused preset shows.
    /// </summary>
    [Theory]
    [InlineData(Farm, "in Down\n  unit 34001 box", 2, "unit 34001 is outside the numbers that it may have here, 33000 to 33999; 33000 is")]
    [InlineData(Farm, "unit 35000 box", 1, "33000 to 33999 or 34000 to 34999")]
    [InlineData(Farm, "unit 150001 box", 1, "unit 150001 is outside")]
    [InlineData("", "unit 33001 box", 1, "111000 to 111999 or 150000 to 159999 or 500000 to 509999")]
    [InlineData(Farm, "audio 6001 creak", 1, "3300 to 3399 or 3400 to 3499; 3300 is free")]
    [InlineData("", "audio 4999 creak", 1, "5000 is free")]
    [InlineData(Farm, "effect 109 a effPath=box", 1, "effect 109 is outside")]
    [InlineData(Farm, "unit 33001 box\nunit 33001 box\nunit 33002 box", 2, "is taken by tazuscenedata/farm/x.rows:1; 33003 is free")]
    [InlineData(Farm, $"in Down\n  unit 33001 box\n    {Door} 680", 3, "640 to 679; 640 is free")]
    [InlineData(Farm, $"preset unused\n  {Door} 39", 2, "640 to 679 or 680 to 719")]
    [InlineData("", $"preset door\n  {Door} 40", 2, "1 to 39; 1 is free")]
    [InlineData(Farm, $"in Up\n  unit 34001 box\n    {Door}", 3, "needs a number that never changes; 680 is free")]
    [InlineData("", $"preset door\n  {Door} 1\nunit 500001 box\n  {Door}", 4, "write \"is door\", which is the same")]
    [InlineData("", $"unit 500001 box\n  {Door} 1\nunit 500002 box\n  {Door} 1", 4, "it equals x.rows:2: let both use one preset")]
    [InlineData("", $"preset door\n  {Door} 1\nunit 500001 box\n  is door door", 3, "has custom Door_SwitchTrigger 1 twice")]
    [InlineData(Farm, "unit 33001 box\n  dragger Normal 640", 2, "it saves nothing, so leave its number out")]
    [InlineData(Farm, $"unit 33001 box\n  {Door} 1000", 2, "one from 1 to 999, not 1000")]
    [InlineData(Lodge, "scene 16 Lodge drawing=box", 1, "there are no numbers for a scene 16")]
    [InlineData("", "scene 35 Lodge drawing=box", 1, "must lie in the folder of its place")]
    public void A_wrong_number_is_refused(string folder, string rows, int line, string fault)
    {
        Write(folder + "x.rows", rows);
        AssertOnly(RowFaults(), $"{folder}x.rows:{line}", fault);
    }

    [Fact]
    public void A_full_block_does_not_run_into_the_next()
    {
        // These are 41 doors, 640 to 680, for a block of 40. The last would be the first door of
        // scene 34. Each has its own relatedStrVals, or they would be refused as equal rows
        // instead.
        var doors = Enumerable.Range(640, 41).Select(number => $"  unit 33{number} box\n    {Door} {number} relatedStrVals={number}\n");
        Write(Farm + "x.rows", "in Down\n" + string.Concat(doors));
        AssertOnly(RowFaults(), Farm + "x.rows:83", "640 to 679; no number is free here");
    }

    [Fact]
    public void Equal_rows_that_save_nothing_are_one_row_however_they_are_written()
    {
        const string Sounds = "  custom ClickPlayAudioOnece sound=";
        Write("stock.rows", $"audio 6001 creak\nunit 500001 box\n{Sounds}creak");
        Write(Farm + "x.rows", $"audio 3301 creak\nunit 33001 box\n{Sounds}creak\nunit 33002 box\n{Sounds}6001");
        var tables = BuildTables();

        // The stock's creak is 6001, so the name there and the bare number in the Farm make one
        // row. The Farm's own creak is 3301 and stays apart, which leaves two rows for three
        // units.
        Assert.Equal(BehaviourOf(tables, 500001), BehaviourOf(tables, 33002));
        Assert.Equal(3301, tables.GetTazuCustomBehaviourItemByID(BehaviourOf(tables, 33001))!.relatedIntVal);
        Assert.Equal(2, tables.p_tazuCustomBehaviour!.Dict.Count);
    }

    /// <summary>The game takes a unit with placer 5002004 for something to wear, so that id must never be given by chance.</summary>
    [Fact]
    public void A_number_that_the_code_knows_goes_only_to_the_row_that_writes_it()
    {
        // Nine rows without a number come first and would use up the low ones if the builder
        // counted from 1. Unit 2 even has the same values as unit 1, yet it must not share the
        // number that unit 1 writes.
        var others = Enumerable.Range(2, 9).Select(unit => $"unit {unit} box\n  placer RoleRelatedPlacer relatedIntVal={unit}\n");
        Write("x.rows", string.Concat(others) + "unit 1 box\n  placer RoleRelatedPlacer 6 relatedIntVal=2");
        var tables = BuildTables();

        Assert.Equal(5002006, BehaviourOf(tables, 1));
        Assert.All(Enumerable.Range(2, 9), unit => Assert.InRange(BehaviourOf(tables, unit), 5002040, 5002999));
    }

    [Fact]
    public void More_different_rows_than_an_id_can_count_are_refused()
    {
        // The differing relatedStrVals keep the rows from being merged, so each needs a number of
        // its own.
        string Units(int count) =>
            string.Concat(Enumerable.Range(1, count).Select(unit => $"unit {unit} box\n  dragger Normal relatedStrVals={unit}\n"));

        Write("x.rows", Units(960));
        Assert.Equal(3004999, BehaviourOf(BuildTables(), 960));
        Write("x.rows", Units(961));
        AssertOnly(Faults(), "x.rows:1922", "more different rows of dragger Normal than fit into 40 to 999");
    }

    [Fact]
    public void The_guide_has_the_ranges_that_the_builder_checks()
    {
        var guide = File.ReadAllText(Path.Combine(Project, "content", "README.md"));
        // The order is that of the columns in the guide's table, and holder must stay last for the
        // check at the end.
        var kinds = ((string[])["unit", "audio", "effect", "holder"]).Select(word => RowKind.All[word]).ToList();

        Assert.All(kinds.SelectMany(NumberRanges.Shared), range => Assert.Contains($"{range}", guide));
        foreach (var scene in NumberRanges.Scenes)
        {
            // Kinds with the same range share a column, so a repeated range is dropped.
            var ranges = kinds.Select(kind => NumberRanges.OfScene(kind, scene)).Distinct();
            Assert.Matches($@"\| {scene} [^|]+\| {string.Join(@" \| ", ranges)} \|", guide);
        }
        // Behaviours have numbers up to 999, so the last scene must end exactly there. A further
        // scene would find no room.
        Assert.Equal(999, NumberRanges.OfScene(kinds[^1], NumberRanges.Scenes[^1]).Last);
    }

    /// <summary>
    /// Single throws unless the unit has exactly one behaviour, so the units in these tests are
    /// written with one.
    /// </summary>
    static int BehaviourOf(DataManager tables, int unit) => tables.GetTazuUnitItemByID(unit)!.behaviourID.Single();
}
