/*
 * Drives the bear and its garments by finger and checks who holds what, what is painted in which
 * order, and what is saved. Most tests put something on with PutOn or Carry, then compare WornBy,
 * HolderOf or Outfit with exact lists, in which the order counts. Offsets such as Belly are added
 * to the bear's present place, so they hold wherever it stands. Tests that call Reopen must enter
 * a scene and call BringBear before they go on dressing it.
 */
using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Dressing a character, and what garments do while nobody wears them.</summary>
public class WearTests : WardrobeTest
{
    static readonly string[] InOwnShirt = ["l_arm", "own l_arm", "r_arm", "own r_arm", "l_leg", "r_leg", "body", "own body"];

    /// <summary>The face is left out: it is numbered as a part of its armature.</summary>
    static string[] Outfit => [.. Seen(Bear).Where(name => name != "face")];

    /// <summary>
    /// Unlike Seen, this includes sprites that are disabled or have no picture, in the order of the
    /// nodes and not of painting.
    /// </summary>
    static Sprite[] SpritesOf(int thing) => [.. Unit(thing).UnitView.TrsTazu.GetAllBelow<Sprite>()];

    static int HeadOrder => ((TazuRoleView.RoleHead)Body.Head!).DBHead.Order;

    [Fact]
    public void A_piece_is_touched_and_stands_where_its_pictures_are()
    {
        var (hat, sprites) = (Unit(Hat), SpritesOf(Hat));
        var pictures = sprites.Select(sprite => sprite.Bounds).Aggregate((all, next) => all.Union(next));
        var touched = hat.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider!.Bounds;
        Assert.True(Vector2.Distance(pictures.Min, touched.Min) + Vector2.Distance(pictures.Max, touched.Max) < 0.001f);
        // The back is 50 pixels high and moved up by 0.3, so it ends at 0.8, above the fore's 0.6.
        Assert.Equal(0.8f, pictures.Size.Y, 0.06f);    // the back is moved up
        Assert.Equal(pictures.Min.Y, hat.TrsSortRoot.Position.Y, 0.001f);
        Assert.Equal(["x/fore", "x/stone", "x/back"], Seen(hat));    // layer by layer, as they first appear in the row
    }

    /// <summary>
    /// The height is the middle number of the garment's roleNodes: 1 for the hat, 0 for the others.
    /// It is measured from the part, which must be the direct parent of the garment's view.
    /// </summary>
    [Theory]
    [InlineData(Hat, "bodyRoot/head/clothes", 1)]
    [InlineData(Glasses, "bodyRoot/head/eye", 0)]
    [InlineData(Mask, "bodyRoot/head/mouse", 0)]
    [InlineData(Scarf, "bodyRoot/body/body", 0)]
    public void A_piece_sits_upright_at_its_part_though_the_head_was_tilted(int thing, string part, float height)
    {
        PutOn(thing);
        var view = Unit(thing).UnitView.TrsTazu;
        Assert.Equal(Bear.UnitView.TrsTazu.Find(part), view.Parent);
        Assert.Equal((new Vector3(0, height, 0), 0, Vector3.One), (view.LocalPosition, view.LocalAngle, view.LocalScale));
    }

    [Fact]
    public void A_hat_lies_around_the_head_and_a_scarf_between_dress_and_chin()
    {
        PutOn(Hat, Scarf, Cape);
        // The two x/back belong to hat and cape. The range drops only the last entry, "own body",
        // because the cape has a picture for the body and none for the arms. Then come the scarf's
        // stone and the hat's fore and stone. Outfit omits the face, so the next line checks the
        // head's place between scarf and hat.
        Assert.Equal(["x/back", "x/back", .. InOwnShirt[..^1], "x/body", "x/stone", "x/fore", "x/stone"], Outfit);
        Assert.InRange(HeadOrder, SpritesOf(Scarf)[0].Order + 1, SpritesOf(Hat)[0].Order - 1);
    }

    [Theory]
    [InlineData(Dress, "l_arm r_arm r_leg body x/leg x/arm x/body")]
    [InlineData(Shorts, "l_arm own_l_arm r_arm own_r_arm l_leg r_leg body own_body x/leg x/leg")]
    [InlineData(Cape, "x/back l_arm own_l_arm r_arm own_r_arm l_leg r_leg body x/body")]
    [InlineData(Fairy, "x/wing x/back l_arm own_l_arm r_arm own_r_arm l_leg r_leg body x/body")]
    [InlineData(Ghost, "r_arm own_r_arm l_leg r_leg body x/arm x/body")]
    public void Clothes_replace_the_own_shirt_part_by_part_and_give_it_back(int clothes, string seen)
    {
        // The second round would show anything that the first left hidden or painted on the bear.
        for (var round = 0; round < 2; round++)
        {
            PutOn(clothes);
            Assert.Equal(seen.Replace("own_", "own ", StringComparison.Ordinal), string.Join(' ', Outfit));
            Assert.Equal(clothes == Ghost, Body.Body!.ClothesRender!.Order > HeadOrder);

            Send(Events.TRY_ROLLBACK_TARGET_UNIT, Unit(clothes).UnitIndex);
            Ticks(60);
            Assert.Equal(InOwnShirt, Outfit);
            Assert.Equal(["x/folded"], Seen(Unit(clothes)));
        }
    }

