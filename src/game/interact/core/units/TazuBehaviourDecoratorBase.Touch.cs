using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

// The words with which a behaviour listens to fingers.
public abstract partial class TazuBehaviourDecoratorBase
{
    /// <summary>Nodes that stay selectable although the layer directly inside this one, a holder or furniture's dragger, refuses.</summary>
    List<Node>? selectableOverHolder;

    /// <summary>
    /// Calls the handler when a finger whose first hit was this unit is lifted, however far it has moved or carried it.
    /// </summary>
    /// <param name="on">The node whose touch shape must be the first hit; any shape of the unit when null.</param>
    protected void OnTap(Action handler, Node? on = null) => OnTap(_ => handler(), on);

    /// <inheritdoc cref="OnTap(Action, Node?)"/>
    protected void OnTap(Action<TazuGesture> handler, Node? on = null)
    {
        KeepSelectable(on ?? View);
        AtEnd(TazuInteractManager.Instance.Subscribe(up: new OwnTouch(this, on, handler).Hear, onlyFor: UnitIndex.InsId));
    }

    /// <summary>Calls the handler as soon as a finger comes down whose first hit is this unit.</summary>
    /// <inheritdoc cref="OnTap(Action, Node?)"/>
    protected void OnTouch(Action<TazuGesture> handler, Node? on = null)
    {
        KeepSelectable(on ?? View);
        AtEnd(TazuInteractManager.Instance.Subscribe(down: new OwnTouch(this, on, handler).Hear, onlyFor: UnitIndex.InsId));
    }

    /// <summary>Follows the finger that came down on this unit last, wherever it goes, until it is lifted.</summary>
    /// <param name="down">The finger has come down.</param>
    /// <param name="start">It has moved far enough to drag.</param>
    /// <param name="drag">Once in every tick from the start to the end, moved or not.</param>
    /// <param name="end">The drag is over. Called only after a start.</param>
    /// <param name="up">The finger is lifted, with or without a drag.</param>
    /// <param name="on">The node on which the finger must come down; any shape of the unit when null.</param>
    protected void FollowFinger(
        Action<TazuGesture>? down = null, Action<TazuGesture>? start = null, Action<TazuGesture>? drag = null,
        Action<TazuGesture>? end = null, Action<TazuGesture>? up = null, Node? on = null)
    {
        if (on != null) KeepSelectable(on);
        AtEnd(new FingerFollower(this, on) { Down = down, Start = start, Drag = drag, End = end, Up = up }.Subscribe());
    }

    /// <summary>
    /// Puts another unit into the hand that is touching this one. The unit's dragger gets the rest of the touch, up to
    /// the drop, with its drag collider as the gesture's first collider. Call it at touch start or at any step of the drag.
    /// </summary>
    /// <returns>The unit's dragger; null when the unit has none or cannot be dragged now.</returns>
    protected static TazuDraggerDecorator? HandDragTo(ITazuUnit unit, TazuGesture gesture) => DragHandover.Begin(unit, gesture);

    /// <summary>Whether the finger that touched this unit last, or the first finger when none has, is dragging something now.</summary>
    protected bool IsLatestFingerDragging =>
        TazuInteractManager.Instance.GestureDict.GetValueOrDefault(LatestGestureFingerIndex) is { HasDragged: true, RaycastRes: [_, ..] };

    /// <summary>
    /// Passes the question inwards. Seats and shelves refuse touches, so a holder's refusal is overruled for the nodes on
    /// which a behaviour outside it waits for a finger. So is that of a furniture dragger in play, when nothing can be moved. The
    /// refusal of any other dragger or layer stands.
    /// </summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits)
    {
        if (base.CanBeSelected(hit, hits)) return true;
        if (hit.value.Shape is not { } shape || selectableOverHolder?.Contains(shape.Node) != true) return false;
        return Decorator.GetTargetBehaviourDecorator<TazuDraggerDecorator>() switch
        {
            null => true,
            { InEditState: false } dragger and IEditDragger => dragger.CanBeDragged,
            var dragger => dragger.CanBeSelected(hit, hits),
        };
    }

    /// <summary>Notes the node in the layer directly outside the one that may refuse, so that layers further out still can.</summary>
    void KeepSelectable(Node node)
    {
        var layer = this;
        while (layer is { Decorator: not (TazuHolderDecorator or IEditDragger) }) layer = layer.Decorator as TazuBehaviourDecoratorBase;
        if (layer != null) (layer.selectableOverHolder ??= []).Add(node);
    }

    /// <summary>Filters the manager's touch events for one handler. A class, so that a fault is logged with its behaviour.</summary>
    sealed class OwnTouch(TazuBehaviourDecoratorBase behaviour, Node? on, Action<TazuGesture> handler)
    {
        public void Hear(TazuGesture gesture)
        {
            var isMuted = behaviour.InEditState || behaviour.Sibling<TazuDraggerDecorator>() is { OnlyMoves: true };
            if (!isMuted && !gesture.HasPulledRoom && gesture.IsOn(behaviour.UnitIndex, on)) handler(gesture);
        }

        public override string ToString() => behaviour.ToString();
    }
}
