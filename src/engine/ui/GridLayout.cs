using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>Where the first child of a grid lies.</summary>
public enum GridCorner
{
    UpperLeft,
    UpperRight,
    LowerLeft,
    LowerRight,
}

/// <summary>Whether a grid is filled row by row or column by column.</summary>
public enum GridAxis
{
    Horizontal,
    Vertical,
}

public enum GridConstraint
{
    /// <summary>As many in a line as there is room for.</summary>
    Flexible,
    Columns,
    Rows,
}

/// <summary>Base of layouts that put children into rows and columns.</summary>
public abstract class GridBase : Layout
{
    public Vector2 Spacing { get; set => Change(out field, value); }
    public GridCorner StartCorner { get; set => Change(out field, value); }
    public GridAxis StartAxis { get; set => Change(out field, value); }
    public GridConstraint Constraint { get; set => Change(out field, value); }
    public int ConstraintCount { get; set => Change(out field, Math.Max(1, value)); } = 2;

    public override void Read(Settings settings)
    {
        base.Read(settings);
        Spacing = settings.Pair("gap");
        StartCorner = settings.Choice("from", StartCorner);
        (Constraint, ConstraintCount) = settings switch
        {
            _ when settings.Has("columns") => (GridConstraint.Columns, settings.Int("columns")),
            _ when settings.Has("rows") => (GridConstraint.Rows, settings.Int("rows")),
            _ => (Constraint, ConstraintCount),
        };
        if (settings.Has("down")) StartAxis = GridAxis.Vertical;
    }

    /// <summary>The size that a child needs of its column and its row.</summary>
    protected abstract Vector2 CellOf(RectTransform child);

    /// <summary>Puts a child into its cell.</summary>
    protected abstract void LayInCell(RectTransform own, RectTransform child, Vector2 corner, Vector2 cell);

    /// <summary>Whether columns (0) or rows (1) are stretched over the spare room.</summary>
    protected virtual bool Expands(int axis) => false;

    public override Vector2 PreferredSize
    {
        get
        {
            var (columns, rows) = Lines();
            Span<float> widths = stackalloc float[columns], heights = stackalloc float[rows];
            return Measure(widths, heights) + Padding.Sum;
        }
    }

    protected override void Arrange(RectTransform own)
    {
        var (columns, rows) = Lines();
        if (columns == 0) return;
        Span<float> widths = stackalloc float[columns], heights = stackalloc float[rows];
        var left = own.Size - Padding.Sum - Measure(widths, heights);
        var start = Padding.Before + new Vector2(Spread(widths, left.X, 0), Spread(heights, left.Y, 1));

        var index = 0;
        foreach (var child in Children)
        {
            var (column, row) = CellAt(index++, columns, rows);
            var corner = start + new Vector2(Sum(widths[..column]) + column * Spacing.X, Sum(heights[..row]) + row * Spacing.Y);
            LayInCell(own, child, corner, new Vector2(widths[column], heights[row]));
        }
    }

    /// <summary>Distributes the spare room among the lines, or returns the first line's offset for the alignment.</summary>
    float Spread(Span<float> lines, float left, int axis)
    {
        if (!Expands(axis)) return left * Alignment.Share()[axis];
        if (left > 0)
            foreach (ref var line in lines) line += left / lines.Length;
        return 0;
    }

    /// <summary>Sizes every column and row to its largest cell, and returns the total size.</summary>
    Vector2 Measure(Span<float> widths, Span<float> heights)
    {
        var index = 0;
        foreach (var child in Children)
        {
            var (column, row) = CellAt(index++, widths.Length, heights.Length);
            var cell = CellOf(child);
            widths[column] = Math.Max(widths[column], cell.X);
            heights[row] = Math.Max(heights[row], cell.Y);
        }
        var gaps = Vector2.Max(Vector2.Zero, new Vector2(widths.Length - 1, heights.Length - 1));
        return new Vector2(Sum(widths), Sum(heights)) + Spacing * gaps;
    }

    (int Columns, int Rows) Lines()
    {
        var count = Children.Count();
        if (count == 0) return (0, 0);
        var isFilledByRows = StartAxis == GridAxis.Horizontal;
        return Constraint switch
        {
            GridConstraint.Columns => (Math.Min(count, ConstraintCount), Others(ConstraintCount)),
            GridConstraint.Rows => (Others(ConstraintCount), Math.Min(count, ConstraintCount)),
            _ when isFilledByRows => Fitting(0) is var columns ? (columns, Others(columns)) : default,
            _ => Fitting(1) is var rows ? (Others(rows), rows) : default,
        };

        int Others(int lines) => (count + lines - 1) / lines;

        int Fitting(int axis)
        {
            var room = Node.Get<RectTransform>()!.Size[axis] - Padding.Sum[axis] + 0.001f;
            var fitting = count;
            while (fitting > 1 && Length(fitting, axis) > room) fitting--;
            return fitting;
        }
    }

    /// <summary>The length of a line when the children are distributed over this many cells per line.</summary>
    float Length(int lines, int axis)
    {
        Span<float> sizes = stackalloc float[lines];
        var index = 0;
        foreach (var child in Children)
        {
            ref var size = ref sizes[index++ % lines];
            size = Math.Max(size, CellOf(child)[axis]);
        }
        return Sum(sizes) + (lines - 1) * Spacing[axis];
    }

    (int Column, int Row) CellAt(int index, int columns, int rows)
    {
        var (column, row) = StartAxis == GridAxis.Horizontal ? (index % columns, index / columns) : (index / rows, index % rows);
        if (StartCorner is GridCorner.UpperRight or GridCorner.LowerRight) column = columns - 1 - column;
        if (StartCorner is GridCorner.LowerLeft or GridCorner.LowerRight) row = rows - 1 - row;
        return (column, row);
    }

    static float Sum(ReadOnlySpan<float> lengths)
    {
        var sum = 0f;
        foreach (var length in lengths) sum += length;
        return sum;
    }
}

/// <summary>A grid that gives all children the same cell size.</summary>
public sealed class GridLayout : GridBase
{
    public Vector2 CellSize { get; set => Change(out field, value); } = new(100);

    public override void Read(Settings settings)
    {
        base.Read(settings);
        CellSize = settings.Pair("cell", CellSize);
    }

    protected override Vector2 CellOf(RectTransform child) => CellSize;

    protected override void LayInCell(RectTransform own, RectTransform child, Vector2 corner, Vector2 cell)
    {
        if (child.Size != cell) child.Size = cell;
        Lay(own, child, corner, Vector2.One);
    }
}

/// <summary>Children keep their sizes: a column is as wide as its widest child, a row as high as its highest.</summary>
public sealed class VariableGridLayout : GridBase
{
    /// <summary>Where a child lies in its cell.</summary>
    public Alignment CellAlignment { get; set => Change(out field, value); }

    public bool ExpandsWidth { get; set => Change(out field, value); }
    public bool ExpandsHeight { get; set => Change(out field, value); }

    public override void Read(Settings settings)
    {
        base.Read(settings);
        CellAlignment = settings.Choice("within", CellAlignment);
    }

    protected override bool Expands(int axis) => axis == 0 ? ExpandsWidth : ExpandsHeight;

    protected override Vector2 CellOf(RectTransform child) => child.Size;

    protected override void LayInCell(RectTransform own, RectTransform child, Vector2 corner, Vector2 cell) =>
        Lay(own, child, corner + (cell - child.Size) * CellAlignment.Share(), Vector2.One);
}
