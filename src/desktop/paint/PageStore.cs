using QuorrinWorld.Engine;
using Silk.NET.OpenGL;

namespace QuorrinWorld.Desktop;

/// <summary>Where a page lies on the graphics card: in which layer, and how many pixels from its top.</summary>
readonly record struct PagePlace(int Layer, int Top)
{
    /// <summary>As the shaders take it.</summary>
    public int Packed => Layer | Top << 8;
}

/// <summary>
/// The pages of pictures on the graphics card. All lie in one texture array, so that no change of texture ever interrupts
/// the painting, low ones above each other in one layer. A page comes when it is first needed and makes room when it
/// hasn't been for a while.
/// </summary>
sealed class PageStore(GL gl)
{
    const int RestsAfter = 600;    // lists

    readonly Dictionary<Page, Stay> stays = [];
    uint texture;
    int layers;
    long now;

    /// <summary>Pixels along a layer's edge.</summary>
    public int Side { get; private set; }

    /// <summary>Brings the pages of a list to the card and says where each of them lies.</summary>
    public void Prepare(IReadOnlyList<Page> pages, Span<PagePlace> places)
    {
        now++;
        gl.BindTexture(TextureTarget.Texture2DArray, texture);
        var (side, missingRows) = (Side, 0);
        for (var i = 0; i < pages.Count; i++)
        {
            if (stays.TryGetValue(pages[i], out var stay))
            {
                stay.LastUse = now;
                continue;
            }
            side = Math.Max(side, Math.Max(pages[i].Width, pages[i].Height));
            missingRows += pages[i].Height;
        }
        if (side > Side) Grow(side, layers + (missingRows + side - 1) / side);
        for (var i = 0; i < pages.Count; i++)
        {
            if (!stays.TryGetValue(pages[i], out var stay)) stay = Bring(pages[i]);
            for (; stay.ChangesSeen < pages[i].Changes.Count; stay.ChangesSeen++) Upload(pages[i], stay.Place, pages[i].Changes[stay.ChangesSeen]);
            places[i] = stay.Place;
        }
    }

    Stay Bring(Page page)
    {
        if (Room(page.Height) is not { } place)
        {
            foreach (var (rested, _) in stays.Where(each => each.Value.LastUse <= now - RestsAfter).ToList()) stays.Remove(rested);
            if (Room(page.Height) is not { } freed)
            {
                Grow(Side, layers + 1 + layers / 4);
                freed = Room(page.Height)!.Value;
            }
            place = freed;
        }
        Upload(page, place, new PixelArea(0, 0, page.Width, page.Height));
        return stays[page] = new Stay { Place = place, Height = page.Height, LastUse = now, ChangesSeen = page.Changes.Count };
    }

    /// <summary>The first gap that is high enough; null when there is none.</summary>
    PagePlace? Room(int height)
    {
        for (var layer = 0; layer < layers; layer++)
        {
            var top = 0;
            foreach (var stay in stays.Values.Where(stay => stay.Place.Layer == layer).OrderBy(stay => stay.Place.Top))
            {
                if (stay.Place.Top - top >= height) break;
                top = stay.Place.Top + stay.Height;
            }
            if (top + height <= Side) return new PagePlace(layer, top);
        }
        return null;
    }

    /// <summary>Makes a larger array, and takes over what is there.</summary>
    unsafe void Grow(int side, int count)
    {
        var (old, oldSide, oldLayers) = (texture, Side, layers);
        (texture, Side, layers) = (gl.GenTexture(), side, count);
        gl.BindTexture(TextureTarget.Texture2DArray, texture);
        gl.TexImage3D(TextureTarget.Texture2DArray, 0, InternalFormat.Rgba8, (uint)side, (uint)side, (uint)count, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        if (oldLayers == 0) return;

        var target = (uint)gl.GetInteger(GetPName.ReadFramebufferBinding);
        var source = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, source);
        for (var layer = 0; layer < oldLayers; layer++)
        {
            gl.FramebufferTextureLayer(FramebufferTarget.ReadFramebuffer, FramebufferAttachment.ColorAttachment0, old, 0, layer);
            gl.CopyTexSubImage3D(TextureTarget.Texture2DArray, 0, 0, 0, layer, 0, 0, (uint)oldSide, (uint)oldSide);
        }
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, target);
        gl.DeleteFramebuffer(source);
        gl.DeleteTexture(old);
    }

    void Upload(Page page, PagePlace place, PixelArea area)
    {
        var pixels = page.Pixels().Span[((area.Y * page.Width + area.X) * 4)..];
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, page.Width);
        gl.TexSubImage3D(TextureTarget.Texture2DArray, 0, area.X, place.Top + area.Y, place.Layer, (uint)area.Width, (uint)area.Height, 1, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
    }

    sealed class Stay
    {
        public required PagePlace Place { get; init; }
        public required int Height { get; init; }
        public long LastUse { get; set; }
        public int ChangesSeen { get; set; }
    }
}
