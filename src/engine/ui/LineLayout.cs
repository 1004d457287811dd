/*
 * Lines up a node's active child rectangles along one axis, which the subclasses choose through an
 * index into the vectors, so one algorithm serves rows and columns. Measuring adds up the children
 * along that axis and takes the largest across it; arranging compares that sum with the node's own
 * size and spreads or aligns what is left. A changed setting runs the base class's refresh, which
 * calls the arranging step.
 */
using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>Base of the layouts that put children in a row or a column.</summary>
public abstract class LineLayout : Layout
{
    public float Spacing { get; set => Change(out field, value); }

    /// <summary>Resizes the children to their preferred sizes.</summary>
    public bool ControlsWidth { get; set => Change(out field, value); }
    public bool ControlsHeight { get; set => Change(out field, value); }

    /// <summary>Distributes the spare room among the children.</summary>
    public bool ExpandsWidth { get; set => Change(out field, value); }
    public bool ExpandsHeight { get; set => Change(out field, value); }

    /// <summary>Counts the children's size with their scale.</summary>
    public bool ScalesWidth { get; set => Change(out field, value); }
    public bool ScalesHeight { get; set => Change(out field, value); }

    public override void Read(Settings settings)
    {
        base.Read(settings);
        Spacing = settings.Number("gap");
        // Overwrites both flags: expansion across the line is off after reading, whatever it was
        // before.
        var isSpread = settings.Has("spread");
        (ExpandsWidth, ExpandsHeight) = Along == 0 ? (isSpread, false) : (false, isSpread);
    }

    /// <summary>0 for a row, 1 for a column.</summary>
    protected abstract int Along { get; }

    public override Vector2 PreferredSize
    {
        get
        {
            var sum = Padding.Sum;
            var across = 0f;
            var count = 0;
            foreach (var child in Children)
            {
                var size = SizeOf(child) * ScaleOf(child);
                // Spacing goes only between children: three of 50 with a spacing of 10 take 170,
                // plus padding.
                sum[Along] += size[Along] + (count++ > 0 ? Spacing : 0);
                across = Math.Max(across, size[1 - Along]);
            }
            sum[1 - Along] += across;
            return sum;
        }
    }

    protected override void Arrange(RectTransform own)
    {
        var count = Children.Count();
        // Also keeps the division by the count below from meeting zero.
        if (count == 0) return;
        var (along, across) = (Along, 1 - Along);
        var room = own.Size - Padding.Sum;
        // Children that need more than there is get no spare room and run over the end; they
        // aren't shrunk. A row 500 wide with two children of 100 and a spacing of 20 has 280 left,
        // so expanding gives each slot 140 more.
        var left = Math.Max(0, own.Size[along] - PreferredSize[along]);
        var share = Expands(along) ? left / count : 0;
        var corner = Padding.Before;
        if (!Expands(along)) corner[along] += left * Alignment.Share()[along];

        foreach (var child in Children)
        {
            var scale = ScaleOf(child);
            var slot = SizeOf(child) * scale;
            slot[along] += share;
            if (Expands(across)) slot[across] = room[across];
            var size = child.Size;
            // Divided by the scale, so that the scaled child fills its slot.
            if (ControlsWidth) size.X = slot.X / scale.X;
            if (ControlsHeight) size.Y = slot.Y / scale.Y;
            // A new size marks this layout stale and costs another round, so an unchanged one
            // isn't set.
            if (size != child.Size) child.Size = size;

            // Alignment across the line uses the full room, even where the child was sized to
            // less.
            slot[across] = room[across];
            Lay(own, child, corner + (slot - size * scale) * Alignment.Share(), scale);
            corner[along] += slot[along] + Spacing;
        }
    }

    Vector2 SizeOf(RectTransform child)
    {
        if (!ControlsWidth && !ControlsHeight) return child.Size;
        var wish = child.Node.Get<Layout>()?.PreferredSize ?? child.Node.Get<ISized>()?.PreferredSize ?? child.Size;
        return new Vector2(ControlsWidth ? wish.X : child.Size.X, ControlsHeight ? wish.Y : child.Size.Y);
    }

    /// <summary>
    /// A scale of zero counts as 1, as the sizes are divided by it.
    /// </summary>
    Vector2 ScaleOf(RectTransform child) => new(
        ScalesWidth && child.Node.LocalScale.X != 0 ? child.Node.LocalScale.X : 1,
        ScalesHeight && child.Node.LocalScale.Y != 0 ? child.Node.LocalScale.Y : 1);

    bool Expands(int axis) => axis == 0 ? ExpandsWidth : ExpandsHeight;
}

/// <summary>Side by side, from left to right.</summary>
public sealed class RowLayout : LineLayout
{
    protected override int Along => 0;
}

/// <summary>One below the other.</summary>
public sealed class ColumnLayout : LineLayout
{
    protected override int Along => 1;
}
