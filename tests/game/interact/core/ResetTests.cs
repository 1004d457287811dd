using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class ResetTests() : RoomTest("""
    preset made
      dragger Normal
      placer RoleRelatedPlacer holdAreaType=0,2
    unit 31 slice
      is made
      rollback GenFoodSlice 1
    unit 32 salad
      is made
      rollback GenFoodCombine 1
    unit 33 gift
      is made
      rollback GenGift 1  relatedIntVal=21
    """, "slice", "salad", "gift")
{
    static void Reset(string name) => Send(Events.TRY_ROLLBACK_TARGET_UNIT, Thing(name).UnitIndex);

    static bool IsThere(string name) => Game.CurScene!.SceneUnitDict.Values.Any(unit => unit.TazuUnitCfg.unitName == name);

    ITazuUnit Make(int row)
    {
        var made = TazuInteractUtils.Instance.GenerateNewUnit(row, Game.CurScene, null, ifSceneUnit: true)!;
        made.LoadDefUnitRotAndScaleData();
        return made;
    }

    static void MakeOf(ITazuUnit made, params string[] foods)
    {
        foreach (var food in foods) Send(Events.RECORD_ORIGIN_FOOD, new(made.UnitIndex, Thing(food).UnitIndex));
    }

    [Fact]
    public void What_lies_on_a_tray_goes_home_and_what_was_made_in_play_is_gone()
    {
        Put("cup", -1, -3.3f);
        Assert.StartsWith("tray", Where("cup"));
        Put(Make(21), -0.5f, -3.3f);
        Assert.StartsWith("tray", Where("bean"));

        Reset("tray");
        Ticks(60);
        Assert.Equal("table 3,-1", Where("cup"));
        Assert.False(IsThere("bean"));
    }

    /// <summary>A child may bake, eat and exchange hats for years.</summary>
    [Fact]
    public void What_was_made_in_play_and_is_gone_leaves_nothing_in_the_save()
    {
        Leave();
        Enter(Room);
        var before = World.Saves.Files["Index.dat"].Length;
        for (var i = 0; i < 20; i++)
        {
            Put(Make(21), -4, 2.5f);
            Reset("bean");
        }
        Leave();
        Assert.InRange(World.Saves.Files["Index.dat"].Length, before, before + 20);
    }

    [Fact]
    public void A_reset_drops_what_was_saved_of_a_thing()
    {
        static bool IsOpen() => Thing("book").UnitView.TrsTazu.Find("open")!.Active;
        Tap(Thing("book"));
        Ticks(60);
        Assert.True(IsOpen());

        Reset("book");
        Reopen();
        Enter(Room);
        Assert.False(IsOpen());
    }

    /// <summary>A shut cupboard or a seat in the cinema locks what it holds, and may be gone when that is reset.</summary>
    [Theory]
    [InlineData("a reset")]
    [InlineData("another holder")]
    public void What_was_locked_can_be_taken_again_after(string what)
    {
        Send(Events.UPDATE_DRAGGER_VALID_STATE, new(Thing("cup").UnitIndex, false));
        if (what == "a reset") Reset("cup");
        else Thing("cup").GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!.FallOff();
        Ticks(60);
        Put("cup", -4, 2.5f);
        Assert.StartsWith("shelf", Where("cup"));
    }

    /// <summary>The tray stands in no holder at first, so a reset deletes it, and the room builds it anew at the next visit.</summary>
    [Fact]
    public void A_holder_that_was_reset_does_not_get_its_default_contents_a_second_time()
    {
        Put("egg", 2.5f, -1);
        Reset("tray");
        Assert.False(IsThere("tray"));

        Reopen();
        Enter(Room);
        Assert.Empty(Thing("tray").GetTargetBehaviourDecorator<TazuHolderDecorator>()!.ContainedUnits);
        Assert.Single(Game.CurScene!.SceneUnitDict.Values, unit => unit.TazuUnitCfg.unitName == "egg");
    }

    [Fact]
    public void A_thing_that_cannot_be_reset_falls_off_what_is_reset_and_is_saved_once()
    {
        Update(("unit 12 plate at=100,0\n        is thing", "unit 12 plate at=100,0\n        is made"));
        Put("plate", -1, -3.3f);
        Assert.StartsWith("tray", Where("plate"));

        Reset("tray");
        Ticks(60);
        Assert.StartsWith("floor", Where("plate"));

        Reopen();
        Enter(Room);
        Assert.StartsWith("floor", Where("plate"));
    }

    [Fact]
    public void The_room_is_still_sorted_after_its_hindmost_unit_was_reset()
    {
        Update(("unit 6 tray at=-100,400 order=20", "unit 6 tray at=-100,400 order=-1"));
        Reset("tray");

        Put("cup", 4.5f, -1.3f);
        Assert.InRange(Thing("cup").RenderOrder.OrderMax, Thing("plate").RenderOrder.OrderMax + 1, Thing("table").RenderOrder.OrderMax);
    }

    [Fact]
    public void A_swimming_ring_is_reset_only_when_it_is_empty()
    {
        var tray = Thing("tray");
        tray.With(inner => new TazuRollbackSwimmingRing(inner, tray.GetTargetBehaviourDecorator<TazuRollbackDefault>()!.BehaviourId));
        Reset("tray");
        Assert.StartsWith("tray", Where("egg"));

        Put("egg", 2.5f, -1);
        Reset("tray");
        Assert.False(IsThere("tray"));
    }

    /// <summary>The box has a default place itself, so its turn comes before that of the cup.</summary>
    [Fact]
    public void What_was_packed_goes_home_although_its_box_is_deleted_first()
    {
        var gift = Make(33);
        var place = new UnitRollbackData { insId = gift.UnitIndex.InsId, Parent = UnitRollbackData.RootId };
        Game.DefRollbackData[place.insId] = place;
        Send(Events.START_MOVE_DRAGGER, Thing("cup").UnitIndex);
        Send(Events.RECORD_ORIGIN_ITEM, new(gift.UnitIndex, Thing("cup").UnitIndex));

        Reset("gift");
        Ticks(60);
        Assert.False(Thing("cup").UnitView.TrsTazu.IsDestroyed);
        Assert.Equal("table 3,-1", Where("cup"));
    }

    /// <summary>Also on the next day.</summary>
    [Theory]
    [InlineData(31, "slice", "cup")]
    [InlineData(32, "salad", "plate", "cup")]
    public void Food_that_was_made_of_others_gives_them_back(int row, string name, params string[] foods)
    {
        var made = Make(row);
        MakeOf(made, foods);
        Put(made, 2.5f, -1);
        var cutFrom = made.GetTargetBehaviourDecorator<TazuRollbackGenFoodSlice>()!.OriginFood;
        Assert.Equal(foods is [var only] ? Thing(only).UnitIndex : default, cutFrom);
        Assert.All(foods, food => Assert.Equal(made.UnitView.TrsTazu, Thing(food).UnitView.TrsTazu.Parent!.Parent));

        Reopen();
        Enter(Room);
        Assert.StartsWith("table", Where(name));
        Assert.All(foods, food => Assert.Equal(Thing(name).UnitView.TrsTazu, Thing(food).UnitView.TrsTazu.Parent!.Parent));

        Reset(name);
        Ticks(60);
        Assert.False(IsThere(name));
        Assert.Equal("table 3,-1", Where("cup"));
        Assert.Equal("table 4,-1", Where("plate"));
    }

    [Fact]
    public void A_gift_keeps_its_surprise_until_it_is_opened()
    {
        Put(Make(33), 2.5f, -1);
        var surprise = Thing("bean").UnitIndex;

        Reopen();
        Enter(Room);
        Assert.Equal(surprise, Thing("bean").UnitIndex);
        Send(Events.TAKE_THE_ITEM_FROM_THE_GIFT_CASE, Thing("gift").UnitIndex);
        Ticks(60);
        Assert.False(IsThere("gift"));
        Assert.StartsWith("table", Where("bean"));
    }

    [Fact]
    public void A_surprise_that_was_reset_by_itself_isnt_made_a_second_time()
    {
        Put(Make(33), 2.5f, -1);
        Reset("bean");
        Reopen();
        Enter(Room);
        Assert.Equal((true, false), (IsThere("gift"), IsThere("bean")));
    }
}
