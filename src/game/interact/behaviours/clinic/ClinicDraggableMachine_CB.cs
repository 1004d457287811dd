using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The treatment arm, which reaches for the finger while that is within its range, and hums meanwhile.</summary>
[Needs<Armature>]
public sealed class ClinicDraggableMachine_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    [Sound] const int Motor = 11062;

    /// <summary>In the armature's space: the two ends of x, then those of y.</summary>
    public static readonly Vector4 MoveRange = new(-2.1f, 0.2f, 2, -1.2f);

    Armature dbtarget = null!;
    Node ik_bone = null!;

    /// <summary>The last point for which the arm has reached.</summary>
    Vector3? localpos;

    public override void InitBehaviour()
    {
        (dbtarget, ik_bone) = (Find<Armature>(), FindBone("ik"));
        if (State<ClinicDragMachineCustomDirty>().bonepos is { } saved) RedirectBonePos(saved.AsVector2());
        FollowFinger(start: _ => LoopSound(Motor), drag: Pull, end: LetGo);
    }

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        dbtarget.Order = baseOrder + 2;
        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, baseOrder + 2);
    }

    void Pull(TazuGesture gesture) => RedirectBonePos(dbtarget.Node.PointToLocal(gesture.WorldPos));

    void RedirectBonePos(Vector2 point)
    {
        if (!Extensions.Between(point.X, MoveRange.X, MoveRange.Y) || !Extensions.Between(point.Y, MoveRange.W, MoveRange.Z)) return;
        localpos = new Vector3(point, 0);
        ik_bone.Position = new Vector3(dbtarget.Node.PointToWorld(point), ik_bone.Position.Z);
    }

    void LetGo(TazuGesture gesture)
    {
        State<ClinicDragMachineCustomDirty>().bonepos = localpos;
        Save();
        EndLoopSound();
    }

    public override void StateReset()
    {
        base.StateReset();
        EndLoopSound();
    }
}

/// <summary>The point for which the arm reaches, in its armature's space.</summary>
public class ClinicDragMachineCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public Vector3? bonepos;
}
