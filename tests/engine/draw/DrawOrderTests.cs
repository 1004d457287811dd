/*
 * Puts sprites into a world, draws it, and reads the order of drawing back as a string of names,
 * the lowest first. Put gives a sprite a colour and notes its name under it; Seen looks up the
 * colour of every quad in the draw list. Lights and shades aren't made by Put, so tests that use
 * them must add their colours to the names themselves before calling Seen.
 */
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

/// <summary>What lies over what. Each sprite has a colour of its own, by which it is known again in the list.</summary>
public class DrawOrderTests : WorldTest
{
    readonly Picture dot;
    readonly Camera camera;
    readonly Dictionary<uint, string> names = [];

    public DrawOrderTests()
    {
        dot = World.Drawing.LivePictures.Add("dot", new byte[4], 1, 1);
        camera = new Node("eye").Add<Camera>();
    }

    Sprite Put(string name, Node? parent = null, int order = 0)
    {
        // The steps of 1/255 give each sprite a red of its own. Add would throw if a colour were
        // taken twice.
        var color = new Color((names.Count + 1) / 255f, 0, 0);
        names.Add(color.Premultiplied, name);
        return new Node(name, parent).Add(new Sprite { Picture = dot, Color = color, Order = order });
    }

    string Seen()
    {
        var seen = new List<string>();
        var list = World.Drawing.Show(camera);
        foreach (var command in list.Commands)
            for (var quad = command.FirstQuad; quad < command.FirstQuad + command.QuadCount; quad++)
            {
                // A quad has four corners and the first one's colour is enough. A quad of unknown
                // colour throws here, so nothing unexpected is drawn unnoticed.
                var name = names[list.Vertices[quad * 4].Color];
                // Brackets mark what is drawn through a mask.
                seen.Add(command.MaskCount == 0 ? name : $"({name})");
            }
        return string.Join(' ', seen);
    }

    [Fact]
    public void Layer_comes_before_order_and_order_before_age()
    {
        var carpet = Put("carpet", order: 5);
        var table = Put("table", order: 5);
        Put("wall", order: -3);
        Put("bubble", order: -9).SortingLayer = SortingLayer.TazuRoleUI;
        Assert.Equal("wall carpet table bubble", Seen());

        carpet.Order = 6;
        Assert.Equal("wall table carpet bubble", Seen());
        // Back at order 5 the carpet lies under the table again: age counts from when it was made,
        // not from the last change.
        carpet.Order = 5;
        Assert.Equal("wall carpet table bubble", Seen());

        // The copy has the table's colour and so appears under the same name. Switching the carpet
        // off and on must not make it younger.
        table.Node.Clone();
        carpet.Node.Active = false;
        carpet.Node.Active = true;
        Assert.Equal("wall carpet table table bubble", Seen());
    }

    [Fact]
    public void A_group_is_one_block_wherever_it_hangs()
    {
        var bear = new Node("bear");
        var group = bear.Add(new SortingGroup { Order = 2 });
        Put("body", bear, order: 1);
        var hat = Put("hat", bear, order: 900);
        var shelf = Put("shelf", order: 1);
        Put("door", order: 3);
        // The hat's 900 counts only inside the bear, which as a whole lies at 2, between shelf and
        // door.
        Assert.Equal("shelf body hat door", Seen());

        hat.Node.SetParent(shelf.Node);
        // Away from the bear, the hat's own 900 counts against the others and puts it on top.
        Assert.Equal("shelf body door hat", Seen());
        hat.Node.SetParent(bear);
        group.Enabled = false;
        // Without the group, body and shelf both have order 1, and the body is older.
        Assert.Equal("body shelf door hat", Seen());
        group.Enabled = true;
        group.Order = 4;
        Assert.Equal("shelf door body hat", Seen());
        bear.Destroy();
        Assert.Equal("shelf door", Seen());
    }

