using QuorrinWorld.Engine;
using Silk.NET.OpenGL;

namespace QuorrinWorld.Desktop;

/// <summary>
/// Keeps pages on the graphics card as layers of one texture array, so that no change of texture ever interrupts the
/// painting. A page comes when it is first needed and makes room when it hasn't been for a while.
/// </summary>
sealed class PageStore(GL gl)
{
    const int RestsAfter = 600;    // lists
    const int Spare = 2;           // so that not every new page makes the array grow: at double density a layer has 85 MB

    readonly Dictionary<Page, Place> places = [];
    uint texture;
    int layers;
    long now;

    /// <summary>Pixels along a layer's edge. Smaller pages lie in its corner.</summary>
    public int Side { get; private set; }

    /// <summary>Brings the pages of a list to the card and says in which layer each of them lies.</summary>
    public void Prepare(IReadOnlyList<Page> pages, Span<int> layerOf)
    {
        now++;
        gl.BindTexture(TextureTarget.Texture2DArray, texture);
        MakeRoom(pages);
        for (var i = 0; i < pages.Count; i++)
        {
            if (!places.TryGetValue(pages[i], out var place)) place = Bring(pages[i]);
            if (place.ChangesSeen < pages[i].Changes.Count) Renew(pages[i], place);
            layerOf[i] = place.Layer;
        }
    }

    void MakeRoom(IReadOnlyList<Page> pages)
    {
        var (side, missing) = (Side, 0);
        for (var i = 0; i < pages.Count; i++)
        {
            if (places.TryGetValue(pages[i], out var place))
            {
                place.LastUse = now;
                continue;
            }
            missing++;
            side = Math.Max(side, Math.Max(pages[i].Width, pages[i].Height));
        }
        if (missing == 0) return;

        var rested = places.Where(each => each.Value.LastUse <= now - RestsAfter).Select(each => each.Key).ToList();
        if (side == Side && places.Count - rested.Count + missing <= layers) return;
        rested.ForEach(page => places.Remove(page));
        Grow(side, places.Count + missing + Spare);
    }

    /// <summary>Makes a new array, and takes over what is still in use.</summary>
    unsafe void Grow(int side, int count)
    {
        var (old, oldSide) = (texture, Side);
        (texture, Side, layers) = (gl.GenTexture(), side, count);
        gl.BindTexture(TextureTarget.Texture2DArray, texture);
        gl.TexImage3D(TextureTarget.Texture2DArray, 0, InternalFormat.Rgba8, (uint)side, (uint)side, (uint)count, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);

        var target = (uint)gl.GetInteger(GetPName.ReadFramebufferBinding);
        var source = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, source);
        var layer = 0;
        foreach (var place in places.Values)
        {
            gl.FramebufferTextureLayer(FramebufferTarget.ReadFramebuffer, FramebufferAttachment.ColorAttachment0, old, 0, place.Layer);
            gl.CopyTexSubImage3D(TextureTarget.Texture2DArray, 0, 0, 0, layer, 0, 0, (uint)oldSide, (uint)oldSide);
            place.Layer = layer++;
        }
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, target);
        gl.DeleteFramebuffer(source);
        gl.DeleteTexture(old);
    }

    Place Bring(Page page)
    {
        var layer = places.Count;
        if (layer == layers)
        {
            var (oldest, freed) = places.MinBy(p => p.Value.LastUse);
            places.Remove(oldest);
            layer = freed.Layer;
        }
        var place = new Place { Layer = layer, LastUse = now, ChangesSeen = page.Changes.Count };
        places.Add(page, place);
        Upload(page, layer, new PixelArea(0, 0, page.Width, page.Height));
        return place;
    }

    void Renew(Page page, Place place)
    {
        for (; place.ChangesSeen < page.Changes.Count; place.ChangesSeen++) Upload(page, place.Layer, page.Changes[place.ChangesSeen]);
    }

    void Upload(Page page, int layer, PixelArea area)
    {
        var pixels = page.Pixels().Span[((area.Y * page.Width + area.X) * 4)..];
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, page.Width);
        gl.TexSubImage3D(TextureTarget.Texture2DArray, 0, area.X, area.Y, layer, (uint)area.Width, (uint)area.Height, 1, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
    }

    sealed class Place
    {
        public required int Layer { get; set; }
        public long LastUse { get; set; }
        public int ChangesSeen { get; set; }
    }
}
