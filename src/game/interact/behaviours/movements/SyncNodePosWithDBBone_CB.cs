using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Keeps a node on a bone without turning it, such as a hook on a swinging liana. The row names the bone, then the node.</summary>
[Needs<Armature>]
[Reads("follows", nameof(tazuCustomBehaviourItem.relatedStrVals))]
public sealed class SyncNodePosWithDBBone_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour()
    {
        var (bonedata, target) = (FindBone(Row.relatedStrVals[0]), Find(Row.relatedStrVals[1]));
        EachLateTick(() => target.Position = bonedata.Position);
    }
}
