using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>Room left free at the four sides.</summary>
public readonly record struct Edges(float Left, float Right, float Top, float Bottom);

/// <summary>Places the rectangles right below its node by a rule, at once whenever something about them changes.</summary>
public abstract class Layout : Component
{
    public Edges Padding { get; set; }

    public Alignment Alignment { get; set; }
}

/// <summary>What rows and columns have in common.</summary>
public abstract class LineLayout : Layout
{
    public float Spacing { get; set; }

    /// <summary>Gives the children their preferred size instead of taking theirs.</summary>
    public bool ControlsWidth { get; set; }
    public bool ControlsHeight { get; set; }

    /// <summary>Shares out the room that is left among the children.</summary>
    public bool ExpandsWidth { get; set; }
    public bool ExpandsHeight { get; set; }

    /// <summary>Counts the children's size with their scale.</summary>
    public bool ScalesWidth { get; set; }
    public bool ScalesHeight { get; set; }
}

/// <summary>Side by side, from left to right.</summary>
public sealed class RowLayout : LineLayout;

/// <summary>One below the other.</summary>
public sealed class ColumnLayout : LineLayout;

public enum GridCorner
{
    UpperLeft,
    UpperRight,
    LowerLeft,
    LowerRight,
}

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

/// <summary>What both kinds of grids have in common.</summary>
public abstract class GridBase : Layout
{
    public Vector2 Spacing { get; set; }
    public GridCorner StartCorner { get; set; }

    /// <summary>Whether lines are filled row by row or column by column.</summary>
    public GridAxis StartAxis { get; set; }

    public GridConstraint Constraint { get; set; }
    public int ConstraintCount { get; set; } = 2;
}

/// <summary>Lines of cells of one size.</summary>
public sealed class GridLayout : GridBase
{
    public Vector2 CellSize { get; set; } = new(100);
}

/// <summary>Lines of children that keep their sizes: a column is as wide as its widest child, a row as high as its highest.</summary>
public sealed class VariableGridLayout : GridBase
{
    /// <summary>Where a child lies in its cell.</summary>
    public Alignment CellAlignment { get; set; }

    public bool ExpandsWidth { get; set; }
    public bool ExpandsHeight { get; set; }
}

/// <summary>Gives its own rectangle the size that its layout, picture or writing would like.</summary>
public sealed class SizeFitter : Component
{
    public bool FitsWidth { get; set; }
    public bool FitsHeight { get; set; }
}
