using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A piece of clothing that lies about: one picture, the child node "clothes".</summary>
public class TazuClothesView : AbsTazuView
{
    public TazuClothesView(TazuIndex index, Node? sceneRoot, tazuAssetItem asset) : base(index, sceneRoot, asset) =>
        spClothes = TrsTazu.Find("clothes")?.Get<Sprite>();

    public Sprite? spClothes { get; }

    /// <summary>Pictures that were loaded for this piece; they are released with the view.</summary>
    public List<Picture> ClothesSprites { get; } = [];

    public override void ReOrder(int baseOrder, bool ifSaveOrder) =>
        Keep(baseOrder, Number<Renderer>(spClothes == null ? [] : [spClothes], baseOrder), ifSaveOrder);

    public override void Dispose()
    {
        base.Dispose();
        ClothesSprites.ForEach(Extensions.Release);
        ClothesSprites.Clear();
    }
}

/// <summary>A hat that is drawn like a piece of clothing: one picture, the child node "clothes".</summary>
public class TazuHeadWearView(TazuIndex index, Node? sceneRoot, tazuAssetItem asset) : TazuClothesView(index, sceneRoot, asset);
