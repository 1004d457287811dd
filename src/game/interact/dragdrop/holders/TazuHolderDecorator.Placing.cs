using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <remarks>Taking a unit, moving it to its resting place, and letting it go.</remarks>
public abstract partial class TazuHolderDecorator
{
    const float HopSeconds = 0.15f;

    /// <summary>The factor by which the row scales the contents.</summary>
    protected float ScaleRatio => Row.scaleRatio is { Length: > 0 } ratio ? StaticFloatPrase.FloatPrase(ratio) : 1;

    public virtual Node? SetPlacerOnHolder(
        TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifOrder, bool ifImmediately)
    {
        var holdRoot = Place(placer, holdTypeId, worldpos, ifImmediately);
        if (holdRoot == null) return null;
        OnPlaced(placer);
        return holdRoot;
    }

    /// <summary>Hook: a unit has come to this holder, and is at rest or on its way to its place.</summary>
    protected virtual void OnPlaced(TazuPlacerDecoratorBase placer) { }

    /// <summary>Takes a unit, starts its move and saves where it will rest. Null when the holder has no hold root for the id.</summary>
    protected virtual Node? Place(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        var holdRoot = Def_SetPlacerOnHolder(placer, holdTypeId, worldpos, ifOrder: false, ifImmediately);
        if (holdRoot != null) Remember(placer);
        return holdRoot;
    }

    /// <summary>The default placement without saving: takes the unit, starts its move, then sets its rotation and scale.</summary>
    protected Node? Def_SetPlacerOnHolder(
        TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifOrder, bool ifImmediately)
    {
        if (Take(placer, holdTypeId) is not { } holdRoot) return null;
        if (holdTypeId == HoldId.Point) SetPointTypeHolderPlacerPos(placer, holdRoot, ifImmediately);
        if (holdTypeId == HoldId.Polygon) SetPolygonTypeHolderPlacerPos(placer, holdRoot, InReach(placer, worldpos), ifImmediately);
        SetPlacerFinalHandle(placer);
        return holdRoot;
    }

    /// <summary>Parents a unit to the hold root and adds it to the contents and the containment graph, without moving it.</summary>
    /// <returns>The hold root; null, and nothing changed, when the holder has none for this id.</returns>
    protected Node? Take(TazuPlacerDecoratorBase placer, int holdTypeId)
    {
        if (!UsedHoldRootDict.TryGetValue(holdTypeId, out var holdRoot)) return null;
        StopMoving(placer);
        placer.SetHolder(this);
        placer.CurHoldedId = holdTypeId;
        placer.UnitView.TrsTazu.SetParent(holdRoot);
        ContainedUnits[placer.UnitIndex] = holdTypeId;
        AddPath(UnitIndex.InsId, placer.UnitIndex.InsId);
        return holdRoot;
    }

    /// <summary>The last step of the default placement, after the move has been started.</summary>
    protected virtual void SetPlacerFinalHandle(TazuPlacerDecoratorBase placer) => ApplyHeldPose(placer);

    /// <summary>Gives a unit its default rotation, and its default scale times this holder's scale ratio.</summary>
    protected void ApplyHeldPose(TazuPlacerDecoratorBase placer)
    {
        placer.Outermost.LoadDefUnitRotAndScaleData();
        placer.UnitView.TrsTazu.LocalScale *= ScaleRatio;
    }

    /// <summary>Moves a unit in an arc to the hold root.</summary>
    protected virtual void SetPointTypeHolderPlacerPos(TazuPlacerDecoratorBase placer, Node holdRoot, bool ifImmediately)
    {
        var place = GetDropOffset(placer);
        Settle(placer, place, ifImmediately, view => new Sequence(view).Append(ArcTo(view, place)).AppendCallback(placer.Land));
    }

    /// <summary>The arc in which a unit flies to a position in its hold root's space.</summary>
    protected static Tween ArcTo(Node view, Vector3 place)
    {
        var top = ((view.LocalPosition + place) / 2) with { Y = place.Y + GameConfig.PLACER_SET_OFFSET_Y };
        return view.MoveLocalAlong([top, place], GameConfig.PLACER_POINT_SET_DURATION);
    }

    /// <summary>Leaves a unit where it was released, after a little hop.</summary>
    protected virtual void SetPolygonTypeHolderPlacerPos(
        TazuPlacerDecoratorBase placer, Node holdRoot, Vector3 worldpos, bool ifImmediately)
    {
        var place = new Vector3(holdRoot.PointToLocal(worldpos.AsVector2()), 0);
        placer.UnitView.TrsTazu.LocalPosition = place;
        Settle(placer, place, ifImmediately, view => new Sequence(view)
            .Append(view.MoveLocal(place + new Vector3(0, GameConfig.PLACER_SET_OFFSET_Y, 0), HopSeconds).SetEase(Ease.OutQuad))
            .Append(view.MoveLocal(place, HopSeconds).SetEase(Ease.InQuad))
            .AppendCallback(placer.Land));
    }

    /// <summary>The local position at which a unit's drop node, or a character's seat node, rests on the hold root.</summary>
    protected virtual Vector3 GetDropOffset(TazuPlacerDecoratorBase placer) =>
        -new Vector3(placer.RestOffset, 0) * placer.Outermost.DefaultScale * ScaleRatio;

