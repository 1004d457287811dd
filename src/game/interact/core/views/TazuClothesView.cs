using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A piece of clothing that lies about: one picture, the child node "clothes".</summary>
public class TazuClothesView : AbsTazuView
{
    public TazuClothesView(TazuIndex index, Node? sceneRoot, tazuAssetItem asset) : base(index, sceneRoot, asset) =>
        spClothes = TrsTazu.Find("clothes")?.Get<Sprite>();

    public Sprite? spClothes { get; }

    public override void ReOrder(int baseOrder, bool ifSaveOrder) =>
        Keep(baseOrder, Number(spClothes == null ? [] : [spClothes], baseOrder), ifSaveOrder);
}
