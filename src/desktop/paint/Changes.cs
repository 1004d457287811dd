using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Desktop;

/// <summary>
/// Finds the rectangles in which a frame differs from the one before: usually less than a quarter of it. Each tile has a hash of
/// all quads that touch it, in draw order; a tile with an unchanged hash needs no repainting.
/// </summary>
sealed class Changes
{
    const int Tile = 32;    // pixels

    /// <summary>For each rectangle the whole draw list is drawn again, which takes as long as painting so many pixels.</summary>
    const int PixelsWorthAPart = 100 * Tile * Tile;

    readonly List<PixelArea> parts = [];
    ulong[] last = [], sums = [];
    int width, height, columns, rows;

    /// <summary>Makes the whole next frame count as changed.</summary>
    public void Forget() => Array.Clear(sums);

    /// <summary>
    /// Refills the cameras' draw lists and returns the rectangles to repaint; none overlaps another. After a change of size,
    /// everything has changed.
    /// </summary>
    public ReadOnlySpan<PixelArea> Find(World world, int newWidth, int newHeight)
    {
        if ((newWidth, newHeight) != (width, height))
        {
            (width, height) = (newWidth, newHeight);
            (columns, rows) = ((width + Tile - 1) / Tile, (height + Tile - 1) / Tile);
            (last, sums) = (new ulong[columns * rows], new ulong[columns * rows]);
        }
        (last, sums) = (sums, last);
        Array.Fill(sums, 1ul);    // unlike one that has never been painted

        world.Screen.PaintedScale = (float)height / world.Screen.Height;
        var cameras = world.Drawing.Cameras;
        var whole = new PixelArea(0, 0, width, height);
        for (var i = 0; i < cameras.Count; i++) Add(world.Drawing.Show(cameras[i]), Painter.Part(whole, cameras[i].Viewport));
        return Parts();
    }

    void Add(DrawList list, PixelArea frame)
    {
        Add(frame, (ulong)HashCode.Combine(list.View, list.Camera.Background));
        var scale = new Vector2(frame.Width, frame.Height) / list.View.Size;
        var shift = new Vector2(frame.X, frame.Y) - list.View.Min * scale;
        foreach (ref readonly var command in list.Commands)
        {
            // The positions of quads and masks in the list don't affect the pixels
            var manner = (ulong)(command with { FirstQuad = 0, QuadCount = 0, FirstMask = 0 }).GetHashCode();
            manner = Sum(manner, MemoryMarshal.AsBytes(list.Masks.Slice(command.FirstMask, command.MaskCount)));
            if (command.Coat is { } coat) manner = Sum(manner, (ulong)coat.Pattern.Page.Changes.Count);
            for (var i = 0; i < command.QuadCount; i++)
            {
                var quad = list.Vertices.Slice((command.FirstQuad + i) * 4, 4);
                var (a, b, c, d) = (quad[0].Position, quad[1].Position, quad[2].Position, quad[3].Position);
                var min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)) * scale + shift;
                var max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)) * scale + shift;
                var (left, bottom) = ((int)min.X - 1, (int)min.Y - 1);    // touched pixels, and one for rounding
                var touched = new PixelArea(left, bottom, (int)max.X + 2 - left, (int)max.Y + 2 - bottom);
                Add(touched, Sum(manner, quad, list.Pages[quad[0].Page]));
            }
        }
    }

    ReadOnlySpan<PixelArea> Parts()
    {
        parts.Clear();
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                var first = column;
                while (column < columns && sums[row * columns + column] != last[row * columns + column]) column++;
                if (column > first) AddPart(new PixelArea(first * Tile, row * Tile, (column - first) * Tile, Tile));
            }
        }
        return CollectionsMarshal.AsSpan(parts);
    }

    /// <summary>Adds a rectangle, joined with those that it overlaps or that are near enough to be painted together.</summary>
    void AddPart(PixelArea part)
    {
        for (var i = 0; i < parts.Count; i++)
        {
            var (other, joined) = (parts[i], Around(parts[i], part));
            var overlaps = joined.Width < part.Width + other.Width && joined.Height < part.Height + other.Height;
            if (!overlaps && SizeOf(joined) - SizeOf(part) - SizeOf(other) > PixelsWorthAPart) continue;
            part = joined;
            parts.RemoveAt(i);
            i = -1;    // the larger one may reach others
        }
        parts.Add(part);
    }

    static int SizeOf(PixelArea area) => area.Width * area.Height;

    static PixelArea Around(PixelArea a, PixelArea b)
    {
        var (left, bottom) = (Math.Min(a.X, b.X), Math.Min(a.Y, b.Y));
        var (right, top) = (Math.Max(a.X + a.Width, b.X + b.Width), Math.Max(a.Y + a.Height, b.Y + b.Height));
        return new PixelArea(left, bottom, right - left, top - bottom);
    }

    void Add(PixelArea area, ulong what)
    {
        var (left, right) = (Math.Max(0, area.X / Tile), Math.Min(columns - 1, (area.X + area.Width - 1) / Tile));
        var (bottom, top) = (Math.Max(0, area.Y / Tile), Math.Min(rows - 1, (area.Y + area.Height - 1) / Tile));
        for (var row = bottom; row <= top; row++)
            for (var column = left; column <= right; column++)
                sums[row * columns + column] = Sum(sums[row * columns + column], what);
    }

    /// <summary>Hashes a quad with the identity of its page, because the page's index in the list changes from frame to frame.</summary>
    static ulong Sum(ulong sum, ReadOnlySpan<Vertex> quad, Page page)
    {
        sum = Sum(Sum(sum, (ulong)RuntimeHelpers.GetHashCode(page)), (ulong)page.Changes.Count);
        Span<Vertex> corners = [quad[0] with { Page = 0 }, quad[1] with { Page = 0 }, quad[2] with { Page = 0 }, quad[3] with { Page = 0 }];
        foreach (var part in MemoryMarshal.Cast<Vertex, ulong>(corners)) sum = Sum(sum, part);
        return sum;
    }

    static ulong Sum(ulong sum, ReadOnlySpan<byte> bytes)
    {
        foreach (var part in MemoryMarshal.Cast<byte, uint>(bytes)) sum = Sum(sum, part);
        return sum;
    }

    static ulong Sum(ulong sum, ulong next) => BitOperations.RotateLeft((sum ^ next) * 0x9E3779B97F4A7C15, 31);
}