    /// <summary>
    /// Moves a held unit to a position in its hold root's space. The move becomes the unit's tween, so a pick-up stops it.
    /// Draw order and <see cref="Remember"/> use the target from now on.
    /// </summary>
    /// <param name="move">Builds the tween for the unit's view; not called when the unit jumps.</param>
    /// <param name="atRest">Called on arrival, and never when the move is stopped before.</param>
    protected static void Settle(
        TazuPlacerDecoratorBase placer, Vector3 place, bool ifImmediately, Func<Node, Tween> move, Action? atRest = null)
    {
        var view = placer.UnitView.TrsTazu;
        if (ifImmediately)
        {
            TazuInteractManager.Instance.ClearUnitTween(placer.UnitIndex, ifFinish: false);
            view.LocalPosition = place;
            atRest?.Invoke();
            return;
        }
        var tween = TazuInteractManager.Instance.AddTweenAtUnit(placer.UnitIndex, move(view));
        placer.HeadFor(place, tween);
        if (atRest != null) tween.OnComplete(atRest);
    }

    /// <summary>Lets a held unit fall to a world position and bounce there, and renumbers the draw order for that position.</summary>
    /// <param name="touches">Called when the unit first reaches the position, before the bounce.</param>
    protected void Fall(
        TazuPlacerDecoratorBase placer, Vector2 place, bool ifImmediately, Ease sideways, Action? touches = null, Action? atRest = null)
    {
        const float Bounce = GameConfig.VERTIVAL_BOUNCING_OFFSET, BounceSeconds = GameConfig.VERTICAL_BOUNCING_DURATION;
        var view = placer.UnitView.TrsTazu;
        var to = new Vector3(view.Parent!.PointToLocal(place), 0);
        var distance = Vector2.Abs(place - view.Position.AsVector2());
        var seconds = Math.Max(distance.X / GameConfig.HORIZONTAL_MOVE_VELOCITY, distance.Y / GameConfig.VERTIVAL_DROP_VELOCITY);
        Settle(placer, to, ifImmediately, _ => new Sequence(view)
            .Append(view.MoveLocalX(to.X, seconds).SetEase(sideways))
            .Join(view.MoveLocalY(to.Y, seconds).SetEase(Ease.InQuad))
            .AppendCallback(placer.Land)
            .AppendCallback(() => touches?.Invoke())
            .Append(view.MoveLocalY(to.Y + Bounce, BounceSeconds).SetEase(Ease.OutQuad))
            .Append(view.MoveLocalY(to.Y, BounceSeconds).SetEase(Ease.InQuad)), atRest);
        (UnitInScene as AbsTazuScene)?.ReorderWithin(Outermost);
    }

    /// <summary>The world position at which a unit's drop node stands on a point, at the unit's present scale.</summary>
    protected static Vector2 StandingOn(Vector2 point, TazuPlacerDecoratorBase placer) =>
        point - placer.DropNodeOffset * placer.UnitView.TrsTazu.Scale.AsVector2();

    /// <summary>The point under which a unit looks for a place (its foot) when its view is at a world position.</summary>
    protected static Vector2 FootOf(TazuPlacerDecoratorBase placer, Vector3 worldpos) =>
        (worldpos + placer.Outermost.GetDragEndValidatePos() - placer.UnitView.TrsTazu.Position).AsVector2();

    /// <summary>Dispatches that a unit has begun to fall to a floor or to fly home, with its sort node's position on arrival.</summary>
    protected static void AnnounceFlight(TazuPlacerDecoratorBase placer) =>
        Send(Events.UPDATE_PLACER_ROLLBACK_STATE, new(placer.UnitIndex, true, placer.RestingSortPoint));

    /// <summary>Dispatches that the fall or flight is over.</summary>
    protected static void AnnounceArrival(TazuIndex unit) => Send(Events.UPDATE_PLACER_ROLLBACK_STATE, new(unit, false, Vector3.Zero));

    /// <summary>Kills a unit's tween where it is.</summary>
    protected static void StopMoving(TazuPlacerDecoratorBase placer)
    {
        TazuInteractManager.Instance.ClearUnitTween(placer.UnitIndex, ifFinish: false);
        if (placer.ifRollbacking) AnnounceArrival(placer.UnitIndex);
    }

    // Removal

    /// <summary>
    /// Hook: a unit has left the contents, because it was picked up, reset, deleted or taken by another holder. Not called when
    /// the holder itself is deleted with its contents.
    /// </summary>
    protected virtual void OnRemoved(TazuPlacerDecoratorBase placer) { }

    /// <summary>Hears every pick-up in the world.</summary>
    protected void RemovePlacerFromHolderHandle(TazuIndex index, TazuIndex holder)
    {
        if (holder != UnitIndex) return;
        var unit = TazuInteractManager.Instance.AllUnitDict.GetValueOrDefault(index);
        if (unit?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is not { } placer) return;
        StopMoving(placer);
        RemovePlacer(placer);
    }

    /// <summary>Furniture that is thrown away leaves behind what a child has put into it.</summary>
    public override void ReadyToDeleteHandle(TazuIndex furniture)
    {
        if (furniture == UnitIndex) LeaveContentsBehind();
    }

    /// <summary>Lets the contents fall. Default contents are reset with the holder, and drop their own contents.</summary>
    void LeaveContentsBehind()
    {
        foreach (var unit in HeldUnits.ToArray())
        {
            if (DefaultRollbackDict?.DirectContains(unit.UnitIndex.InsId) == true)
                unit.GetTargetBehaviourDecorator<TazuHolderDecorator>()?.LeaveContentsBehind();
            else if (unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is { } placer && !IfPlacerIsRole(placer))
                placer.FallOff();
        }
    }

    public virtual void RemovePlacer(TazuPlacerDecoratorBase placer)
    {
        RemovePath(UnitIndex.InsId, placer.UnitIndex.InsId);
        if (!ContainedUnits.Remove(placer.UnitIndex)) return;
        Forget(placer);
        if (!ifDisposed) OnRemoved(placer);
    }
}
