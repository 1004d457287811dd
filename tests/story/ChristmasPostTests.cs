using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Postcards from the Christmas village: they are printed at the desk, lie about, and are posted.</summary>
public class ChristmasPostTests : MealTest
{
    const int Village = 37;

    public ChristmasPostTests() => Enter(Village);

    int Pictures => World.Files.List("Capture").Count();

    static UIPanelID Window => GameCore.Modules.GuiModule.CurShowPanelID;

    static int Prints => GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.GenPostcard)!.Node.Find("bg/mask")!.Children.Count;

    static Picture? PictureOn(ITazuUnit card) => card.UnitView.TrsTazu.Find("cover")!.Get<Sprite>()!.Picture;

    ITazuUnit MakeCard()
    {
        var earlier = All("postcard").ToList();
        Tap("desk");
        Do("tap 500 400");
        Do("tap btn_confirm");
        Do("wait 2");
        return Assert.Single(All("postcard").Except(earlier));
    }

    [Fact]
    public void A_card_shows_what_was_printed_on_it_also_tomorrow_until_it_is_posted()
    {
        Tap("desk");
        Do("tap 768 300");
        Do("tap 1754 326");    // the star
        Do("tap 768 300");
        Do("tap 100 700");     // beside the card
        Assert.Equal((UIPanelID.GenPostcard, 2), (Window, Prints));
        Do("tap btn_confirm");
        Do("wait 2");

        var card = Thing("postcard");
        Assert.Equal(("desk", UIPanelID.TazuInteract), (Holder("postcard"), Window));
        Assert.Equal(new Vector2(1100, 684), PictureOn(card)!.Size);
        Assert.Equal(1.389f, card.UnitView.TrsTazu.Find("cover")!.Get<Sprite>()!.Bounds.Size.X, 0.01f);

        Reopen();
        Enter(Village);
        Assert.Equal(("desk", new Vector2(1100, 684)), (Holder("postcard"), PictureOn(Thing("postcard"))!.Size));

        Carry("postcard", Middle("postbox"));
        Do("wait 1");
        Assert.Empty(All("postcard"));
        Assert.True(TazuInteractUtils.Instance.SaveAll());
        Assert.Equal(0, Pictures);
    }

    [Fact]
    public void Two_cards_are_two_pictures_and_going_back_makes_none()
    {
        var (first, second) = (MakeCard(), MakeCard());
        Assert.NotSame(PictureOn(first), PictureOn(second));
        Tap("desk");
        Do("tap 500 400");
        Do("tap tl/btn_back");
        Do("wait 1");
        Assert.Equal((2, 2), (All("postcard").Count(), Pictures));
    }

    [Fact]
    public void A_card_that_cannot_be_saved_stays_on_its_page()
    {
        World.Files.Disk = FailingDisk.Full;
        Tap("desk");
        Do("tap 500 400");
        Do("tap btn_confirm");
        Do("wait 1");
        Assert.Equal((UIPanelID.GenPostcard, 1), (Window, Prints));
        Assert.Empty(All("postcard"));

        World.Files.Disk = new Disk();
        Do("tap btn_confirm");
        Do("wait 2");
        Assert.True(TazuInteractUtils.Instance.SaveAll());
        Assert.Equal(("desk", 1), (Holder("postcard"), Pictures));
    }
}
