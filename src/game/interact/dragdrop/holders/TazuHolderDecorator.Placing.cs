using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public abstract partial class TazuHolderDecorator
{
    const float HopSeconds = 0.15f;

    /// <summary>Where in the world the unit that was put here last lies, or is going to lie.</summary>
    protected Vector3 tarDropPos { get; private set; }

    public virtual Node? SetPlacerOnHolder(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifOrder, bool ifImmediately)
    {
        if (Def_SetPlacerOnHolder(placer, holdTypeId, worldpos, ifImmediately) is not { } area) return null;
        Remember(placer);
        if (ifOrder) ReorderScene();
        return area;
    }

    /// <summary>Takes a unit and brings it to its place, without remembering it.</summary>
    protected Node? Def_SetPlacerOnHolder(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        if (Take(placer, holdTypeId) is not { } area) return null;
        if (holdTypeId == HoldId.Point) SetPointTypeHolderPlacerPos(placer, area, ifImmediately);
        if (holdTypeId == HoldId.Polygon) SetPolygonTypeHolderPlacerPos(placer, area, worldpos, ifImmediately);
        return area;
    }

    /// <summary>Makes a unit one of those that it holds, as large as those are. It is still where it was.</summary>
    protected Node? Take(TazuPlacerDecoratorBase placer, int holdTypeId)
    {
        if (!UsedHoldRootDict.TryGetValue(holdTypeId, out var area)) return null;
        placer.SetHolder(this);
        placer.CurHoldedId = holdTypeId;
        placer.UnitView.TrsTazu.SetParent(area);
        ContainedUnits[placer.UnitIndex] = holdTypeId;
        AddPath(UnitIndex.InsId, placer.UnitIndex.InsId);
        SetPlacerFinalHandle(placer);
        return area;
    }

    /// <summary>Gives a unit the pose and size that things have in here.</summary>
    protected virtual void SetPlacerFinalHandle(TazuPlacerDecoratorBase placer)
    {
        placer.Outermost.LoadDefUnitRotAndScaleData();
        if (HolderBehaviourCfg.scaleRatio.Length > 0)
            placer.UnitView.TrsTazu.LocalScale *= StaticFloatPrase.FloatPrase(HolderBehaviourCfg.scaleRatio);
    }

    /// <summary>Brings a unit in an arc to the one spot where things lie.</summary>
    protected virtual void SetPointTypeHolderPlacerPos(TazuPlacerDecoratorBase placer, Node holdRoot, bool ifImmediately)
    {
        var (from, to) = (placer.UnitView.TrsTazu.LocalPosition, GetDropOffset(placer));
        var top = new Vector3((from.X + to.X) / 2, to.Y + GameConfig.PLACER_SET_OFFSET_Y, (from.Z + to.Z) / 2);
        Settle(placer, to, ifImmediately, view => new Sequence(view)
            .Append(view.MoveLocalAlong([top, to], GameConfig.PLACER_POINT_SET_DURATION))
            .AppendCallback(placer.Land));
    }

    /// <summary>Lets a unit lie where it was let go, after a little hop.</summary>
    protected virtual void SetPolygonTypeHolderPlacerPos(TazuPlacerDecoratorBase placer, Node holdRoot, Vector3 worldpos, bool ifImmediately)
    {
        var place = new Vector3(holdRoot.PointToLocal(worldpos.AsVector2()), 0);
        placer.UnitView.TrsTazu.LocalPosition = place;
        Settle(placer, place, ifImmediately, view => new Sequence(view)
            .Append(view.MoveLocal(place + new Vector3(0, GameConfig.PLACER_SET_OFFSET_Y, 0), HopSeconds).SetEase(Ease.OutQuad))
            .Append(view.MoveLocal(place, HopSeconds).SetEase(Ease.InQuad))
            .AppendCallback(placer.Land));
    }

    /// <summary>Where a unit rests on a spot: with its foot there, or a character with its seat.</summary>
    protected virtual Vector3 GetDropOffset(TazuPlacerDecoratorBase placer) => -new Vector3(placer.RestOffset, 0) * placer.UnitView.TrsTazu.LocalScale;

    /// <summary>
    /// Sends a unit that it has taken to its place, given in the units of the node under which it hangs. In the order of
    /// the scene, and in what is saved, it lies there from now on.
    /// </summary>
    protected void Settle(TazuPlacerDecoratorBase placer, Vector3 place, bool ifImmediately, Func<Node, Tween> way, Action? atRest = null)
    {
        var view = placer.UnitView.TrsTazu;
        var from = view.LocalPosition;
        view.LocalPosition = place;
        tarDropPos = view.Position;
        placer.HeadFor(ifImmediately ? null : placer.TrsSortRoot.Position);
        if (ifImmediately)
        {
            TazuInteractManager.Instance.ClearUnitTween(placer.UnitIndex, ifFinish: false);
            atRest?.Invoke();
            return;
        }
        view.LocalPosition = from;
        TazuInteractManager.Instance.AddTweenAtUnit(placer.UnitIndex, way(view)).OnComplete(() =>
        {
            placer.HeadFor(null);
            atRest?.Invoke();
        });
    }

    /// <summary>Lets a unit that it has taken fall to a place in the world, and bounce there.</summary>
    protected void Fall(TazuPlacerDecoratorBase placer, Vector2 place, bool ifImmediately, Ease sideways, Action? touches = null, Action? atRest = null)
    {
        var view = placer.UnitView.TrsTazu;
        var to = new Vector3(view.Parent!.PointToLocal(place), 0);
        var way = Vector2.Abs(place - view.Position.AsVector2());
        var seconds = Math.Max(way.X / GameConfig.HORIZONTAL_MOVE_VELOCITY, way.Y / GameConfig.VERTIVAL_DROP_VELOCITY);
        Settle(placer, to, ifImmediately, _ => new Sequence(view)
            .Append(view.MoveLocalX(to.X, seconds).SetEase(sideways))
            .Join(view.MoveLocalY(to.Y, seconds).SetEase(Ease.InQuad))
            .AppendCallback(placer.Land)
            .AppendCallback(() => touches?.Invoke())
            .Append(view.MoveLocalY(to.Y + GameConfig.VERTIVAL_BOUNCING_OFFSET, GameConfig.VERTICAL_BOUNCING_DURATION).SetEase(Ease.OutQuad))
            .Append(view.MoveLocalY(to.Y, GameConfig.VERTICAL_BOUNCING_DURATION).SetEase(Ease.InQuad)), atRest);
    }

    /// <summary>Where in the world a unit that it has taken must be for its foot to stand on a point.</summary>
    protected static Vector2 StandingOn(Vector2 point, TazuPlacerDecoratorBase placer) => point - placer.DropNodeOffset * placer.UnitView.TrsTazu.Scale.AsVector2();

    // Letting go

    /// <summary>A unit is picked up from its holder, which may be this one.</summary>
    protected virtual void RemovePlacerFromHolderHandle(DKValue<TazuIndex, TazuIndex> pickUp)
    {
        if (pickUp.value != UnitIndex) return;
        TazuInteractManager.Instance.ClearUnitTween(pickUp.key, ifFinish: false);
        Forget(pickUp.key);
    }

    public virtual void RemovePlacer(TazuPlacerDecoratorBase placer) => Forget(placer.UnitIndex);
}
