using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A morning in the farm's garden, pen and dairy.</summary>
public class HarvestTests : FarmTest
{
    const int Feeding = 3210;

    /// <summary>Holds a tool over a thing for a while, and lets it go above.</summary>
    void HoldOver(string tool, string target)
    {
        GoTo(Thing(tool).Place().X);
        var finger = new Finger(World).TakeHold(Thing(tool)).Carry(Thing(target).Place() + new Vector2(0.4f, 1.3f));
        Do("wait 2.5");
        finger.LetGo();
        Do("wait 1");
    }

    [Theory]
    [InlineData("pumpkin", 1)]
    [InlineData("tomato", 3)]
    [InlineData("corn", 4)]
    public void A_crop_is_sown_and_watered_and_fed_and_pulled_out(string crop, int harvest)
    {
        var bed = Thing("middle_bed").GetTargetBehaviourDecorator<Grow_Plant_CB>()!;
        var before = CountOf(crop);

        HoldOver($"{crop}_seed", "middle_bed");
        HoldOver("can", "middle_bed");
        Assert.Equal(1, CountOf($"young_{crop}"));
        HoldOver("fertiliser", "middle_bed");
        Assert.Equal(EPlantState.Big, bed.plantstate);

        Pull("middle_bed").LetGo();
        Do("wait 2");
        Assert.Equal((before + harvest, EPlantName.Invalid), (CountOf(crop), bed.plantname));
    }

    [Fact]
    public void A_pumpkin_that_is_let_go_on_the_watering_can_lies_in_the_crate_behind_it()
    {
        Pull("left_bed").LetGo();
        Do("wait 2");
        var can = CentreOf("can", "");
        Drop(Thing("pumpkin"), can);
        Assert.Equal(("harvest_crate", "can"), (Holder("pumpkin"), Manager.UnitsAt(can)[0].TazuUnitCfg.unitName));
    }

    [Fact]
    public void Fertiliser_waits_until_the_bed_has_taken_its_water_and_is_heard_once()
    {
        HoldOver("corn_seed", "middle_bed");
        var heard = 0;
        World.LateTick.Add(Listen);
        Events.GROW_PLANT.Send(new(Thing("middle_bed").UnitIndex, 0));
        HoldOver("fertiliser", "middle_bed");
        World.LateTick.Remove(Listen);
        Assert.Equal((EPlantState.Big, 1), (The<Grow_Plant_CB>("middle_bed").plantstate, heard));

        void Listen() => heard = Math.Max(heard, Sounds.Count(sound => sound == Feeding));
    }

    [Theory]
    [InlineData("water_bucket", "trough")]
    [InlineData("hay_bundle", "rack")]
    public void An_animal_comes_and_empties_what_was_filled(string fodder, string vessel)
    {
        var trough = Thing(vessel).GetTargetBehaviourDecorator<AbsCatchThings>()!;
        GoTo(Thing(vessel).Place().X);
        // The hay goes home as soon as it is used, so the finger heads for the place and does not wait for the hay to get there
        var above = OnScreen(new(Thing(vessel).Place() + new Vector2(0.2f, 0.9f), 0));
        var finger = new Finger(World).TakeHold(Thing(fodder));
        for (var left = 8; left > 0; left--) finger.Move(finger.Place + (above - finger.Place) / left);
        Do("wait 0.5");
        finger.LetGo();
        Assert.Equal(ECatchThings.full, trough.catchenum);

        Do("wait 60");
        Assert.Equal(ECatchThings.empty, trough.catchenum);
    }

    [Theory]
    [InlineData("cow", "butter_sign", "butter")]
    [InlineData("shaggy_cow", "ice_sign", "wool_ice")]
    public void The_churn_makes_of_a_cows_milk_what_its_sign_shows(string cow, string sign, string product)
    {
        Carry(sign, Middle("sign_board"));
        Carry(cow, Middle("cow_stand"));
        Carry("milk_jug", Middle("jug_stand"));
        Do("wait 1");
        HoldOver("milk_jug", "sign_board");
        Do("wait 2");

        Assert.Equal((1, "trestle"), (CountOf(product), Holder("milk_jug")));
    }
}
