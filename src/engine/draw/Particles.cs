namespace QuorrinWorld.Engine;

/// <summary>A small cloud of pictures that fly and fade: stars, crumbs, steam, bubbles.</summary>
public sealed class Particles : Renderer
{
    public bool IsPlaying { get; private set; }

    public void Play() => throw new NotImplementedException();

    /// <summary>No new ones; those in the air fly on.</summary>
    public void Stop() => throw new NotImplementedException();

    public override Box Bounds => throw new NotImplementedException();

    protected internal override void Paint(DrawList list) => throw new NotImplementedException();
}
