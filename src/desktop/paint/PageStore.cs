using System.Numerics;
using QuorrinWorld.Engine;
using Silk.NET.OpenGL;

namespace QuorrinWorld.Desktop;

/// <summary>Where a page lies on the graphics card: in which layer, and its upper left corner there.</summary>
readonly record struct PagePlace(int Layer, Vector2 Corner);

/// <summary>
/// Keeps pages on the graphics card, packed into the square layers of one texture array, so that no change of texture ever
/// breaks a batch.
/// </summary>
/// <remarks>
/// Without a graphics card, allocating the array takes ten times as long as filling it. So the array is kept from scene to
/// scene and never shrinks. When a scene or window has gone, all pages that the world still refers to are loaded and, within
/// the usual layers, spare room is made, so that later letters, effects and new things cost only their own upload.
/// </remarks>
sealed class PageStore(GL gl)
{
    /// <summary>What a furnished room needs. An array that has to grow takes this many at once.</summary>
    const int UsualLayers = 6;

    /// <summary>How much of a layer stays free when a scene has been loaded, besides the gaps between its pages.</summary>
    const float SpareShare = 1 / 8f;

    readonly Dictionary<Page, Resident> residents = [];
    readonly List<PageLayout> layers = [];
    readonly uint texture = gl.GenTexture();
    int sweepsSeen;

    /// <summary>Width and height of each layer, in pixels.</summary>
    public int LayerSide { get; private set; }

    bool HasSpareRoom => layers.Sum(layer => LayerSide - layer.UsedHeight) >= LayerSide * SpareShare;

    public PagePlace PlaceOf(Page page) => residents[page].Place;

    /// <summary>Uploads what the cameras have just seen and the card doesn't have yet, and binds the array.</summary>
    public void Prepare(World world)
    {
        gl.BindTexture(TextureTarget.Texture2DArray, texture);
        if (sweepsSeen != world.Assets.Sweeps) LoadScene(world);
        var cameras = world.Drawing.Cameras;
        for (var camera = 0; camera < cameras.Count; camera++)
        {
            var seen = cameras[camera].Seen.Pages;
            for (var i = 0; i < seen.Count; i++)
            {
                if (!residents.ContainsKey(seen[i])) LoadSeen(world);
                if (residents[seen[i]].Width != seen[i].Width) LoadSharpPages(world);
                UploadChanges(seen[i], residents[seen[i]]);
            }
        }
    }

    /// <summary>The pages of all pictures in the world, also hidden ones and those out of view, and of letters and dots.</summary>
    public static List<Page> PagesOf(World world) => PagesOf(world, world.All<IShowsPicture>());

    /// <summary>The pages for which the array grows when a scene is loaded.</summary>
    static List<Page> PagesNeeded(World world) => PagesOf(
        world, world.All<IShowsPicture>().Where(shown => ((Component)shown).Node.GetAbove<InTheWings>() is not { Node.Active: false }));

    static List<Page> PagesOf(World world, IEnumerable<IShowsPicture> shown)
    {
        var pictures = shown.Select(each => each.Picture).OfType<Picture>().ToHashSet();
        var pages = pictures.SelectMany(picture => new[] { picture.Page, picture.DyeMap?.Page }).OfType<Page>();
        return LargestFirst(PagesSeen(world).Concat(pages).Concat(world.Drawing.LivePictures.UsualPages));
    }

    static List<Page> PagesSeen(World world) => LargestFirst(world.Drawing.Cameras.SelectMany(camera => camera.Seen.Pages));

    /// <summary>The order in which pages pack best. The width breaks ties, so that a room needs the same space at each visit.</summary>
    static List<Page> LargestFirst(IEnumerable<Page> pages) =>
        [.. pages.Distinct().OrderByDescending(page => (page.Width * page.Height, page.Width))];

    void LoadScene(World world)
    {
        sweepsSeen = world.Assets.Sweeps;
        var all = PagesOf(world);
        if (!all.TrueForAll(TryPlace) || !HasSpareRoom)
        {
            Repack(PagesNeeded(world));
            foreach (var page in all.TakeWhile(_ => HasSpareRoom)) TryPlace(page);
        }
        UploadNew();
    }

