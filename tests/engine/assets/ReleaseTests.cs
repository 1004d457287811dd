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
    public void Pictures_pages_and_clips_go_with_the_last_node_that_used_them()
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
        WeakReference[] used = [new(picture), new(picture.Page), new(bell.Get<Armature>()!.Clips)];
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

    [Fact]
    public void A_sound_that_was_never_released_loses_its_samples_and_still_plays()
    {
        var take = World.Assets.Load<SoundClip>("room/ring")!.Takes[0];
        var samples = Decode(take);
        GC.Collect();
        Assert.True(samples.IsAlive);

        // The worker that decoded them may hold them a moment longer
        Assert.True(SpinWait.SpinUntil(() =>
        {
            SweepAndCollect();
            return !samples.IsAlive;
        }, TestRun.Hang));
        Assert.Equal(0.5f, ((Samples)Decode(take).Target!).Values[100] / 32768f, tolerance: 0.01f);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference Decode(Recording take)
    {
        var samples = take.Listen();
        samples.Decoding.Wait();
        return new WeakReference(samples);
    }

    void SweepAndCollect()
    {
        World.Assets.Sweep();
        GC.Collect();
    }
}
