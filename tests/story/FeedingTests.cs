using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Whoever belongs to a room and has a mouth takes what a child holds before the face.</summary>
public class FeedingTests : StoryTest
{
    [Theory]
    [InlineData(11, "banana", "helm", null)]
    [InlineData(15, "apple", "class_cat", null)]
    [InlineData(17, "grapes", "giraffe_head", null)]
    [InlineData(26, "salad", "moving_snail", "suitcase")]
    [InlineData(28, "fancy_rose", "goat", "goat")]
    [InlineData(35, "corn", "turkey", "pantry_door")]
    public void Food_before_an_animals_face_is_eaten_and_lies_where_it_came_from(int room, string food, string animal, string? opened)
    {
        Enter(room);
        if (opened != null) Tap(opened);
        var (home, place) = (Holder(food), Thing(food).Place());
        Carry(food, Mouth(animal));
        Do("wait 2");
        Assert.Equal(home, Holder(food));
        Assert.Equal(0, Vector2.Distance(place, Thing(food).Place()), 3);
    }

    [Fact]
    public void What_is_no_food_falls_past_the_mouth()
    {
        Enter(17);
        Carry("stethoscope", Mouth("giraffe_head"));
        Assert.StartsWith("ground", Holder("stethoscope"));
    }

    static Vector2 Mouth(string animal) =>
        Thing(animal).UnitView.TrsTazu.Find(HumanFoodRollback_CB.ROLLBACK_NODE)!.Position.AsVector2();
}
