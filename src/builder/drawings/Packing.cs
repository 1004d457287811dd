using QuorrinWorld.Engine;
using SkiaSharp;

namespace QuorrinWorld.Builder;

/// <summary>Where each picture of a drawing lies on the drawing's pages, rim included.</summary>
sealed class Packing
{
    /// <summary>
    /// The height of a page, unless a picture is higher. Low pages let a scene leave out the parts of a drawing it doesn't use.
    /// </summary>
    const int UsualHeight = 512;

    /// <summary>Pages are about square times one of these. Which one leaves the least space empty is a matter of luck.</summary>
    static readonly double[] Widths = [1, 0.6, 0.7, 0.8, 0.9, 1.1, 1.2, 1.3, 1.4, 1.5, 1.6, 1.7, 1.8];

    /// <summary>The orders in which pictures are packed. The first keeps a tall post off the wide page of a wall.</summary>
    static readonly Func<SKSizeI, long>[] Orders =
        [size => Math.Max(size.Width, size.Height), size => size.Height, size => size.Width, size => (long)size.Width * size.Height];

    readonly List<PageLayout> pages = [];

    Packing(SKSizeI[] sizes, Func<SKSizeI, long> first, double width)
    {
        Places = new (int, int, int)[sizes.Length];
        var order = Enumerable.Range(0, sizes.Length).Where(i => !sizes[i].IsEmpty).OrderByDescending(i => first(sizes[i])).ToList();
        for (var next = 0; next < order.Count; next++) Places[order[next]] = Place(sizes[order[next]], next);

        (int, int, int) Place(SKSizeI size, int next)
        {
            for (var page = 0; ; page++)
            {
                if (page == pages.Count) pages.Add(PageFor([.. order.Skip(next).Select(i => sizes[i])], width));
                if (pages[page].TryPlace(size.Width, size.Height, out var x, out var y)) return (page, x, y);
            }
        }
    }

    /// <summary>For each picture its page and its upper left corner there. Empty pictures have none.</summary>
    public (int Page, int X, int Y)[] Places { get; }

    public IEnumerable<SKSizeI> PageSizes => pages.Select(page => new SKSizeI(page.UsedWidth, page.UsedHeight));

    long Area => pages.Sum(page => (long)page.UsedWidth * page.UsedHeight);

    /// <summary>The smallest of many packings, among those with the fewest pages or as few as the first.</summary>
    public static Packing Smallest(SKSizeI[] sizes)
    {
        var first = new Packing(sizes, Orders[0], Widths[0]);
        var others = from order in Orders from width in Widths select new Packing(sizes, order, width);
        return others.Where(other => other.pages.Count <= first.pages.Count).MinBy(other => other.Area) ?? first;
    }

    /// <summary>A page for the first of these pictures: as wide as the widest, or about as wide as a page for all would be high.</summary>
    static PageLayout PageFor(List<SKSizeI> sizes, double width)
    {
        var side = Math.Sqrt(sizes.Sum(size => (double)size.Width * size.Height));
        var (widest, highest) = (sizes.Max(size => size.Width), sizes.Max(size => size.Height));
        return new PageLayout(Math.Clamp((int)(side * width), widest, Page.Side), Math.Max(UsualHeight, highest));
    }
}