    [Fact]
    public void A_lamp_shines_when_shade_lies_over_everything_and_not_by_day()
    {
        names.Add(Color.White.Premultiplied, "shine");
        // At half shade the shine has a third of its strength; the colour must match exactly to be
        // found.
        names.Add(Color.White.WithAlpha(1 / 3f).Premultiplied, "dim shine");
        var bear = new Node("bear");
        bear.Add(new SortingGroup { Order = 2 });
        var lantern = Put("lantern", bear);
        new Node("shine", lantern.Node).Add(new Light { Picture = dot });
        Put("table", order: 5);
        Assert.Equal("lantern table", Seen());

        var shade = new Node("shade")
            .Add(new Sprite { Picture = dot, Material = Material.Shade, SortingLayer = SortingLayer.Shade, Color = new Color(0, 0, 1) });
        names.Add(shade.Color.Premultiplied, "shade");
        Assert.Equal("lantern table shade shine", Seen());
        names.Add(shade.Color.WithAlpha(0.5f).Premultiplied, "dusk");
        shade.Alpha = Sprite.FullShade / 2;
        Assert.Equal("lantern table dusk dim shine", Seen());
        shade.Alpha = 0;
        // A shade with alpha 0 isn't drawn, and its lamps go out with it.
        Assert.Equal("lantern table", Seen());
    }

    [Fact]
    public void The_shine_of_flames_goes_out_with_them()
    {
        names.Add(Color.White.Premultiplied, "shine");
        var shade = new Node("shade")
            .Add(new Sprite { Picture = dot, Material = Material.Shade, SortingLayer = SortingLayer.Shade, Color = new Color(0, 0, 1) });
        names.Add(shade.Color.Premultiplied, "shade");
        var flames = new Node("flames").Add<Particles>();
        new Node("shine", flames.Node).Add(new Light { Picture = dot });

        Assert.Equal("shade shine", Seen());
        flames.Stop();
        // The light hangs below the particles and ends with them, though the shade that makes it
        // visible is still there.
        Assert.Equal("shade", Seen());
    }

    [Fact]
    public void A_group_put_on_an_armature_later_takes_it_in()
    {
        var bear = new Node("bear");
        Put("body", bear);
        bear.Add(new SomeArmature { Order = 1 });
        Put("chair", order: 5);
        Assert.Equal("body chair", Seen());
        bear.Add(new SortingGroup { Order = 9 });
        // Both groups sit on one node. The one added later decides, so the body moves from 1 to 9,
        // past the chair at 5.
        Assert.Equal("chair body", Seen());
    }

    sealed class SomeArmature : SortingGroup;

    [Fact]
    public void A_mask_cuts_what_asks_for_it_between_its_orders()
    {
        foreach (var (name, order) in new[] { ("below", 10), ("in1", 12), ("in2", 13), ("above", 16) })
            Put(name, order: order).MaskInteraction = MaskInteraction.VisibleInside;
        Put("free", order: 14);
        new Node("mask").Add(new SpriteMask { Picture = dot, BackOrder = 11, FrontOrder = 15 });
        // The mask reaches from 11 to 15. Sprites at 10 and 16 want to be inside a mask and find
        // none, so they vanish; the free one at 14 never asked and is drawn whole.
        Assert.Equal("(in1) (in2) free", Seen());
    }

    [Fact]
    public void A_camera_sees_its_layers_and_what_lies_in_its_view()
    {
        Put("room");
        Put("button").Node.Layer = Layer.UI;
        Put("far away").Node.LocalPosition = new Vector3(30, 0, 0);
        Assert.Equal("room", Seen());
        camera.Sees.Add(Layer.UI);
        Assert.Equal("room button", Seen());
        camera.Node.LocalPosition = new Vector3(30, 0, 0);
        // The camera now looks at x 30, and the button is left behind like the room, although its
        // layer is still seen.
        Assert.Equal("far away", Seen());
    }
}
