using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A foot of somebody who sits, seen from below: the worn leg's foot if there is one, else the shoe, else the bare one.</summary>
public sealed class Sole(Sprite sprite)
{
    readonly Picture? bare = sprite.Picture;

    public Sprite Sprite => sprite;

    public Picture? Shoe { get; set { field = value; Show(); } }

    public Picture? Limb { get; set { field = value; Show(); } }

    void Show() => sprite.Picture = Limb ?? Shoe ?? bare;
}
