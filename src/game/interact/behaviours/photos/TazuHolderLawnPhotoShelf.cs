using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A row of frames: a photo slips into the nearest child of "areas", between its "min" and "max", and hangs askew.</summary>
[Needs("areas")]
public sealed class TazuHolderLawnPhotoShelf(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    /// <summary>The least and the greatest tilt, in degrees.</summary>
    public static readonly Vector2 RandomRotRange = new(-20, 20);

    const float SlipSeconds = 0.15f;

    protected override void SetPolygonTypeHolderPlacerPos(
        TazuPlacerDecoratorBase placer, Node holdRoot, Vector3 worldpos, bool ifImmediately)
    {
        var frame = Find("areas").Children.MinBy(area => Vector2.DistanceSquared(area.Position.AsVector2(), worldpos.AsVector2()))!;
        var inFrame = Vector3.Clamp(worldpos, frame.Find("min")!.Position, frame.Find("max")!.Position);
        var place = new Vector3(holdRoot.PointToLocal(inFrame.AsVector2()), 0);
        var tilt = float.Lerp(RandomRotRange.X, RandomRotRange.Y, World.Current.Random.NextSingle());

        if (ifImmediately) placer.UnitView.TrsTazu.LocalAngle = tilt;
        Settle(placer, place, ifImmediately, view => new Sequence(view)
            .Append(view.MoveLocal(place, SlipSeconds).SetEase(Ease.InQuad))
            .Join(view.TurnLocalTo(tilt, SlipSeconds)), atRest: ifImmediately ? null : placer.Land);
    }

    /// <summary>Empty, because the default rotation would undo the tilt.</summary>
    protected override void SetPlacerFinalHandle(TazuPlacerDecoratorBase placer) { }
}

public class LawnPhotoShelfHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