    void LoadSeen(World world)
    {
        var seen = PagesSeen(world);
        if (!seen.TrueForAll(TryPlace)) MakeRoomFor(seen);
        UploadNew();
    }

    /// <summary>
    /// Empties one layer after another, first the one of which least is seen: uploading everything anew would stall the game.
    /// </summary>
    void MakeRoomFor(List<Page> seen)
    {
        var seenOfLayer = seen.Where(residents.ContainsKey).ToLookup(page => residents[page].Place.Layer, page => page.Width * page.Height);
        foreach (var layer in Enumerable.Range(0, layers.Count).OrderBy(layer => seenOfLayer[layer].Sum()))
        {
            layers[layer] = new PageLayout(LayerSide, LayerSide);
            foreach (var (page, resident) in residents)
                if (resident.Place.Layer == layer) residents.Remove(page);
            if (seen.TrueForAll(TryPlace)) return;
        }
        Repack(seen);
    }

    /// <summary>The pages have changed to double density, so none fits its place any more.</summary>
    void LoadSharpPages(World world)
    {
        Repack(PagesNeeded(world));
        UploadNew();
    }

    /// <summary>Gives a page a place unless it has one. False when there is no room.</summary>
    bool TryPlace(Page page)
    {
        if (residents.ContainsKey(page)) return true;
        for (var layer = 0; layer < layers.Count; layer++)
        {
            if (!layers[layer].TryPlace(page.Width, page.Height, out var x, out var y)) continue;
            residents[page] = new Resident(new PagePlace(layer, new Vector2(x, y)), page.Width);
            return true;
        }
        return false;
    }

    /// <summary>Drops all pages and places these, in a larger array if they and the spare room need one.</summary>
    void Repack(List<Page> pages)
    {
        var (oldSide, oldCount) = (LayerSide, layers.Count);
        LayerSide = Math.Max(oldSide, Page.Side / 2);
        while (pages.Exists(page => Math.Max(page.Width, page.Height) > LayerSide)) LayerSide *= 2;

        residents.Clear();
        layers.Clear();
        foreach (var page in pages)
            while (!TryPlace(page)) AddLayer();
        if (!HasSpareRoom && layers.Count < UsualLayers) AddLayer();

        var isSameSide = LayerSide == oldSide;
        var fits = isSameSide && layers.Count <= oldCount;
        while (isSameSide && layers.Count < (fits ? oldCount : UsualLayers)) AddLayer();
        if (!fits) Allocate();
    }

    void AddLayer() => layers.Add(new PageLayout(LayerSide, LayerSide));

    unsafe void Allocate()
    {
        const TextureTarget Array = TextureTarget.Texture2DArray;
        var side = (uint)LayerSide;
        gl.TexImage3D(Array, 0, InternalFormat.Rgba8, side, side, (uint)layers.Count, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        gl.TexParameter(Array, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(Array, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(Array, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
    }

    void UploadNew()
    {
        foreach (var (page, resident) in residents)
        {
            if (resident.ChangesUploaded != null) continue;
            Upload(page, resident.Place, new PixelArea(0, 0, page.Width, page.Height));
            resident.ChangesUploaded = page.Changes.Count;
        }
    }

    void UploadChanges(Page page, Resident resident)
    {
        for (var i = resident.ChangesUploaded!.Value; i < page.Changes.Count; i++) Upload(page, resident.Place, page.Changes[i]);
        resident.ChangesUploaded = page.Changes.Count;
    }

    void Upload(Page page, PagePlace place, PixelArea area)
    {
        var pixels = page.Pixels().Span[((area.Y * page.Width + area.X) * 4)..];
        var corner = place.Corner + new Vector2(area.X, area.Y);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, page.Width);
        gl.TexSubImage3D(TextureTarget.Texture2DArray, 0, (int)corner.X, (int)corner.Y, place.Layer,
            (uint)area.Width, (uint)area.Height, 1, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
    }

    /// <summary>A page that has a place in the array.</summary>
    sealed class Resident(PagePlace place, int width)
    {
        public PagePlace Place => place;

        /// <summary>The page's width when it was placed.</summary>
        public int Width => width;

        /// <summary>How many of the page's changes the card has; null until the page itself is uploaded.</summary>
        public int? ChangesUploaded { get; set; }
    }
}
