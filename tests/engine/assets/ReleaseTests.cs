using System.Runtime.CompilerServices;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

/// <summary>What a scene has loaded is freed when the scene is gone, and what is still in use stays the same object.</summary>
public class ReleaseTests : WorldTest
{
    public ReleaseTests()
    {
        Draw("room/bell", """<rect width="20" height="10"/>""");
        Write("room/bell.clips", "ring 1 once\nat 0 1\n/ turn 0 10");
        Write("room/bell.tree", "/ armature clips=bell");
        Write("room/ring.wav", Wav.File(4410, _ => 0.5f));
        Build();
    }

    [Fact]
    public void Pictures_pages_clips_and_sounds_go_with_their_last_user()
    {
        var used = UseBellAndDestroyIt();
        GC.Collect();
        Assert.All(used, asset => Assert.True(asset.IsAlive));

        SweepAndCollect();
        Assert.All(used, asset => Assert.False(asset.IsAlive));
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    WeakReference[] UseBellAndDestroyIt()
    {
        var bell = World.Assets.Instantiate("room/bell")!;
        var picture = World.Assets.Load<Picture>("room/bell")!;
        var sound = World.Assets.Load<SoundClip>("room/ring")!;    // never released, as by the audio module
        WeakReference[] used = [new(picture), new(picture.Page), new(bell.Get<Armature>()!.Clips), new(sound)];
        bell.Destroy();
        Ticks(1);
        return used;
    }

    [Fact]
    public void A_picture_that_is_still_shown_stays_the_one_at_its_address()
    {
        var bell = World.Assets.Instantiate("room/bell")!;
        var clips = bell.Get<Armature>()!.Clips;
        SweepAndCollect();

        Assert.Same(bell.Get<Sprite>()!.Picture, World.Assets.Load<Picture>("room/bell"));
        Assert.Same(clips, World.Assets.Load<ClipSet>("room/bell"));
    }

    /// <summary>Takes differ in length, so a seeded game would otherwise depend on when the garbage collector runs.</summary>
    [Fact]
    public void A_sound_that_outlives_a_sweep_picks_its_takes_like_one_that_is_loaded_again()
    {
        Write("room/step-1.wav", Wav.File(100, _ => 0.5f));
        Write("room/step-2.wav", Wav.File(200, _ => 0.5f));
        Build();
        var step = World.Assets.Load<SoundClip>("room/step")!;
        var first = step.NextTake();

        SweepAndCollect();
        Assert.Same(first, step.NextTake());
    }

    void SweepAndCollect()
    {
        World.Assets.Sweep();
        GC.Collect();
    }
}
