using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class CakeTests : KitchenTest
{
    public CakeTests()
    {
        var looks = Part("back", Picture) + Part("raw", Picture) + Part("cooked", Picture);
        Draw("tin", looks + Part("allfigure", Part("1", Picture) + Part("2", Picture)) + Part("validate") + Touch);
        Draw("bowl", Part("liquid", Part("drop") + Part("end") + Part("validate")) + Part("validate") + Touch);
        Write("bowl.tree", "/ animator\nliquid/drop particles waits rate=10");
        Draw("oven", Part("area", Touch));
        Furnish("""
            preset tin
              custom CakeContainer 1 state=Empty baked=sound5029
              custom FigureCake 1 sound=sound5045
              dragger TazuDragCakeEat
              is loose
            unit 11 tin
              is tin
            unit 12 spare drawing=tin
              is tin
            unit 13 bowl
              custom CakeLiquidContainer 1 state=Full
              dragger DragCakeliquid
              is loose
            unit 14 topper drawing=bowl
              custom FigureCakeTrigger 1 figure=Figure2
              dragger TazuDraggerFigure
              is loose

            in Kitchen
              unit 21 oven at=400,0 order=20
                holder OvenHolder 1 area=area
            """, "tin", "spare", "bowl", "topper");
    }

    static string Look => string.Join(' ',
        ((string[])["back", "raw", "cooked", "allfigure/1", "allfigure/2"]).Where(part => PartOf("tin", part).Active));

    static void ShutOven() => Send(Events.TRY_TO_OPEN_OVEN, new(0, ESwitchState.Off));

    void Use(string tool)
    {
        var place = PlaceOf(Thing(tool));
        HoldOver(tool, "tin").Carry(place).LetGo();
        Ticks(90);
    }

    [Fact]
    public void ACakeIsPouredBakedAndDecoratedInThatOrder()
    {
        DropOn("tin", "oven");
        ShutOven();
        Use("topper");
        Assert.Equal("back", Look);

        Use("bowl");
        Use("topper");
        ComeBack();
        Assert.Equal("back raw", Look);

        ShutOven();
        Use("bowl");
        Use("topper");
        ComeBack();    // the empty spare tin is loaded too, and must leave this figure alone
        Assert.Equal("cooked allfigure/2", Look);
        Assert.Empty(Sounds);

        Send(Events.TRY_TO_EMPTY_CAKE_CONTIANER, new(Thing("tin").UnitIndex, ECakeState.Cooked));
        ComeBack();
        Assert.Equal("back", Look);
    }

    [Fact]
    public void ATinThatHasLeftTheOvenIsNotBaked()
    {
        Use("bowl");
        DropOn("tin", "oven");
        DropOn("tin", "spare");
        ShutOven();
        Assert.Equal("back raw", Look);
    }
}
