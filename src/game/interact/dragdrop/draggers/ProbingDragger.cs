using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of the cups, tins and toppers that act on what one node of their drawing is held over.</summary>
public abstract class ProbingDragger(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    public const string VALIDATE_NODE = "validate";

    /// <summary>The node under which <see cref="HoverProbe"/> looks.</summary>
    protected Node drinkValidate { get; set; } = null!;

    public override void InitBehaviour() => InitView();

    /// <summary>Finds the probe node, and whatever else the class needs of its drawing.</summary>
    protected virtual void InitView() { }

    protected override void BeginDragHandle(TazuGesture gesture)
    {
        base.BeginDragHandle(gesture);
        ExtraBeginDragHandle(gesture);
    }

    protected override void DraggingHandle(TazuGesture gesture)
    {
        base.DraggingHandle(gesture);
        ExtarDraggingHandle(gesture);
    }

    protected override void DragEndHandle(TazuGesture gesture) => ExtraEndDragHandle(gesture);

    protected virtual void ExtraBeginDragHandle(TazuGesture gesture) { }

    /// <summary>Called at every drag step, after the unit has moved: the place for the probe.</summary>
    protected virtual void ExtarDraggingHandle(TazuGesture gesture) { }

    protected virtual void ExtraEndDragHandle(TazuGesture gesture) { }
}
