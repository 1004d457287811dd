using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A juggler: the things that its row lists follow its hands. They stand after it in the scene.</summary>
[Needs<Armature>]
[ListensTo("holds", nameof(tazuCustomBehaviourItem.relatedIntVals))]
public sealed class JokerSyncPosReceiver_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public static readonly string[] RelatedBones = ["lhand", "rhand"];

    public override void InitBehaviour() => On(Events.REGISTER_JOKER_SYNC_HANDLE, RegisterUpdateHandle);

    void RegisterUpdateHandle(int row, string hand, Action<Vector3> moveTo)
    {
        if (!Row.relatedIntVals.Contains(row) || !RelatedBones.Contains(hand)) return;
        var bone = FindBone(hand);
        EachLateTick(() => moveTo(bone.Position));
    }
}

/// <summary>A thing that follows one of a juggler's hands.</summary>
[Reads("hand", nameof(tazuCustomBehaviourItem.relatedStrVals))]
public sealed class JokerSyncPosRegister_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour() => Send(Events.REGISTER_JOKER_SYNC_HANDLE, new(TazuUnitCfg.id, Row.relatedStrVals[0], UpdatePos));

    void UpdatePos(Vector3 point) => View.Position = point;
}
