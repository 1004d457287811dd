/*
 * Leaves a ball, a cup and a bean on a shelf, then changes the furnishing under them and checks
 * where they end up. Each test hands Update pairs of old and new text. Where a holder is lost, a
 * thing goes back to the furniture it belongs on, or to the floor if there is none. Every test
 * ends in ExpectEachThingOnce, which reopens the game, so the outcome has to survive a save as
 * well.
 */
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>An update of the game adds furniture, and changes or removes some on which a child has left things.</summary>
public class LostHolderTests : RoomTest
{
    readonly List<string> log = [];

    public LostHolderTests()
    {
        var bean = TazuInteractUtils.Instance.GenerateSceneUnit(21, Game.CurScene)!;
        Put(bean, -5, -2);
        Put("cup", -4, 2.5f);
        Put(bean, -2.5f, 2.5f);
        Assert.Equal(("shelf", "shelf", "shelf"), Holders);
        // Set last, so that the log holds nothing from the preparations.
        Log.Sink = log.Add;
    }

    /// <summary>The ball belongs on the shelf, the cup on the table, and the bean was made in play.</summary>
    static (string Ball, string Cup, string Bean) Holders => (Holder("ball"), Holder("cup"), Holder("bean"));

    /// <summary>
    /// Where gives a holder and a place, such as "floor 1,-3"; only the first word is kept.
    /// </summary>
    static string Holder(string thing) => Where(thing).Split(' ')[0];

    [Fact]
    public void A_shelf_that_gets_another_number_keeps_its_things_in_their_places()
    {
        var places = (Where("ball"), Where("cup"), Where("bean"));
        Update(("AreaDropperHolder 1", "AreaDropperHolder 2"));
        // Compares the places too, not just the holders.
        Assert.Equal(places, (Where("ball"), Where("cup"), Where("bean")));
        ExpectEachThingOnce();
    }

    [Fact]
    public void Things_on_a_shelf_that_became_something_else_go_home_or_fall()
    {
        Update(("AreaDropperHolder 1", "Normal 2"));
        Ticks(120);
        // The shelf still stands, so the ball can go home to it. The bean was made in play and has
        // no home, so it falls.
        Assert.Equal(("shelf", "table", "floor"), Holders);
        Assert.Equal(3, log.Count(line => line.Contains("has lost its holder")));
        ExpectEachThingOnce();
    }

    [Fact]
    public void Things_on_a_shelf_that_is_gone_go_home_or_fall()
    {
        Update(("unit 3 shelf", "unit 9 board drawing=shelf"));
        Ticks(120);
        // Now the shelf itself is gone, and the ball falls as well.
        Assert.Equal(("floor", "table", "floor"), Holders);
        ExpectEachThingOnce();
    }

    [Fact]
    public void A_new_lamp_stands_in_a_room_that_a_child_knows()
    {
        // The new text repeats the sack's line, so the lamp is inserted before it and nothing is
        // removed.
        Update(("  unit 7 sack", "  unit 8 lamp at=500,-200 order=10 drawing=shelf\n    custom DraggerArea\n  unit 7 sack"));
        Assert.DoesNotContain(log, line => line.Contains("can't find the id"));
        // 500 in the furnishing is 5 in the world.
        Assert.Equal(5, Thing("lamp").UnitView.TrsTazu.Position.X);
        ExpectEachThingOnce();
        Assert.Single(Game.CurScene!.SceneUnitDict.Values, unit => unit.TazuUnitCfg.unitName == "lamp");
    }

    void ExpectEachThingOnce()
    {
        // Noted before reopening, to be compared with what was loaded. Assert.Single then catches
        // a thing that was lost as well as one that was doubled.
        var holders = Holders;
        Reopen();
        Enter(Room);
        Assert.Equal(holders, Holders);
        var things = Game.CurScene!.SceneUnitDict.Values.Select(unit => unit.TazuUnitCfg.unitName).ToList();
        Assert.All(["ball", "cup", "bean"], name => Assert.Single(things, name));
    }
}
