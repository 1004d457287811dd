namespace QuorrinWorld.Engine;

/// <summary>Packs rectangles into a larger one by the skyline method, each as near to the top as it fits.</summary>
public sealed class PageLayout(int width, int height)
{
    // The lower edge of what is taken, from left to right: each step begins at X and lies at Y
    readonly List<(int X, int Y)> skyline = [(0, 0), (width, height)];

    /// <summary>The right edge of all placed rectangles.</summary>
    public int UsedWidth { get; private set; }

    /// <summary>The lower edge of all placed rectangles.</summary>
    public int UsedHeight { get; private set; }

    public bool TryPlace(int wide, int high, out int x, out int y)
    {
        (x, y) = (0, height);
        var best = -1;
        for (var step = 0; step < skyline.Count - 1; step++)
        {
            var left = skyline[step].X;
            if (left + wide > width) break;
            var top = 0;
            for (var under = step; skyline[under].X < left + wide; under++) top = Math.Max(top, skyline[under].Y);
            if (top + high > height || top >= y) continue;
            (best, x, y) = (step, left, top);
        }
        if (best < 0) return false;

        var (end, rest) = (best, 0);
        while (skyline[end].X < x + wide) rest = skyline[end++].Y;
        skyline.RemoveRange(best, end - best);
        skyline.Insert(best, (x, y + high));
        if (skyline[best + 1].X > x + wide) skyline.Insert(best + 1, (x + wide, rest));
        (UsedWidth, UsedHeight) = (Math.Max(UsedWidth, x + wide), Math.Max(UsedHeight, y + high));
        return true;
    }
}
