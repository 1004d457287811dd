using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Friends carry things out of the house to which they belong, and the things are eaten or thrown away there.</summary>
public class FarFromHomeTests : StoryTest
{
    const int Bakery = 20, Street = 38, Elsewhere = 40;

    [Fact]
    public void A_lid_and_then_its_pot_thrown_away_elsewhere_are_both_back_at_home()
    {
        Enter(Bakery);
        var baker = BringFriendTo(OnTheFloor(-6), "bear");    // rabbit and cat are at home in the other room
        Carry("cover_cherry", Part(baker, TazuRoleView.EBodyColliderType.LeftHand));
        var helper = BringFriendTo(OnTheFloor(-2), "dog");
        Carry("stand_cherry", Part(helper, TazuRoleView.EBodyColliderType.LeftHand));
        Assert.Equal((baker, helper), (Holder("cover_cherry"), Holder("stand_cherry")));

        Enter(Elsewhere);
        BringFriendTo(OnTheFloor(-6), baker);
        ThrowAway("cover_cherry");
        BringFriendTo(OnTheFloor(-2), helper);
        ThrowAway("stand_cherry");

        Enter(Bakery);
        Assert.Equal(("counter", "stand_cherry"), (Holder("stand_cherry"), Holder("cover_cherry")));
    }

    [Fact]
    public void What_a_friend_eats_up_on_the_strip_is_back_in_a_wok_that_was_in_the_bin()
    {
        Enter(Street);
        var friend = BringFriendTo(OnTheFloor(-10), "bear");
        Carry("broccoli", Part(friend, TazuRoleView.EBodyColliderType.LeftHand));
        var broccoli = Thing("broccoli").UnitIndex;
        ThrowAway("wok");
        Events.RETURN_ROLE_BACK_TO_ROLE_PANEL.Send(Thing(friend).UnitIndex);
        Events.TRY_ROLLBACK_TARGET_UNIT.Send(broccoli);    // it is eaten up

        Enter(Elsewhere);
        Enter(Street);
        Assert.Equal("wok", Holder("broccoli"));
    }

    static void ThrowAway(string name) => Events.TRY_ROLLBACK_TARGET_UNIT.Send(Thing(name).UnitIndex);
}
