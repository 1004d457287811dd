using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A drawing made of armatures. Only the armatures get draw orders.</summary>
public class ArmatureView : AbsTazuView
{
    public ArmatureView(TazuIndex index, Node? sceneRoot, tazuAssetItem asset) : base(index, sceneRoot, asset) =>
        Armatures = TrsTazu.GetAllBelow<Armature>();

    public List<Armature> Armatures { get; }

    public override void ReOrder(int baseOrder, bool ifSaveOrder) => Keep(baseOrder, Number(Armatures, baseOrder), ifSaveOrder);
}
