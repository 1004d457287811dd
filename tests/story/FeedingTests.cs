using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Whoever belongs to a room and has a mouth takes what a child holds to it.</summary>
public class FeedingTests : MealTest
{
    [Theory]
    [InlineData(11, "banana", "helm", null)]
    [InlineData(15, "apple", "class_cat", null)]
    [InlineData(17, "grapes", "giraffe_head", null)]
    [InlineData(26, "salad", "moving_snail", "suitcase")]
    [InlineData(28, "fancy_rose", "goat", "goat")]
    [InlineData(35, "corn", "turkey", "pantry_door")]
    public void Food_that_is_carried_to_an_animals_mouth_is_eaten_and_lies_where_it_came_from(
        int room, string food, string animal, string? opened)
    {
        Enter(room);
        if (opened != null) Tap(opened);
        var (home, place) = (Holder(food), Thing(food).Place());
        var finger = Hold(Thing(food), Mouth(animal)).Carry(Mouth(animal));    // whoever misses tries again
        Do("wait 0.1");
        finger.LetGo();
        Do("wait 2");
        Assert.Equal(home, Holder(food));
        Assert.Equal(0, Vector2.Distance(place, Thing(food).Place()), 3);
    }

    [Theory]
    [InlineData("stethoscope", 0)]
    [InlineData("grapes", 0.8f)]
    public void What_is_no_food_or_beside_the_mouth_falls(string thing, float aside)
    {
        Enter(17);
        Drop(Thing(thing), Mouth("giraffe_head") + new Vector2(aside, 0));
        Assert.StartsWith("ground", Holder(thing));
    }

    static Vector2 Mouth(string animal) =>
        Thing(animal).UnitView.TrsTazu.Find(HumanFoodRollback_CB.ROLLBACK_NODE)!.Position.AsVector2();
}
