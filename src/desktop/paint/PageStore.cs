using System.Numerics;
using QuorrinWorld.Engine;
using Silk.NET.OpenGL;

namespace QuorrinWorld.Desktop;

/// <summary>Where a page lies on the graphics card: in which layer, and its upper left corner there.</summary>
readonly record struct PagePlace(int Layer, Vector2 Corner);

/// <summary>
/// The pages of pictures on the graphics card. All lie close together in one texture array, so that no change of texture
/// ever interrupts the painting. As soon as one is missing, those of the whole scene come, so that nobody has to wait
/// for them later; what an earlier scene has left goes when there is no more room.
/// </summary>
sealed class PageStore(GL gl)
{
    const int SpareShare = 10;    // one layer in ten, and one more, stays free for what comes later

    readonly Dictionary<Page, Stay> stays = [];
    List<PageLayout> layers = [];
    readonly uint texture = gl.GenTexture();

    /// <summary>Of each layer, in pixels.</summary>
    public (int Width, int Height) LayerSize { get; private set; }

    /// <summary>Brings what a camera sees to the card, with all the pixels that have changed.</summary>
    public void Prepare(World world, DrawList list)
    {
        gl.BindTexture(TextureTarget.Texture2DArray, texture);
        for (var i = 0; i < list.Pages.Count; i++)
        {
            var page = list.Pages[i];
            if (stays.TryGetValue(page, out var stay) && stay.Width != page.Width)
            {
                // The sharp pages have come: nothing fits its place any more.
                stays.Clear();
                layers.Clear();
                stay = null;
            }
            if (stay == null)
            {
                BringScene(world);
                stay = stays[page];
            }
            for (; stay.ChangesSeen < page.Changes.Count; stay.ChangesSeen++) Upload(page, stay.Place, page.Changes[stay.ChangesSeen]);
        }
    }

    public PagePlace PlaceOf(Page page) => stays[page].Place;

    void BringScene(World world)
    {
        var wanted = PagesOf(world);
        var missing = wanted.Where(page => !stays.ContainsKey(page)).ToList();
        if (!missing.TrueForAll(TryPlace))
        {
            MakeRoomFor(wanted);
            missing = wanted;
        }
        foreach (var page in missing) Upload(page, stays[page].Place, new PixelArea(0, 0, page.Width, page.Height));
    }

    /// <summary>Everything that can be seen now or when somebody moves on, the highest first: so they lie closest.</summary>
    public static List<Page> PagesOf(World world) =>
        [.. world.Drawing.Cameras.SelectMany(camera => camera.Seen.Pages)
            .Concat(world.AllNodes.Where(node => node.ActiveInTree).SelectMany(node => node.Components).OfType<IShowsPicture>().Select(each => each.Picture?.Page).OfType<Page>())
            .Distinct().OrderByDescending(page => page.Height)];

    bool TryPlace(Page page)
    {
        for (var layer = 0; layer < layers.Count; layer++)
        {
            if (!layers[layer].TryPlace(page.Width, page.Height, out var x, out var y)) continue;
            stays[page] = new Stay { Place = new PagePlace(layer, new Vector2(x, y)), Width = page.Width, ChangesSeen = page.Changes.Count };
            return true;
        }
        return false;
    }

    /// <summary>Begins anew with an array of the size that these pages need.</summary>
    unsafe void MakeRoomFor(List<Page> pages)
    {
        stays.Clear();
        layers = [];
        var (width, height) = LayerSize = (pages.Max(page => page.Width), pages.Max(page => page.Height));
        foreach (var page in pages)
        {
            if (TryPlace(page)) continue;
            layers.Add(new PageLayout(width, height));
            TryPlace(page);
        }
        for (var spare = layers.Count / SpareShare; spare >= 0; spare--) layers.Add(new PageLayout(width, height));
        gl.TexImage3D(TextureTarget.Texture2DArray, 0, InternalFormat.Rgba8, (uint)width, (uint)height, (uint)layers.Count, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
    }

    void Upload(Page page, PagePlace place, PixelArea area)
    {
        var pixels = page.Pixels().Span[((area.Y * page.Width + area.X) * 4)..];
        var corner = place.Corner + new Vector2(area.X, area.Y);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, page.Width);
        gl.TexSubImage3D(TextureTarget.Texture2DArray, 0, (int)corner.X, (int)corner.Y, place.Layer, (uint)area.Width, (uint)area.Height, 1, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
    }

    sealed class Stay
    {
        public required PagePlace Place { get; init; }
        public required int Width { get; init; }
        public int ChangesSeen { get; set; }
    }
}
