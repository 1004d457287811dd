using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>Pictures made while the game runs, such as letters and photos. They share pages of their own.</summary>
public sealed class LivePictures
{
    const int UsualWidth = 1024, UsualHeight = 256;    // small enough for a gap between a scene's pages; photos get larger ones
    const int Gap = 1;              // keeps neighbours, also those on other pages, from shining through at the edges

    /// <summary>The longest side that a picture may have, in pixels.</summary>
    public const int Largest = Page.Side - 2 * Gap;

    /// <summary>The pages of letters and dots, which every scene needs sooner or later. Photos and the like have larger ones.</summary>
    public IEnumerable<Page> UsualPages => pixelsOf.Keys.Where(page => page.Height == UsualHeight);

    readonly List<Shelf> shelves = [];
    readonly List<(Page Page, PixelArea Area)> free = [];
    readonly Dictionary<Picture, PixelArea> taken = [];
    readonly Dictionary<Page, byte[]> pixelsOf = [];
    Page? last;
    int top;

    /// <summary>Puts pixels (premultiplied RGBA, top row first) on a page.</summary>
    /// <param name="density">Pixels given for each logical pixel.</param>
    /// <param name="pivot">In logical pixels from the lower left corner; the middle by default.</param>
    public Picture Add(
        string address, ReadOnlySpan<byte> pixels, int width, int height, float density = 1, Vector2? pivot = null, float grain = 0)
    {
        if (width > Largest || height > Largest)
            throw new ArgumentException($"{address}: {width} x {height} pixels are too many for one page");
        var (home, area) = Room(width, height);
        var store = pixelsOf[home];
        for (var row = 0; row < area.Height; row++)
        {
            var line = store.AsSpan(((area.Y + row) * home.Width + area.X) * 4, area.Width * 4);
            line.Clear();    // a reused area still has the old pixels
            if (row < height) pixels.Slice(row * width * 4, width * 4).CopyTo(line);
        }
        home.Changed(area);

        var size = new Vector2(width, height) / density;
        var (corner, pageSize) = (new Vector2(area.X, area.Y), new Vector2(home.Width, home.Height));
        var picture = new Picture
        {
            Address = address,
            Page = home,
            Area = new Box(corner / pageSize, (corner + new Vector2(width, height)) / pageSize),
            Size = size,
            Pivot = pivot ?? size / 2,
            Grain = grain,
        };
        taken.Add(picture, area);
        return picture;
    }

    /// <summary>Frees a picture's area for reuse. Other pictures than those from <see cref="Add"/> are ignored.</summary>
    public void Remove(Picture picture)
    {
        if (taken.Remove(picture, out var area)) free.Add((picture.Page, area));
    }

    (Page Page, PixelArea Area) Room(int width, int height)
    {
        bool Suits(PixelArea area) => area.Width >= width && area.Height >= height && area.Width * area.Height <= 2 * width * height;
        var again = free.FindIndex(each => Suits(each.Area));
        if (again >= 0)
        {
            var found = free[again];
            free.RemoveAt(again);
            return found;
        }

        var shelf = shelves.Find(s => s.Height >= height && s.Height <= height + height / 4 + 2 && s.Used + width + Gap <= s.Page.Width);
        if (shelf == null)
        {
            if (last == null || width + 2 * Gap > last.Width || top + height + Gap > last.Height)
                AddPage(Math.Max(width + 2 * Gap, UsualWidth), Math.Max(height + 2 * Gap, UsualHeight));
            shelf = new Shelf(last!, top, height);
            shelves.Add(shelf);
            top += height + Gap;
        }
        var area = new PixelArea(shelf.Used, shelf.Top, width, shelf.Height);
        shelf.Used += width + Gap;
        return (shelf.Page, area);
    }

    void AddPage(int width, int height)
    {
        var store = new byte[width * height * 4];
        last = new Page { Width = width, Height = height, Pixels = () => store };
        pixelsOf.Add(last, store);
        top = Gap;
    }

    /// <summary>A row on a page, for pictures of about the same height.</summary>
    sealed class Shelf(Page page, int top, int height)
    {
        public Page Page => page;
        public int Top => top;
        public int Height => height;
        public int Used { get; set; } = Gap;
    }
}
