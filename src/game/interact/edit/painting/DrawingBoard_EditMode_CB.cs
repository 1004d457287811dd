using System.Globalization;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// An easel that a child has put up. Its drawing goes along when it is moved, and no two easels share one. Brush 0 is the eraser: its line
/// has the colour of the paper.
/// </summary>
public sealed class DrawingBoard_EditMode_CB(ITazuUnit inner, int behaviourId) : DrawingBoard_CB(inner, behaviourId), ITazuEdit
{
    public override ELineType LineType => ELineType.Local_Axis;

    /// <summary>A new easel has no drawing to wait for.</summary>
    public override void OnGeneratedHandle() => IsRestored = true;

    /// <summary>Several easels of a kind hear of each tray.</summary>
    protected override void RegisterBrushesHandle(DrawingBoardBrushes_CB tray)
    {
        if (tray.UnitIndex.InsId == UnitIndex.InsId) base.RegisterBrushesHandle(tray);
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits)
    {
        var isPaper = hit.value.Shape == colBoard && Sibling<TazuDraggerDecorator>() is { CanBeDragged: true };
        return SelectsFurniture(hit, inPlay: isPaper && Brushes?.ActiveBrush != null);
    }

    /// <summary>The layers inside give the outline the first number, and the easel has those after it.</summary>
    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        Decorator.ReOrder(baseOrder, ifSaveOrder: false);
        base.ReOrder(baseOrder + 1, ifSaveOrder);
    }

    protected override void OnBeginDrag(TazuGesture gesture)
    {
        if (!InEditState) base.OnBeginDrag(gesture);
    }
}

/// <summary>Names an easel by its own number.</summary>
public class DrawingboardEditModeCustomDirty(int behaviourID) : DrawingboardCustomDirty(behaviourID)
{
    public int insId;

    protected override string SavePathRoot => SaveFiles.SceneDataPath + "dynamic_drawingboard";

    public override string GetSaveFullPath() => string.Format(CultureInfo.InvariantCulture, SavePathFormat, insId);

    protected override void SaveIndex(ITazuUnit unit)
    {
        base.SaveIndex(unit);
        insId = unit.UnitIndex.InsId;
    }
}
