using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The brushes of an easel that a child has put up: a layer of the easel itself, outside its board.</summary>
[NeedsBefore(typeof(DrawingBoard_EditMode_CB))]
public sealed class DrawingBoardBrushes_EditMode_CB(ITazuUnit inner, int behaviourId)
    : DrawingBoardBrushes_CB(inner, behaviourId), ITazuEdit
{
    DrawingBoard_EditMode_CB DrawingBoard => field ??= Sibling<DrawingBoard_EditMode_CB>()!;

    /// <summary>Where a brush lies over the paper, the finger takes the brush.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits)
    {
        var brush = hits.Select(each => each.value.Shape).FirstOrDefault(IsBrush);
        var isTaken = brush != null ? hit.value.Shape == brush : DrawingBoard.CanBeSelected(hit, hits);
        return SelectsFurniture(hit, inPlay: isTaken && Sibling<TazuDraggerDecorator>() is { CanBeDragged: true });
    }

    bool IsBrush(TouchShape? shape) => shape != null && AllBrushes.Exists(brush => brush.IfTriggerBrush(shape));

    /// <summary>The brushes lie in front of the drawing.</summary>
    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        base.ReOrder(baseOrder, ifSaveOrder);
        var front = Extensions.ReorderGenericNode(brushes, DrawingBoard.FrontOrder);
        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, front);
    }
}
