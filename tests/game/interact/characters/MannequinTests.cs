/*
 * Checks how stands for clothes are dressed, undressed and saved, on top of the wardrobe that the
 * base class sets up. Tests carry a thing to a stand's chest or drag from it, then compare its
 * holder, what is worn, and the parts that can be seen. The mannequin starts out in its own gown,
 * which several tests take off first or expect to be pushed off.
 */
using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class MannequinTests : WardrobeTest
{
    /// <summary>
    /// Measured from the stand's present place, 1.2 above it; it serves both as the drop point and
    /// as the place to grab.
    /// </summary>
    static Vector2 Chest(int mannequin) => PlaceOf(Unit(mannequin)) + new Vector2(0, 1.2f);

    /// <summary>
    /// The last column lists the visible parts in order. It is compared twice, before and after a
    /// reload, so the look must follow from saved state alone.
    /// </summary>
    [Theory]
    [InlineData(Mannequin, Scarf, "pole body x/clothes x/stone head")]
    [InlineData(DressForm, Dress, "pole body head x/clothes")]    // this drawing has a head, which is then a part of the stand
    [InlineData(DressForm, Ghost, "pole body head x/clothes")]
    [InlineData(WoodenHead, Hat, "pole body x/back head x/fore x/stone")]
    [InlineData(NeckStand, Scarf, "pole body head x/stone")]
    public void It_shows_what_it_is_given_also_the_next_day(int mannequin, int thing, string seen)
    {
        Carry(thing, Chest(mannequin));
        Assert.Equal(seen, string.Join(' ', Seen(Unit(mannequin))));
        Reopen();
        Enter(Room);
        Assert.Equal((mannequin, seen), (HolderOf(thing), string.Join(' ', Seen(Unit(mannequin)))));
    }

    [Theory]
    [InlineData(Mannequin, Hat)]
    [InlineData(Mannequin, Cup)]
    [InlineData(DressForm, Scarf)]
    [InlineData(WoodenHead, Glasses)]
    [InlineData(NeckStand, Dress)]
    public void What_does_not_fit_falls_to_the_floor(int mannequin, int thing)
    {
        Carry(thing, Chest(mannequin));
        Assert.Equal(Floor, HolderOf(thing));
    }

    [Fact]
    public void A_touch_anywhere_pulls_off_the_scarf_then_the_dress_and_then_passes_through()
    {
        Carry(Scarf, Chest(Mannequin));
        var stood = PlaceOf(Unit(Mannequin));
        // What is left after each pull from the same point: first the gown without the scarf, then
        // nothing.
        foreach (var left in (int[][])[[Gown], []])
        {
            Drag(stood + new Vector2(0, 2.4f), PlaceOf(Bear) + Belly);
            Assert.Equal(left, WornBy(Unit(Mannequin)));
        }
        Assert.Equal([Scarf, Gown], WornBy(Bear));
        Assert.Equal(["pole", "body", "head"], Seen(Unit(Mannequin)));
        Assert.Equal(stood, PlaceOf(Unit(Mannequin)));
        // Bare, the mannequin must no longer catch fingers, not even at its chest.
        Assert.Empty(Game.UnitsUnder(OnScreen(Chest(Mannequin))));

        Reopen();
        Enter(Room);
        // The gown it starts with must not be handed out again once it has been taken away.
        Assert.Empty(WornBy(Unit(Mannequin)));    // no second gown
        Assert.Equal([Scarf, Gown], WornBy(Bear));
    }

    [Fact]
    public void With_only_a_scarf_on_it_can_still_be_undressed()
    {
        // Takes the gown off first, so that only the scarf is left to catch the finger.
        Drag(Chest(Mannequin), new(-2, -3));
        Carry(Scarf, Chest(Mannequin));
        Drag(Chest(Mannequin), PlaceOf(Bear) + Belly);
        Assert.Equal([Scarf], WornBy(Bear));
    }

    [Fact]
    public void A_second_dress_pushes_off_the_first_and_does_not_inherit_its_place()
    {
        var clothes = ((TazuRoleView)Unit(Mannequin).UnitView).MainBody.Body!.ClothesRender!.Node;
        // The gown shifts the clothes node by -0.9; the shorts have no such shift, and the node
        // must go back to zero for them.
        Assert.Equal(-0.9f, clothes.LocalPosition.Y);
        Carry(Shorts, Chest(Mannequin));
        Assert.Equal((Floor, Mannequin, Vector3.Zero), (HolderOf(Gown), HolderOf(Shorts), clothes.LocalPosition));
        Assert.Equal(["x/folded"], Seen(Unit(Gown)));
    }

    [Theory]
    [InlineData(Room)]
    [InlineData(Elsewhere)]
    public void Its_own_gown_comes_back_from_any_bin_and_pushes_off_another_dress(int binStandsIn)
    {
        // Remembered before anything moves, to prove later that the same gown returns and not a
        // new one.
        var gown = Unit(Gown).UnitIndex;
        Drag(Chest(Mannequin), PlaceOf(Bear) + Belly);
        Carry(Shorts, Chest(Mannequin));
        if (binStandsIn != Room)
        {
            // Takes the bear, with the gown on, to another scene, so the gown is sent back while
            // its mannequin is not in the current one.
            Enter(binStandsIn);
            BringBear();
        }
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, gown);
        if (binStandsIn != Room) Enter(Room);

        // The first round checks the return itself, the second the same state after a reload.
        for (var day = 0; day < 2; day++)
        {
            Ticks(90);
            Assert.Equal((gown, Mannequin, Floor), (Unit(Gown).UnitIndex, HolderOf(Gown), HolderOf(Shorts)));
            Assert.Equal(["pole", "body", "x/clothes", "head"], Seen(Unit(Mannequin)));
            Assert.Empty(WornBy(Bear));
            Reopen();
            Enter(Room);
        }
    }

    [Fact]
    public void A_tap_leaves_it_dressed()
    {
        // The tap lands on the gown, which only a drag may pull off.
        Tap(Chest(Mannequin));
        Ticks(60);
        Assert.Equal([Gown], WornBy(Unit(Mannequin)));
    }
}
