using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A wedding on the lawn, and its photos.</summary>
public class WeddingTests : MealTest
{
    const int Lawn = 28, Downstairs = 40;

    public WeddingTests() => Enter(Lawn);

    int PhotoFiles => World.Files.List("Capture").Count();

    static CameraPhoto_CB PrintOf(ITazuUnit photo) => photo.GetTargetBehaviourDecorator<CameraPhoto_CB>()!;

    /// <summary>The pixels that a photo shows, as they lie on their page.</summary>
    static byte[] PixelsOf(ITazuUnit photo)
    {
        var picture = photo.UnitView.TrsTazu.Find("photo")!.Get<Sprite>()!.Picture!;
        var shown = new Snapshot((int)picture.Size.X, (int)picture.Size.Y);
        using var canvas = new RenderTexture(shown.Width, shown.Height);
        canvas.Draw(picture, Matrix3x2.CreateTranslation(-picture.Place.Min) * Matrix3x2.CreateScale(1 / Picture.UnitsPerPixel));
        canvas.ReadInto(shown);
        return shown.Pixels;
    }

    void TapOn(string name, string part)
    {
        GoTo(CentreOf(name, part).X);
        new Finger(World).Press(OnScreen(new(CentreOf(name, part), 0))).LetGo();
        Do("wait 1");
    }

    ITazuUnit Shoot()
    {
        var earlier = All("snapshot").ToList();
        TapOn("stork_camera", "cam");
        return Assert.Single(All("snapshot").Except(earlier));
    }

    [Fact]
    public void The_flowers_open_a_balloon_pops_and_a_guest_gets_cake()
    {
        Tap("arch");
        Do("wait 10");
        Assert.All(NodeOf("arch", "all").Children, flower => Assert.Equal(Vector3.One, flower.LocalScale));

        Tap("bunch_right");
        Assert.Single(NodeOf("bunch_right", "balloons").Children, balloon => !balloon.Get<Sprite>()!.Enabled);

        var guest = BringFriendTo(OnTheFloor(13));
        GoTo(15);
        var finger = new Finger(World).Touch(Thing("wedding_cake"));
        var slice = The<TazuDraggerGenerateArea>("wedding_cake").CurCreateUnit!;
        finger.Move(finger.Place + new Vector2(0, 30)).Move(OnScreen(new(Middle("dish"), 0))).LetGo();
        Do("wait 1");
        Assert.Equal(("dish", false), (slice.Holder()?.TazuUnitCfg.unitName, NodeOf("dish_cover", "").Active));

        Reopen();
        Enter(Lawn);
        Feed(Assert.Single(Slices()), guest);
        Assert.Empty(Slices());
        Assert.True(NodeOf("dish_cover", "").Active);
    }

    [Fact]
    public void Slices_that_taps_have_cut_lie_side_by_side_and_a_child_may_heap_them()
    {
        for (var i = 0; i < 4; i++) Tap("wedding_cake");
        var places = Slices().Select(slice => slice.Place().X).Order().ToList();
        Assert.Equal(4, places.Count);
        Assert.All(places.Zip(places.Skip(1)), pair => Assert.True(pair.Second - pair.First > 0.3f));

        var there = new Vector2(13, -5.1f);
        var heap = Slices().Take(2).ToList();
        foreach (var slice in heap) Drop(slice, there);
        Assert.InRange(MathF.Abs(heap[0].Place().X - heap[1].Place().X), 0, 0.1f + 2 * Finger.Miss);
    }

    static IEnumerable<ITazuUnit> Slices() => All("slice_pink").Concat(All("slice_mint"));

    [Fact]
    public void The_couple_is_photographed_and_the_picture_still_hangs_the_next_day()
    {
        var ofNobody = PixelsOf(Shoot());
        var couple = (BringFriendTo(Middle("pose_left")), BringFriendTo(Middle("pose_right")));
        Assert.Equal(("pose_left", "pose_right"), (Holder(couple.Item1), Holder(couple.Item2)));
        TapOn("photo_wall", "label/b");

        var photo = Shoot();
        var ofCouple = PixelsOf(photo);
        Assert.NotEqual(ofNobody, ofCouple);
        Drop(photo, NodeOf("frames", "areas/place3").Position.AsVector2());

        Reopen();
        Enter(Lawn);
        Assert.Equal(ofCouple, PixelsOf(Thing("snapshot", on: "frames")));
        Assert.Equal(ofNobody, PixelsOf(Thing("snapshot", on: "stork_camera")));
        Assert.Equal(2, PhotoFiles);
    }

    [Fact]
    public void Photos_hang_in_the_frame_over_which_they_are_let_go_and_are_still_there_the_next_day()
    {
        var frame = NodeOf("frames", "areas/place3").Position.AsVector2();
        for (var photos = 0; photos < 4; photos++) Drop(Shoot(), frame);
        Assert.Equal([0, 0, 4], PhotosInFrames());
        Reopen();
        Enter(Lawn);
        Assert.Equal([0, 0, 4], PhotosInFrames());

        static IEnumerable<int> PhotosInFrames() => NodeOf("frames", "areas").Children.Select(
            place => All("snapshot").Count(photo => Vector2.Distance(photo.Place(), place.Position.AsVector2()) < 0.2f));
    }

    [Fact]
    public void The_newest_photo_lies_on_top_also_the_next_day()
    {
        Shoot();
        var second = Shoot();
        Shoot();
        Events.TRY_ROLLBACK_TARGET_UNIT.Send(second.UnitIndex);
        Shoot();
        var newest = PrintOf(Shoot()).CaptureData!.ID;
        Assert.Equal(newest, Uppermost());

        Reopen();
        Enter(Lawn);
        Assert.Equal(newest, Uppermost());

        static string Uppermost() => PrintOf(All("snapshot").MaxBy(photo => photo.RenderOrder.OrderMax)!).CaptureData!.ID;
    }

    [Fact]
    public void The_rabbit_takes_a_photo_home_and_back_and_the_bin_takes_its_file()
    {
        const string Rabbit = "rabbit";
        BringFriendTo(OnTheFloor(-17), Rabbit);
        var photo = Shoot();
        var taken = PixelsOf(photo);
        Drop(photo, Part(Rabbit, TazuRoleView.EBodyColliderType.RightHand));

        Enter(Downstairs);
        Assert.Equal(taken, PixelsOf(Thing("snapshot", on: Rabbit)));

        Enter(Lawn);
        TapOn("photo_wall", "label/r");
        Shoot();    // would take the first photo's room on the page, if that had been given up
        Assert.Equal(taken, PixelsOf(Thing("snapshot", on: Rabbit)));

        Reopen();
        Enter(Lawn);
        Assert.Equal(taken, PixelsOf(Thing("snapshot", on: Rabbit)));

        Hold(Thing("snapshot", on: Rabbit), OnTheFloor(5)).Carry(OnTop("frogbin")).LetGo();
        Do("wait 3");
        Assert.Single(All("snapshot"));
        ReopenAfterPowerCut();
        Enter(Lawn);
        Assert.Equal(taken, PixelsOf(Thing("snapshot", on: Rabbit)));

        Hold(Thing("snapshot", on: Rabbit), OnTheFloor(5)).Carry(OnTop("frogbin")).LetGo();
        Do("wait 3");
        Enter(Downstairs);
        Assert.Equal(1, PhotoFiles);
    }
}
