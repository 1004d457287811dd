/*
 * Collects the drawing's sprites once, inactive ones too, and numbers that list at each reorder.
 */
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A drawing made of plain pictures.</summary>
public class TazuSpritesView : AbsTazuView
{
    public TazuSpritesView(TazuIndex index, Node? sceneRoot, tazuAssetItem asset) : base(index, sceneRoot, asset) =>
        Sprites = TrsTazu.GetAllBelow<Sprite>(inactiveToo: true);

    public List<Sprite> Sprites { get; }

    /// <summary>
    /// With baseOrder 10, three sprites get 12, 13 and 14, and the saved range is 11 to 14.
    /// </summary>
    public override void ReOrder(int baseOrder, bool ifSaveOrder) => Keep(baseOrder, Number(Sprites, baseOrder), ifSaveOrder);
}