    /// <summary>
    /// At x 0.7 the hat is over the body, which ends at 0.8, and over the hand, which begins at
    /// 0.6, and wearing wins. At 0.95 only the hand is left. The cap has no head=yes and the
    /// glasses have hand=no, so both fall to the floor.
    /// </summary>
    [Theory]
    [InlineData(Hat, 0.7f, 0.8f, EPlacerHandleType.Wear)]    // over body and hand at once
    [InlineData(Hat, 0.95f, 0.8f, EPlacerHandleType.RightHand)]
    [InlineData(Hat, 0, 2.9f, EPlacerHandleType.Head)]
    [InlineData(Cap, 0, 2.9f, EPlacerHandleType.Invalid)]
    [InlineData(Glasses, 0.95f, 0.8f, EPlacerHandleType.Invalid)]
    public void Where_it_is_let_go_says_what_happens_and_without_a_use_it_falls(int thing, float x, float y, EPlacerHandleType use)
    {
        Carry(thing, PlaceOf(Bear) + new Vector2(x, y));
        // A thing without an entry yields the enum's default value, which the falling cases expect
        // to be Invalid.
        Assert.Equal(use, Bear.RolePlacerDict.GetValueOrDefault(Unit(thing).UnitIndex.InsId));
        Assert.Equal(use == EPlacerHandleType.Invalid ? Floor : Bear.TazuUnitCfg.id, HolderOf(thing));
    }

    [Fact]
    public void A_sleeper_takes_nothing_and_gives_nothing_up()
    {
        PutOn(Hat);
        Drag(PlaceOf(Bear) + Belly, PlaceOf(Unit(Bed)));
        Ticks(60);
        Assert.True(Body.IfLying);

        // The bed turns its sleeper by 90, so an offset upwards from the feet would miss; the
        // collider's centre is used instead.
        Carry(Scarf, Bear.RoleUnitView!.CheckCollider!.Bounds.Center);
        Assert.Equal(Floor, HolderOf(Scarf));
        // The finger starts on the hat but takes the whole bear: the hat stays on, and the bear is
        // out of bed.
        Drag(SpritesOf(Hat)[0].Bounds.Center, new(3, -3));
        Assert.Equal([Hat], WornBy(Bear));
        Assert.False(Body.IfLying);
    }

    [Fact]
    public void Wings_dont_stick_out_of_a_bed()
    {
        PutOn(Fairy);
        Assert.Equal(2, PiecesBehind());
        Drag(PlaceOf(Bear) + Belly, PlaceOf(Unit(Bed)));
        Ticks(60);
        Assert.Equal((true, 0), (Body.IfLying, PiecesBehind()));
        Drag(PlaceOf(Unit(Bed)), new(3, -3));
        Ticks(60);
        Assert.Equal((false, 2), (Body.IfLying, PiecesBehind()));

        // Enabled is not asked for, so merely disabling the wings would still count as 2. In bed
        // their pictures must be gone from the bear's nodes.
        static int PiecesBehind() => Bear.UnitView.TrsTazu.GetAllBelow<Sprite>()
            .Count(sprite => sprite.Picture?.Address is { } picture && (picture.EndsWith("x/wing") || picture.EndsWith("x/back")));
    }

    [Fact]
    public void A_hat_takes_the_place_of_what_is_on_its_head()
    {
        Carry(Cup, PlaceOf(Bear) + AboveHead);
        Assert.NotNull(Bear.HeadItem);
        PutOn(Hat, Cap);
        var record = (RoleHolderDirty)Bear.BehaviourDirty!;
        // The record must follow too: head is back to 0 once the cup is pushed off, and roleWears
        // keeps only the cap, which in turn replaced the hat.
        Assert.Equal((0, Unit(Cap).UnitIndex.InsId), (record.head, Assert.Single(record.roleWears)));
        Assert.Equal((null, Floor, Floor), (Bear.HeadItem, HolderOf(Cup), HolderOf(Hat)));
    }

    [Fact]
    public void The_old_dress_lands_at_the_feet()
    {
        PutOn(Dress, Cape);
        Assert.Equal(Floor, HolderOf(Dress));
        var (feet, dress) = (Bear.TrsDropRoot.Position, Unit(Dress).TrsDropRoot.Position);
        Assert.Equal(feet.X, dress.X, 0.01f);
        Assert.Equal(feet.Y - 0.3f, dress.Y, 0.05f);
    }

