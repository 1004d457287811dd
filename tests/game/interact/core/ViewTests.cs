using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class ViewTests : PlayTest
{
    static tazuAssetItem Looks(string drawing) => new() { assetPath = drawing };

    static int[] Orders(Node node) => [.. node.GetAllBelow<Renderer>(inactiveToo: true).Select(renderer => renderer.Order)];

    [Fact]
    public void What_a_mask_cuts_lies_between_its_two_orders()
    {
        Toys.Draw("box", Vector2.Zero, "a", "window/1", "window/2", "b");
        Open();
        var view = new TazuCustomView(default, null, Looks("box"));
        var window = view.TrsTazu.Find("window")!;
        window.Get<Sprite>()!.Destroy();
        var mask = window.Add<SpriteMask>();

        view.ReOrder(9, ifSaveOrder: true);
        Assert.Equal([11, 12, 13, 15, 16, 18], Orders(view.TrsTazu));
        Assert.Equal((14, 17), (mask.BackOrder, mask.FrontOrder));
        Assert.Equal(new TazuRenderOrder(10, 18), view.RenderOrder);

        view.ReOrder(50, ifSaveOrder: false);
        Assert.Equal(59, Orders(view.TrsTazu)[^1]);
        Assert.Equal(new TazuRenderOrder(10, 18), view.RenderOrder);
    }

    [Fact]
    public void A_hat_has_a_part_behind_the_head_and_one_before_it()
    {
        Toys.Draw("hat", Vector2.Zero, "fore/1", "fore/2", "back/1");
        Toys.Draw("crown", Vector2.Zero);
        Open();
        var hat = new TazuHeadwearForeBackView(default, null, Looks("hat"));
        hat.ReOrder(100, ifSaveOrder: true);
        Assert.Equal([103, 104], Orders(hat.BackNode!));
        Assert.Equal([106, 107, 108], Orders(hat.ForeNode!));
        Assert.Equal(new TazuRenderOrder(101, 108), hat.RenderOrder);

        var crown = new TazuHeadwearForeBackView(default, null, Looks("crown"));
        crown.ReOrder(100, ifSaveOrder: true);
        Assert.Equal(new TazuRenderOrder(101, 103), crown.RenderOrder);
    }

    [Fact]
    public void Under_a_cover_it_shows_only_through_its_masks()
    {
        Toys.Draw("cake", Vector2.Zero, "cherry");
        Open();
        var (cake, other) = (new TazuSpritesView(default, null, Looks("cake")), new TazuSpritesView(default, null, Looks("cake")));
        Send(Events.CHANGE_VIEW_UNDER_SPRITE_MASK, cake);
        Assert.All(cake.Sprites, sprite => Assert.Equal(MaskInteraction.VisibleInside, sprite.MaskInteraction));
        Assert.All(other.Sprites, sprite => Assert.Equal(MaskInteraction.None, sprite.MaskInteraction));
        Send(Events.RESET_VIEW_NORMAL_MASK_STATE, cake);
        Assert.All(cake.Sprites, sprite => Assert.Equal(MaskInteraction.None, sprite.MaskInteraction));
    }
}
