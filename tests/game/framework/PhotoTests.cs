/*
 * Checks that photos survive a restart, under which name they are found again, and what is kept
 * when a cropped sprite is given. Most tests save through the capture manager, restart the world,
 * call Init to read the folder again and then look the photo up by its ID.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class PhotoTests : WorldTest
{
    /// <summary>
    /// Two pixels of four bytes each; they differ, so a swapped or lost pixel would show.
    /// </summary>
    static readonly Snapshot Photo = new(2, 1, [255, 0, 0, 255, 0, 0, 128, 128]);

    /// <summary>Photos without any set are a backup on its way.</summary>
    public PhotoTests()
    {
        World.Saves.Load(_ => null);
        World.Saves.Save([]);
    }

    [Fact]
    public void A_photo_hangs_on_the_wall_the_next_day()
    {
        var id = CaptureManager.Instance.SaveCapture(Photo)!.ID;
        // A second photo with the same content gets a file of its own, which is the one left at
        // the end.
        CaptureManager.Instance.SaveCapture(Photo);
        Restart();
        CaptureManager.Instance.Init();

        Assert.True(CaptureManager.Instance.TryGetCaptureData(id, out var found));
        Assert.Equal(Photo.Pixels, found.CaptureTex!.Pixels);
        Assert.Equal((2, 1), (found.TexSprite!.Size.X, found.TexSprite.Size.Y));

        // Takes the photo out of the lookup at once; by the end of DeleteBinned its file has to be
        // gone too.
        CaptureManager.Instance.ClearLocalCapture(found);
        Assert.False(CaptureManager.Instance.TryGetCaptureData(id, out _));
        CaptureManager.Instance.DeleteBinned();
        Assert.Single(Directory.GetFiles(Path.Combine(Folder, "Capture")));
    }

    [Fact]
    public void A_photo_goes_by_its_files_name_up_to_the_first_dot()
    {
        var id = CaptureManager.Instance.SaveCapture(Photo)!.ID;
        var folder = Path.Combine(Folder, "Capture");
        File.WriteAllBytes(Path.Combine(folder, "holiday.by.the.sea.png"), Photo.ToPng());
        // Shares its name up to the first dot with the real photo, but is empty: it must not take
        // that photo's place.
        File.WriteAllText(Path.Combine(folder, id + ".png.damaged1"), "");
        // A file that can't be decoded must not stop Init from reading the others.
        File.WriteAllText(Path.Combine(folder, $"{Guid.NewGuid()}.png"), "no picture");
        Restart();
        CaptureManager.Instance.Init();

        foreach (var name in new[] { "holiday", id })
        {
            Assert.True(CaptureManager.Instance.TryGetCaptureData(name, out var found));
            Assert.Equal(Photo.Pixels, found.CaptureTex!.Pixels);
        }
    }

    [Fact]
    public void A_cropped_sprite_is_shown_today_and_the_whole_photo_is_saved()
    {
        // The first four bytes are the left pixel, so the sprite is 1 wide and the saved file has
        // to be 2.
        var cropped = World.Drawing.LivePictures.Add("left half", Photo.Pixels.AsSpan(0, 4), 1, 1);
        var photo = CaptureManager.Instance.SaveCapture(Photo, cropped)!;
        Assert.Same(cropped, photo.TexSprite);
        Assert.Equal(2, Snapshot.FromPng(File.ReadAllBytes(Path.Combine(Folder, photo.LocalPath)))!.Width);
    }
}
