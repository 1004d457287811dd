using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A person's view: one bare figure for everybody, which gets its skin and its face from the creator's choices.</summary>
public sealed class TazuHumanRoleView(TazuIndex index, Node? sceneRoot, tazuAssetItem asset) : TazuRoleView(index, sceneRoot, asset)
{
    public override void InitRole() =>
        MainBody = new HumanRoleBody(UnitIndex, TrsRoot, TrsTazu, TrsHeadRoot, TrsBodyRoot, Store, CheckCollider);
}
