using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A row of frames, the children of "areas": a photo slips into the nearest, between its "min" and "max", and hangs askew. It covers one
/// that hangs there already.
/// </summary>
[Needs("areas")]
public sealed class TazuHolderLawnPhotoShelf(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    /// <summary>The least and the greatest tilt, in degrees.</summary>
    public static readonly Vector2 RandomRotRange = new(-20, 20);

    const float SlipSeconds = 0.15f;

    protected override void SetPolygonTypeHolderPlacerPos(
        TazuPlacerDecoratorBase placer, Node holdRoot, Vector3 worldpos, bool ifImmediately)
    {
        var frame = Nearest(Find("areas").Children, worldpos);
        var inFrame = Vector3.Clamp(worldpos, frame.Find("min")!.Position, frame.Find("max")!.Position);
        var place = new Vector3(holdRoot.PointToLocal(inFrame.AsVector2()), 0);
        var tilt = float.Lerp(RandomRotRange.X, RandomRotRange.Y, World.Current.Random.NextSingle());

        if (ifImmediately) placer.UnitView.TrsTazu.LocalAngle = tilt;
        Settle(placer, place, ifImmediately, view => new Sequence(view)
            .Append(view.MoveLocal(place, SlipSeconds).SetEase(Ease.InQuad))
            .Join(view.TurnLocalTo(tilt, SlipSeconds)), atRest: ifImmediately ? null : placer.Land);
    }

    static Node Nearest(IReadOnlyList<Node> frames, Vector3 place) =>
        frames.MinBy(frame => Vector2.DistanceSquared(frame.Position.AsVector2(), place.AsVector2()))!;

    /// <summary>Empty, because the default rotation would undo the tilt.</summary>
    protected override void SetPlacerFinalHandle(TazuPlacerDecoratorBase placer) { }
}

public class LawnPhotoShelfHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
