using QuorrinWorld.Engine;
using Silk.NET.OpenGL;

namespace QuorrinWorld.Desktop;

/// <summary>
/// Keeps pages on the graphics card as layers of one texture array, so that no change of texture ever interrupts the
/// painting. A page comes when it is first needed and makes room when it hasn't been for a while.
/// </summary>
sealed class PageStore(GL gl)
{
    const int FirstLayers = 8;
    const int RestsAfter = 600;    // lists

    readonly Dictionary<Page, Place> places = [];
    readonly uint texture = gl.GenTexture();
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

        var busy = places.Values.Count(place => place.LastUse > now - RestsAfter);
        if (side > Side || busy + missing > layers) Rebuild(side, Math.Max(FirstLayers, (busy + missing) * 3 / 2));
    }

    unsafe void Rebuild(int side, int count)
    {
        places.Clear();
        (Side, layers) = (side, count);
        gl.TexImage3D(TextureTarget.Texture2DArray, 0, InternalFormat.Rgba8, (uint)side, (uint)side, (uint)count, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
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
        public required int Layer { get; init; }
        public long LastUse { get; set; }
        public int ChangesSeen { get; set; }
    }
}
