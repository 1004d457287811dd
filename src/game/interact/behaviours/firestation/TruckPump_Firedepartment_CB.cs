using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The fire engine's ladder, which reaches for the finger between two angles.</summary>
/// <remarks>
/// <c>arm</c> lists: the node with the touch shape, below the armature; the bone that the arm reaches for; "least;most" degrees,
/// upwards from the left; the pivot node; the node at the arm's tip; the bone on which the pivot lies.
/// </remarks>
[Needs<Armature>]
[Reads("arm", nameof(tazuCustomBehaviourItem.relatedStrVals))]
[SendsTo("basket", nameof(tazuCustomBehaviourItem.relatedIntVals))]
public sealed class TruckPump_Firedepartment_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    Node armature = null!, dragBone = null!, oriNode = null!;
    Vector2 rotAngleRange, bonepos;
    float disOri2Tar;

    public override void InitBehaviour()
    {
        if (Row.relatedStrVals is not [var grip, var bone, var angles, var pivot, var tip, var hinge, ..])
            throw new InvalidOperationException("its row needs six items in \"arm\"");

        (armature, dragBone, oriNode) = (Find<Armature>().Node, FindBone(bone), Find(pivot));
        rotAngleRange = Extensions.String2Vec2(angles);
        oriNode.Position = FindBone(hinge).Position with { Z = oriNode.Position.Z };
        var tarNode = Find(tip);
        disOri2Tar = Vector3.Distance(oriNode.Position, tarNode.Position);
        if (Row.relatedIntVals is [var basket, ..]) Send(Events.REGISTER_UPDATE_NODE, new(basket, tarNode));

        bonepos = State<TruckPumpFireDepartmentCustomDirty>().bonepos;
        if (bonepos != Vector2.Zero) PlaceBone(armature.PointToWorld(bonepos));
        var collider = armature.Find(grip) ?? throw new InvalidOperationException($"its armature has no \"{grip}\"");
        FollowFinger(RedirectHandle, RedirectHandle, RedirectHandle, RedirectHandle, LetGo, on: collider);
    }

    void RedirectHandle(TazuGesture gesture)
    {
        var pivot = oriNode.Position.AsVector2();
        var way = gesture.WorldPos - pivot;
        var angle = AngleFromLeft(way);
        var isInRange = rotAngleRange.X < angle && angle < rotAngleRange.Y;
        var limit = float.DegreesToRadians(angle >= rotAngleRange.Y ? rotAngleRange.Y : rotAngleRange.X);
        PlaceBone(pivot + (isInRange ? way : disOri2Tar * new Vector2(-MathF.Cos(limit), MathF.Sin(limit))));
    }

    /// <summary>In degrees, positive upwards. Level with the pivot counts as below it.</summary>
    static float AngleFromLeft(Vector2 way)
    {
        if (way == Vector2.Zero) return 0;
        var size = float.RadiansToDegrees(MathF.Atan2(MathF.Abs(way.Y), -way.X));
        return way.Y > 0 ? size : -size;
    }

    void PlaceBone(Vector2 worldpos)
    {
        bonepos = armature.PointToLocal(worldpos);
        dragBone.Position = new Vector3(worldpos, dragBone.Position.Z);
    }

    void LetGo(TazuGesture gesture)
    {
        RedirectHandle(gesture);
        State<TruckPumpFireDepartmentCustomDirty>().bonepos = bonepos;
        Save();
    }
}

/// <summary>The point for which the ladder reaches, in its armature's space; zero until it has been moved.</summary>
public class TruckPumpFireDepartmentCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public Vector2 bonepos;
}
