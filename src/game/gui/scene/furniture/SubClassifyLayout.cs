using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>How the pieces of one kind of furniture lie in the panel.</summary>
/// <remarks>
/// In content: <c>furniturekind id=201 lies=Grid</c> and then the words of that layout, as for a <c>grid</c>. What the node draws is
/// the picture of the kind's button.
/// </remarks>
public sealed class SubClassifyLayout : Component, IConfigurable
{
    Settings written = null!;

    public int classifyId { get; private set; }

    public string classifyName => Node.Name;

    /// <summary>Where the list's content begins.</summary>
    public Vector2 furRootPos { get; private set; }

    public ScrollMovement furSVMoveType { get; private set; }

    public EAlignmentType alignType { get; private set; }

    /// <summary>The room for each piece. The builder makes the pictures in this size.</summary>
    public Vector2 cellSize { get; private set; }

    public void Read(Settings settings)
    {
        written = settings;
        classifyId = settings.Int("id");
        furRootPos = settings.Point("begins");
        furSVMoveType = settings.Choice("ends", ScrollMovement.Elastic);
        alignType = settings.Choice("lies", EAlignmentType.Grid);
        cellSize = settings.Pair("cell", new Vector2(200));
        MakeLayout();    // now, so that the builder sees which words the layout knows
    }

    /// <summary>Arranges a list of furniture.</summary>
    public void ApplyLayout(RectTransform rts_furRoot, ScrollView sr_fur, RectTransform rts_layoutnode)
    {
        rts_furRoot.AnchoredPosition = furRootPos;
        sr_fur.Movement = furSVMoveType;
        if (MakeLayout() is { } layout) rts_layoutnode.Node.Add(layout);
    }

    Layout? MakeLayout()
    {
        if (alignType.GetSpecificAttrFromEnum<LayoutTypeAttribute>() is not { } kind) return null;
        var layout = (Layout)Activator.CreateInstance(kind.layout)!;
        layout.Read(written);
        return layout;
    }
}

/// <summary>The ways in which a list of furniture can be arranged.</summary>
public enum EAlignmentType
{
    None = 0,
    [LayoutType(typeof(RowLayout))] Horizontal = 1,
    [LayoutType(typeof(ColumnLayout))] Vertical = 2,
    [LayoutType(typeof(GridLayout))] Grid = 3,

    /// <summary>A grid whose pieces keep their sizes.</summary>
    [LayoutType(typeof(VariableGridLayout))] VariableGrid = 4,
}

/// <summary>Names the class of a layout.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class LayoutTypeAttribute(Type type) : Attribute
{
    public Type layout => type;
}
