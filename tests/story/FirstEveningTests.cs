using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>An evening in the apartment, and the next one, when everything is as it was left.</summary>
public class FirstEveningTests : StoryTest
{
    const int Downstairs = 40, Upstairs = 41;

    [Fact]
    public void Everything_is_as_it_was_left()
    {
        Enter(Downstairs);
        Tap("lamp");

        Carry("rabbit", new(19, -3.7f));
        Tap("drawers_door2");
        Carry("glass", OnTop("kitchen_table"));
        Carry("apple", Part("rabbit", TazuRoleView.EBodyColliderType.LeftHand));
        Tap("fridge_door2");
        Carry("birthday_cake", Part("rabbit", TazuRoleView.EBodyColliderType.Mouse));
        Assert.Equal("nobody", Holder("birthday_cake"));
        Do("wait 5");

        Carry("plate", OnTop("kitchen_frog"));
        Do("wait 3");

        GoTo(Thing("armchair").UnitView.TrsTazu.Position.X);
        var friend = BringFriendTo(Middle("armchair"));

        string[] Find() => [.. new[] { "glass", "apple", "birthday_cake", "plate", friend, "rabbit" }.Select(Holder)];
        string[] left = ["kitchen_table", "rabbit", "fridge_inside", "kitchen_table", "armchair", "ground"];
        Assert.Equal(left, Find());
        var (isOpen, isLit) = (IsShown("drawers_door2", "on"), IsShown("lamp", "target"));
        Assert.Equal((true, false), (isOpen, isLit));

        Enter(Upstairs);
        Reopen();
        Enter(Downstairs);
        Assert.Equal(left, Find());
        Assert.Equal((isOpen, isLit), (IsShown("drawers_door2", "on"), IsShown("lamp", "target")));
    }
}
