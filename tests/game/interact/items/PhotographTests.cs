using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class PhotographTests : KitchenTest
{
    public PhotographTests()
    {
        Draw("camera", Part("cam", Touch) + Part("captureroot", place: "0 150") + Part("area", Touch, "0 150"));
        Write("camera.tree", "photoCam at=-600,0 photocamera size=100,80");
        Draw("photo", Part("photo", Picture) + Touch);
        Draw("flag", """
            <rect x="-200" y="-200" width="200" height="200" fill="#ff0000"/>
            <rect x="0" y="-200" width="200" height="200" fill="#0000ff"/>
            """ + Part("window", """<rect x="-200" y="0" width="200" height="200" fill="#ffffff"/>""" + Part("view", """
            <rect x="-200" y="0" width="400" height="200" fill="#00ff00"/>
            """)));
        Write("flag.tree", "window mask\nwindow/view sprite inside");
        var corners = Part("min", place: "-10 10") + Part("max", place: "10 -10");
        Draw("frames", Part("area", Touch) + Part("areas", Part("1", corners, "-200 0") + Part("2", corners, "100 0")));
        Furnish("""
            audio 3603 shutter file=click
            unit 11 photo
              custom Photo 1
              dragger Normal
              placer RoleRelatedPlacer holdAreaType=2
              rollback GenCameraPhoto
            in Kitchen
              unit 21 flag at=-600,-200 order=20
              unit 22 camera at=0,-200 order=20
                holder Photograph 1 area=area holdAreaType=2 photo=photo relatedStrVals=60;40
              unit 23 frames at=400,-200 order=20
                holder LawnPhotoShelf 1 area=area holdAreaType=2
            """);
    }

    static int Photos => Game.CurScene!.SceneUnitDict.Keys.Count(unit => unit.Uid == 11);

    void Shoot() => Tap(Thing("camera"));

    [Fact]
    public void APhotoShowsTheMiddleOfWhatStoodBeforeTheCameraAndAllOfItAfterARestart()
    {
        Shoot();
        Ticks(60);
        Assert.Equal(new Vector2(60, 40), PartOf("photo", "photo").Get<Sprite>()!.Picture!.Size);
        var place = PlaceOf(Thing("photo"));
        ComeBack();

        var picture = The<CameraPhoto_CB>("photo").CaptureData!.CaptureTex!;
        Assert.Equal((100, 80), (picture.Width, picture.Height));
        Assert.Equal(["FF0000FF", "0000FFFF", "00FF00FF", "00000000"], [At(25, 25), At(75, 25), At(25, 55), At(75, 55)]);
        Assert.Equal(new Vector2(100, 80), PartOf("photo", "photo").Get<Sprite>()!.Picture!.Size);
        Assert.Equal(place, PlaceOf(Thing("photo")));

        string At(int x, int y) => Convert.ToHexString(picture.Pixels, (y * picture.Width + x) * 4, 4);
    }

    [Fact]
    public void TheCameraHoldsTwentyAndAPhotoThatIsThrownAwayTakesItsFileAlongWhenTheWorldIsSaved()
    {
        for (var i = 0; i < 22; i++) Shoot();
        Assert.Equal((20, 20), (Photos, World.Files.List("Capture").Count()));

        Reset("photo");
        Assert.Equal((19, 20), (Photos, World.Files.List("Capture").Count()));
        TazuInteractUtils.Instance.SaveAll();
        Assert.Equal((19, 19), (Photos, World.Files.List("Capture").Count()));
        Shoot();
        Assert.Equal(20, Photos);
    }

    [Fact]
    public void APhotoThatTheDiskRefusesDoesNotComeOut()
    {
        World.Files.Disk = FailingDisk.Full;
        Shoot();
        Assert.Equal(0, Photos);
        World.Files.Disk = new Disk();
        Shoot();
        Assert.Equal(1, Photos);
        TazuInteractUtils.Instance.SaveAll();
        Assert.Single(World.Files.List("Capture"));
    }

    [Fact]
    public void APhotoWhoseFileIsGoneStillHangsInTheNearestFrame()
    {
        Shoot();
        Ticks(60);
        DropOn("photo", "frames");
        World.Files.Delete(The<CameraPhoto_CB>("photo").CaptureData!.LocalPath);
        ComeBack();
        Assert.Equal(("frames", null), (HolderOf("photo"), The<CameraPhoto_CB>("photo").CaptureData));
        Assert.Equal(4.9f, PlaceOf(Thing("photo")).X, 0.01f);
    }
}
