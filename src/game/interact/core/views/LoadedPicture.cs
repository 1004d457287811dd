using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Lets a sprite show pictures that are loaded by address, and releases each when the next one comes.</summary>
sealed class LoadedPicture(Sprite sprite)
{
    Picture? loaded;

    /// <summary>A missing picture is logged, and leaves the sprite empty.</summary>
    public void Show(string address)
    {
        Clear();
        sprite.Picture = loaded = Extensions.LoadAsset<Picture>(address);
    }

    public void Clear()
    {
        Extensions.Release(loaded);
        sprite.Picture = loaded = null;
    }
}
