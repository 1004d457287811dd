/*
 * Checks where layouts put their children and how sizes follow when the children change. One
 * theory runs a table of rows, columns and grids through the same box; two facts build panels with
 * size fitters and change them step by step. Rectangles are hung up with Rect, and PlaceOf gives
 * places in the world, which times 100 are canvas units. The tests tick nothing themselves between
 * a change and its check, so each change has to show as soon as a place or size is read.
 */
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class LayoutTests : InterfaceTest
{
    // Each case lays out children of 50 x 20, 30 x 40 and 10 x 10 in a box of 200 x 100; places are those of their
    // middles, counted from the box's upper left corner, rightwards and down.
    public static TheoryData<string, Layout, string> Cases => new()
    {
        { "row", new RowLayout(), "25,10 65,20 85,5" },
        { "row with gaps and margins", new RowLayout { Spacing = 5, Padding = new(10, 0, 20, 0) }, "35,30 80,40 105,25" },
        { "row in the middle", new RowLayout { Alignment = Alignment.MiddleCenter }, "80,50 120,50 140,50" },
        { "row at the lower right", new RowLayout { Alignment = Alignment.LowerRight }, "135,90 175,80 195,95" },
        { "row spread out", new RowLayout { Alignment = Alignment.MiddleCenter, ExpandsWidth = true }, "43.33,50 120,50 176.67,50" },
        { "row of overlapping children", new RowLayout { Spacing = -10 }, "25,10 55,20 65,5" },
        { "column", new ColumnLayout { Spacing = 5 }, "25,10 15,45 5,75" },
        { "column from below", new ColumnLayout { Alignment = Alignment.LowerCenter }, "100,40 100,70 100,95" },
        { "grid", new GridLayout { CellSize = new(70, 40), Spacing = new(10, 5) }, "35,20 115,20 35,65" },
        {
            "grid of one column",
            new GridLayout { CellSize = new(60, 20), Constraint = GridConstraint.Columns, ConstraintCount = 1 },
            "30,10 30,30 30,50"
        },
        {
            "grid of two rows",
            new GridLayout { CellSize = new(60, 20), Constraint = GridConstraint.Rows, StartAxis = GridAxis.Vertical },
            "30,10 30,30 90,10"
        },
        {
            "grid from the lower right",
            new GridLayout { CellSize = new(60, 40), StartCorner = GridCorner.LowerRight, Constraint = GridConstraint.Columns },
            "90,60 30,60 90,20"
        },
        {
            "grid in the middle",
            new GridLayout { CellSize = new(60, 40), Constraint = GridConstraint.Columns, Alignment = Alignment.MiddleCenter },
            "70,30 130,30 70,70"
        },
        { "varied grid", new VariableGridLayout { Constraint = GridConstraint.Columns }, "25,10 65,20 5,45" },
        {
            "varied grid with centred cells",
            new VariableGridLayout { Constraint = GridConstraint.Columns, CellAlignment = Alignment.MiddleCenter },
            "25,20 65,20 25,45"
        },
        { "varied grid that takes what fits", new VariableGridLayout(), "25,10 65,20 85,5" },
    };

    /// <summary>
    /// In the row spread out, 90 of 200 units are taken, so each child gets a third of the other
    /// 110: the first slot is 50 + 36.67 wide and its middle lies at 43.33. The plain grid holds
    /// two columns, as 70 + 10 + 70 is 150 and a third would need 230. In the varied grid a row is
    /// as high as its highest child, which puts the middle of the third at 40 + 5.
    /// </summary>
    [Theory]
    [MemberData(nameof(Cases))]
    public void Every_layout_places_its_children(string name, Layout layout, string expected)
    {
        var box = Rect(name, Sheet, 300, 200, 200, 100);
        box.Node.Add(layout.CopyFor(box.Node));
        RectTransform[] children = [Rect("a", box, 0, 0, 50, 20), Rect("b", box, 0, 0, 30, 40), Rect("c", box, 0, 0, 10, 10)];

        // From the box's middle, 100 to the left and 50 up. Y points up in the world, so it is
        // negated below to count downwards.
        var corner = PlaceOf(box.Node) * 100 + new Vector2(-100, 50);
        var places = children.Select(child => PlaceOf(child.Node) * 100 - corner)
            .Select(place => FormattableString.Invariant($"{place.X:0.##},{-place.Y:0.##}"));
        Assert.Equal(expected, string.Join(' ', places));
    }

    [Fact]
    public void A_row_closes_its_gaps_and_its_panel_shrinks_with_it()
    {
        var row = Rect("row", Sheet, 0, 0, 0, 0);
        // With its pivot on the left edge the row grows to the right only, and the first cell
        // stays put while the width changes.
        row.Pivot = new(0, 0.5f);
        row.Node.Add(new RowLayout { Spacing = 10 });
        row.Node.Add(new SizeFitter { FitsWidth = true });
        RectTransform[] cells = [.. Enumerable.Range(0, 4).Select(i => Rect($"cell {i}", row, 0, 0, 100, 100))];
        float[] Places() => [.. row.Node.Children.Where(child => child.Active).Select(child => MathF.Round(child.Position.X * 100))];
        Assert.Equal([50, 160, 270, 380], Places());
        Assert.Equal(430, row.Size.X);

        // An inactive cell gives up its width and its gap: 40 / 2 = 20, then 40 + 10 + 50 = 100,
        // then 150 + 10 + 50 = 210.
        cells[1].Node.Active = false;
        cells[0].SizeDelta = new(40, 100);
        Assert.Equal([20, 100, 210], Places());

        cells[2].Node.Destroy();
        // Order among siblings decides, not order of making: cell 3 comes first, and cell 0, now
        // 40 wide, has its middle at 100 + 10 + 20 = 130.
        cells[3].Node.SiblingIndex = 0;
        Assert.Equal([50, 130], Places());

        cells[0].Node.SetParent(Sheet.Node);
        Assert.Equal([50], Places());
        Assert.Equal(100, row.Size.X);
    }

    [Fact]
    public void A_column_of_rows_grows_with_what_is_in_them()
    {
        var column = Rect("column", Sheet, 0, 0, 300, 300);
        column.Node.Add(new ColumnLayout { ControlsWidth = true, ExpandsWidth = true });
        var upper = Rect("upper", column, 0, 0, 10, 0);
        upper.Node.Add<RowLayout>();
        upper.Node.Add(new SizeFitter { FitsHeight = true });
        var lower = Rect("lower", column, 0, 0, 10, 50);

        // Comes last, so its height has to pass through the fitter of its row up to the column,
        // which then moves the lower row.
        var tall = Rect("tall", upper, 0, 0, 20, 120);

        Assert.Equal((300, 120), (upper.Size.X, upper.Size.Y));
        Assert.Equal(150 - 120 - 25, lower.Node.Position.Y * 100, 2);
        tall.Node.Destroy();
        // A row without children shrinks to a height of 0, so the lower one moves up to the
        // column's top edge at 150.
        Assert.Equal(150 - 25, lower.Node.Position.Y * 100, 2);
    }
}
