using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class LawnTests : KitchenTest
{
    public LawnTests()
    {
        Draw("images/tazuscene/lawn/static", Part("Caodi_qiqiu_1", Picture) + Part("Caodi_qiqiu_2", Picture));
        Draw("bunch", Part("balloons", Part("a", Picture + Touch) + Part("b", Picture + Touch, "100 0")));
        Draw("cage", Touch + Part("a", Part("star", Picture)) + Part("b", Part("star", Picture)));
        Write("cage.clips", "shine 2 loop\nat 0 1\nstar y 0 -100");
        Write("cage.tree", "a animator clips=cage\nb animator clips=cage");
        Draw("arch", Touch + Part("all", string.Concat("12345".Select(name => Part($"{name}", Picture)))));
        Write("arch.tree", string.Concat("12345".Select(name => $"all/{name} scale=0\n")));
        Draw("bottle", Touch + Part("eff", Picture, isOff: true));
        Write("bottle.tree", "eff particles rate=20 seconds=0.5 life=0.5");
        Draw("wall", Part("label", Part("b", Touch) + Part("r", Touch, "100 0")));
        Write("wall.clips", "idle,b,r 1 once\nat 0 1\n/ turn 0 0");
        Write("wall.tree", "/ animator clips=wall");
        Draw("dish", Part("area", Touch));
        Draw("plate", Part("area", Touch) + Part("min", "", "-30 -10") + Part("max", "", "30 -10"));
        Furnish($"""
            effect 997 scraps effPath=puff seconds=0.1
            {string.Concat(Enumerable.Range(2801, 4).Select(id => $"audio {id} sound{id} file=click\n"))}
            unit 11 bun drawing=thing
              dragger Normal
              is loose
            preset food
              dragger Normal
              placer RoleRelatedPlacer holdAreaType=0,2 eat=yes
              rollback Placer
            unit 12 slice drawing=thing
              is food
            unit 13 pear drawing=thing
              is food
            in Kitchen
              unit 21 bunch at=-600,-200 order=20
                custom ClickableBalloon styles=12
              unit 22 cage at=-300,-200 order=20
                custom LawnCageStars
              unit 23 arch at=-100,-200 order=20
                custom Click_Flower_Open_CB
              unit 24 bottle at=100,-200 order=20
                custom PlayOneEffMultiTImes
              unit 25 wall at=300,-200 order=20
                custom LawnPhotographFrame_CB
              unit 26 dish at=600,-200 order=20
                holder LawnPlateCover 1 area=area holdAreaType=0
              unit 27 plate at=600,-50 order=20
                holder LawnRoundPlate 1 area=area holdAreaType=2
              unit 28157 cover drawing=thing at=600,-400 order=20
            """, "bun", "slice", "pear");
    }

    void Tap(string thing, string part) => Tap(PartOf(thing, part).Position.AsVector2());

    [Fact]
    public void ABalloonPopsAloneAndOnlyOnceUntilItHasGrownBack()
    {
        var pops = 0;
        new Listeners(this).On(Events.TRIGGER_BALLOON_SUCCESS, () => pops++);
        Tap("bunch", "balloons/a");
        Assert.Equal([false, true], PartOf("bunch", "balloons").GetAllBelow<Sprite>().Select(balloon => balloon.Enabled));

        Ticks(150);
        Tap("bunch", "balloons/a");
        Assert.Equal(1, pops);
        Ticks(30);
        Tap("bunch", "balloons/a");
        Assert.Equal(2, pops);
    }

    [Fact]
    public void StarsLightUpInTurnAndGoDarkTogether()
    {
        Ticks(30);
        var dark = Heights();
        Tap(Thing("cage"));
        Tap(Thing("cage"));    // ignored: they are still lighting up
        Ticks(40);
        Assert.True(Heights() is [var first, var second] && first > second && second > dark[1]);

        Tap(Thing("cage"));
        Ticks(10);
        Assert.Equal(dark, Heights());

        static float[] Heights() => [.. Thing("cage").UnitView.TrsTazu.GetAllBelow<Sprite>().Select(star => star.Bounds.Center.Y)];
    }

    [Theory]
    [InlineData(0, "11111")]
    [InlineData(55, "00000")]
    public void ASecondTapShutsTheFlowersFromWhereverTheyAre(int secondTapAfter, string sizes)
    {
        Tap(Thing("arch"));
        Ticks(secondTapAfter);
        if (secondTapAfter > 0) Finger(1).Touch(Thing("arch")).LetGo();
        Ticks(180);
        Assert.Equal(sizes, string.Concat(PartOf("arch", "all").Children.Select(flower => flower.LocalScale.Y)));
    }

    [Fact]
    public void SpraysOverlapAndLeaveNothingBehind()
    {
        for (var i = 0; i < 3; i++) Tap(Thing("bottle"));
        Assert.Equal(4, Thing("bottle").UnitView.TrsTazu.Children.Count);
        Ticks(90);
        Assert.Single(Thing("bottle").UnitView.TrsTazu.Children);
    }

    [Fact]
    public void ThePhotoWallFinishesOneChangeBeforeTheNextAndIgnoresItsOwnButton()
    {
        var pressed = "";
        new Listeners(this).On(Events.TRIGGER_LAWN_FRAME_BTN, press => pressed += press.value);
        Tap("wall", "label/b");
        Tap("wall", "label/r");
        Ticks(70);
        Tap("wall", "label/b");
        Tap("wall", "label/r");
        Assert.Equal("br", pressed);
    }

    [Fact]
    public void TheCoverStaysAsideOverNightUntilTheDishIsEmpty()
    {
        DropOn("bun", "dish");
        ComeBack();
        Assert.False(Thing("cover").UnitView.TrsTazu.Active);
        Finger().TakeHold(Thing("bun"));
        Assert.True(Thing("cover").UnitView.TrsTazu.Active);
    }

    [Fact]
    public void FoodComesDownOntoAPlateFromAboveItAndHidesNoOther()
    {
        LetGoAbovePlate("slice");
        LetGoAbovePlate("pear");
        Assert.Equal(("plate", "plate"), (HolderOf("slice"), HolderOf("pear")));
        Assert.Equal([new(6.3f, 0.6f), new(5.7f, 0.6f)], Places());

        ComeBack();
        Assert.Equal([new(6.3f, 0.6f), new(5.7f, 0.6f)], Places());

        void LetGoAbovePlate(string food)
        {
            Finger().TakeHold(Thing(food)).Carry(PlaceOf(Thing("plate")) + new Vector2(0.35f, 0.6f)).LetGo();
            Ticks(90);
        }

        static Vector2[] Places() => [PlaceOf(Thing("slice")), PlaceOf(Thing("pear"))];
    }
}