    [Fact]
    public void A_finger_pulls_off_the_hat_but_on_the_dress_it_takes_the_bear()
    {
        PutOn(Hat, Dress);
        // The finger holds the bear 0.5 above its feet, so ending at y -2.5 sets the feet down at
        // -3.
        Drag(PlaceOf(Bear) + Belly, new(2, -2.5f));
        Ticks(90);
        Assert.Equal([Hat, Dress], WornBy(Bear));
        Assert.Equal(2, PlaceOf(Bear).X, 0.1f);

        // The head is 1.42 above the feet and the hat sits 1 higher, so its 0.6 high fore spans
        // about 2.4 to 3. At 2.6 the finger is over both hat and bear, whose collider ends at 2.7,
        // and the hat must win.
        Drag(PlaceOf(Bear) + new Vector2(0, 2.6f), new(-1, -3));
        Ticks(90);
        Assert.Equal([Dress], WornBy(Bear));
        Assert.Equal([Unit(Dress).UnitIndex.InsId], ((RoleHolderDirty)Bear.BehaviourDirty!).roleWears);
        Carry(Hat, new(-2, -3));    // it can be taken hold of again
        Assert.Equal((Floor, 0), (HolderOf(Hat), Unit(Hat).UnitView.TrsTazu.Angle));
    }

    [Fact]
    public void All_five_types_are_worn_the_next_day_in_another_scene()
    {
        PutOn(Hat, Glasses, Mask, Scarf, Fairy);
        var dressed = Outfit;
        Reopen();
        Enter(Elsewhere);
        BringBear();
        Assert.Equal([Hat, Glasses, Mask, Scarf, Fairy], WornBy(Bear));
        Assert.Equal(dressed, Outfit);
    }

    // Heaps

    [Fact]
    public void Clothes_pile_up_and_go_along_with_the_lowest_which_then_cannot_be_worn()
    {
        var dress = SpritesOf(Dress)[0];
        Carry(Shorts, dress.Bounds.Center + new Vector2(0.3f, 0.3f));
        Carry(Hat, dress.Bounds.Min + new Vector2(0.2f, 0.1f));
        Assert.Equal((Dress, Floor), (HolderOf(Shorts), HolderOf(Hat)));
        // Wherever the shorts were let go over the dress, they land at the middle of its width, a
        // fifth of its height from the bottom.
        var landing = dress.Bounds.Min + dress.Bounds.Size * new Vector2(0.5f, 0.2f);
        Assert.True(Vector2.Distance(landing, Unit(Shorts).TrsDropRoot.Position.AsVector2()) < 0.01f);
        Assert.True(SpritesOf(Shorts)[0].Order > dress.Order);

        // This is the hat's first place in the room, -800,480 in pixels, out of the way of the
        // dress.
        Carry(Hat, new(-8, -4.8f));
        Reopen();
        Enter(Room);
        BringBear();
        PutOn(Dress);
        Assert.Empty(WornBy(Bear));
        Carry(Dress, PlaceOf(Bear) + Hand);
        Assert.Equal((Dress, Dress), (Bear.RighthandItem?.TazuUnitCfg.id, HolderOf(Shorts)));
    }

    [Fact]
    public void What_a_sitter_takes_off_falls_past_the_clothes_at_its_feet()
    {
        PutOn(Dress);
        Drag(PlaceOf(Bear) + Belly, PlaceOf(Unit(Sofa)));
        Ticks(60);
        Assert.True(Body.ifSeated);
        // The shorts are moved by hand to just below the sitter's feet, in the path of the falling
        // dress. Its holder must still be the floor and not the shorts, although clothes can pile
        // up.
        Unit(Shorts).UnitView.TrsTazu.Position = Bear.TrsDropRoot.Position - new Vector3(0, 0.5f, 0);

        Carry(Cape, PlaceOf(Bear) + Eyes);
        Assert.Equal([Cape], WornBy(Bear));
        Assert.Equal(Floor, HolderOf(Dress));
    }

    // Hat stand and brush

    [Theory]
    [InlineData(Hat, HatStand)]
    [InlineData(Cup, HatStand)]
    [InlineData(Glasses, Floor)]
    [InlineData(Dress, Floor)]
    public void Of_all_garments_the_hat_stand_takes_only_hats(int thing, int holder)
    {
        Carry(thing, PlaceOf(Unit(HatStand)));
        Assert.Equal(holder, HolderOf(thing));
    }

    [Fact]
    public void The_brush_paints_only_eyes_and_then_goes_home()
    {
        var (home, face) = (PlaceOf(Unit(Brush)), ((TazuRoleView.RoleHead)Body.Head!).DBHead);
        var finger = Finger().TakeHold(Unit(Brush)).Carry(PlaceOf(Bear) + Belly);
        Ticks(20);
        Assert.DoesNotContain(TazuRoleView.RoleHead.EyeShadowAnims, face.Plays);

        // Finger places are in pixels, so the way of 1.4 units from belly to eyes is multiplied by
        // DragMoveRatio.
        finger.Move(finger.Place + (Eyes - Belly) * Game.DragMoveRatio);
        Ticks(60);
        finger.LetGo();
        // Plays is passed as a predicate over the names in EyeShadowAnims: over the belly none of
        // them may play, over the eyes exactly one.
        Assert.Single(TazuRoleView.RoleHead.EyeShadowAnims, face.Plays);
        Assert.Equal((Floor, home), (HolderOf(Brush), PlaceOf(Unit(Brush))));
    }
}
