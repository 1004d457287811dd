using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>What the holder base does for the classes that derive from it.</summary>
public class HolderBaseTests() : RoomTest("""
    unit 41 dough
      custom CommonTag tags=Dough,CoffeeBottle
      is thing

    """, "dough")
{
    static readonly Vector3 Slot = new(1.5f, 0.25f, 0);

    /// <summary>Moves what it takes to its slot in a way of its own.</summary>
    sealed class SlotHolder(ITazuUnit inner, int behaviourId, Action<TazuPlacerDecoratorBase> move) : TazuHolderNormal(inner, behaviourId)
    {
        public List<string> Steps { get; } = [];

        protected override void SetPolygonTypeHolderPlacerPos(
            TazuPlacerDecoratorBase placer, Node holdRoot, Vector3 worldpos, bool ifImmediately)
        {
            Steps.Add("move");
            move(placer);
        }

        protected override void SetPlacerFinalHandle(TazuPlacerDecoratorBase placer) => Steps.Add("final");
    }

    static TazuPlacerDecoratorBase PlacerOf(string name) => Thing(name).GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_holder_that_moves_a_thing_itself_saves_where_the_thing_ends_up(bool withTween)
    {
        var table = Thing("table").GetTargetBehaviourDecorator<TazuHolderDecorator>()!;
        var holder = new SlotHolder(table, table.BehaviourId, placer =>
        {
            var view = placer.UnitView.TrsTazu;
            if (withTween) Game.AddTweenAtUnit(placer.UnitIndex, view.MoveLocal(Slot, 0.3f));
            else view.LocalPosition = Slot;
        });
        holder.InitBehaviour();

        holder.SetPlacerOnHolder(PlacerOf("ball"), HoldId.Polygon, new(3, -1, 0), ifOrder: true, ifImmediately: false);
        Ticks(30);
        Assert.Equal(["move", "final"], holder.Steps);

        Reopen();
        Enter(Room);
        Assert.Equal("table 4.5,-0.8", Where("ball"));
    }

    /// <summary>The shelf's drawing has no place for a lid, as when the files of two versions of the game are mixed.</summary>
    [Fact]
    public void A_holder_that_cannot_be_built_takes_nothing()
    {
        const int Jar = 2999001;
        var shelf = DataManager.Instance.GetTazuUnitItemByID(3)!.behaviourID;
        DataManager.Instance.p_tazuHolderBehaviour!.Dict[Jar] = DataManager.Instance.GetTazuHolderBehaviourItemByID(shelf[0])!;
        Leave();
        shelf[0] = Jar;
        Log.RethrowFaults = false;
        Log.Sink = _ => { };
        Enter(Room);
        Put("cup", -4, 2.5f);
        Assert.StartsWith("floor", Where("cup"));
    }

    /// <summary>Only a tap returns a thing to its last holder unasked; a stage that hides does not get its things back.</summary>
    [Fact]
    public void A_thing_that_its_holder_lets_go_is_placed_by_what_lies_under_it()
    {
        var ball = Thing("ball");
        Send(Events.START_MOVE_DRAGGER, ball.UnitIndex);
        Thing("shelf").UnitView.TrsTazu.Active = false;
        Send(Events.DRAGGER_MOVE_END, new(ball.UnitIndex, ball.GetDragEndValidatePos()));
        Ticks(90);
        Assert.StartsWith("floor", Where("ball"));
    }

    [Fact]
    public void What_lies_under_a_cover_is_drawn_with_another_material_until_it_is_taken_out()
    {
        Write("shader/mat_water.material", "sprite");
        Write("shader/mat_undercover.material", "sprite\n_Color #8080FF");
        Update(("holder AreaDropperHolder", "holder AreaDropper_UnderCover"));
        static bool IsTinted(string name) => Thing(name).AllRenderers.All(one => one.Material.Settings.Has(MaterialSettings.Tint));

        Put("tray", -3, 2.5f);
        Assert.Equal((true, true, false), (IsTinted("tray"), IsTinted("egg"), IsTinted("cup")));
        Put("cup", -4.2f, 2.5f);
        Put("tray", 0, -4);
        Assert.Equal((false, false, true), (IsTinted("tray"), IsTinted("egg"), IsTinted("cup")));
    }

    [Fact]
    public void Default_contents_that_were_used_up_stay_gone()
    {
        var cup = Thing("cup").UnitIndex;
        Send(Events.START_MOVE_DRAGGER, cup);
        Send(Events.ROLLBACK_TARGET_UNIT, new(cup.InsId, null));

        Reopen();
        Enter(Room);
        Assert.DoesNotContain(Game.CurScene!.SceneUnitDict.Values, unit => unit.TazuUnitCfg.unitName == "cup");
        Assert.Equal("table 4,-1", Where("plate"));
    }

    [Theory]
    [InlineData("falls", false)]
    [InlineData("falls", true)]
    [InlineData("flies home", false)]
    [InlineData("flies home", true)]
    public void A_fall_and_a_flight_home_are_announced_at_both_ends(string way, bool isCaught)
    {
        var cup = PlacerOf("cup");
        var heard = new List<(bool IsUnderWay, Vector3 Target)>();
        new Listeners(this).On(Events.UPDATE_PLACER_ROLLBACK_STATE, state => heard.Add((state.value1, state.value2)));

        if (way == "falls") cup.FallOff();
        else Send(Events.TRY_ROLLBACK_TARGET_UNIT, cup.UnitIndex);
        Ticks(5);
        Assert.True(cup.ifRollbacking);
        var target = Assert.Single(heard).Target;

        if (isCaught) Send(Events.START_MOVE_DRAGGER, cup.UnitIndex);
        Ticks(60);
        Assert.False(cup.ifRollbacking);
        Assert.Empty(TazuHolderDecorator.RbHandlers);
        Assert.Equal((false, Vector3.Zero), Assert.Single(heard.Skip(1)));
        Assert.Equal(!isCaught, Vector3.Distance(target, cup.TrsSortRoot.Position) < 0.001f);
    }

    /// <summary>Takes one kind of thing, and notes what comes and goes.</summary>
    sealed class Oven(ITazuUnit inner, int behaviourId, CommonTag_CB.ETagType? only = null) : TazuHolderAreaDropper(inner, behaviourId)
    {
        public List<string> Heard { get; } = [];

        protected override bool Wants(TazuPlacerDecoratorBase placer) => only is not { } tag || CommonTag_CB.IsOn(placer, tag);

        protected override void OnPlaced(TazuPlacerDecoratorBase placer) => Heard.Add("came " + placer.TazuUnitCfg.unitName);

        protected override void OnRemoved(TazuPlacerDecoratorBase placer) => Heard.Add("went " + placer.TazuUnitCfg.unitName);
    }

    static Oven PutOvenOnShelf(CommonTag_CB.ETagType? only = null)
    {
        var shelf = Thing("shelf").GetTargetBehaviourDecorator<TazuHolderDecorator>()!;
        var oven = new Oven(shelf, shelf.BehaviourId, only);
        oven.InitBehaviour();
        return oven;
    }

    [Theory]
    [InlineData("is picked up", true)]
    [InlineData("is reset", true)]
    [InlineData("is deleted", true)]
    [InlineData("is taken by another holder", true)]
    [InlineData("is left with its scene", false)]
    public void A_holder_hears_once_that_a_thing_has_gone(string what, bool isHeard)
    {
        var (oven, cup) = (PutOvenOnShelf(), PlacerOf("cup"));
        Send(Events.START_MOVE_DRAGGER, cup.UnitIndex);
        oven.SetPlacerOnHolder(cup, HoldId.Polygon, new(-3, 2, 0), ifOrder: true, ifImmediately: true);
        if (what == "is picked up") Send(Events.START_MOVE_DRAGGER, cup.UnitIndex);
        if (what == "is reset") Send(Events.TRY_ROLLBACK_TARGET_UNIT, cup.UnitIndex);
        if (what == "is deleted") Game.DeleteUnit(cup.UnitIndex);
        if (what == "is taken by another holder") LetFall(cup);
        if (what == "is left with its scene") Game.LeaveScene();
        Assert.Equal(isHeard ? ["came cup", "went cup"] : ["came cup"], oven.Heard);

        static void LetFall(TazuPlacerDecoratorBase thing) => Send(Events.UNIT_PLACE_INVALID_TRY_TO_DROP, thing.UnitIndex);
    }

    [Theory]
    [InlineData(CommonTag_CB.ETagType.Dough, true)]
    [InlineData(CommonTag_CB.ETagType.CoffeeBottle, true)]
    [InlineData(CommonTag_CB.ETagType.StoveFireWood, false)]
    public void A_holder_can_ask_for_a_tag(CommonTag_CB.ETagType tag, bool takesDough)
    {
        var oven = PutOvenOnShelf(only: tag);
        TazuInteractUtils.Instance.GenerateSceneUnit(41, Game.CurScene);
        Assert.Equal((takesDough, false), (Takes("dough"), Takes("cup")));

        bool Takes(string thing) => oven.CanPlacerPutOnThisHolder(PlacerOf(thing), out _);
    }
}
