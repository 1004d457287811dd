using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A burger that grows with every slice. The slices themselves wait in the hold root, which the drawing switches off;
/// what the child sees are copies of their pictures between the two halves of the bun.
/// </summary>
[Needs("base", "cover", "tmpl", "addons")]
[Needs<Sprite>("base")]
[Needs<Sprite>("cover")]
[Needs<Sprite>("tmpl")]
public sealed class TazuHolderFoodBurger(ITazuUnit inner, int behaviourId) : TazuHolderFoodSlice(inner, behaviourId)
{
    /// <summary>From one picture to the next, and from the last one to the top of the bun.</summary>
    public static readonly Vector3 FoodOffset = new(0, 0.12f, 0);

    Sprite bottom = null!, cover = null!;
    Node addons = null!;
    Vector3 emptyCoverPlace;

    /// <summary>The pictures of the filling, the lowest first.</summary>
    public List<Sprite> AddonSps { get; } = [];

    public override void InitBehaviour()
    {
        (bottom, cover, addons) = (Find("base").Get<Sprite>()!, Find("cover").Get<Sprite>()!, Find("addons"));
        emptyCoverPlace = cover.Node.LocalPosition;
        RecalculateColliders();
        base.InitBehaviour();
    }

    public override TazuHolderFoodSlice GetValidHolderSlice() => this;

    protected override void PileChanged()
    {
        foreach (var picture in AddonSps) picture.Node.Destroy();
        AddonSps.Clear();
        cover.Node.LocalPosition = emptyCoverPlace;

        var pile = new List<int>();
        TazuInteractUtils.Instance.GetGraphSubNodes(PileGraph, UnitIndex.InsId, pile);
        foreach (var insId in pile.Skip(1))
            if (TazuInteractManager.Instance.UnitOf(insId)?.GetTargetBehaviourDecorator<TazuPlacerTazuFoodSlice>() is { } slice)
                GenNewFoodImg(slice);
        RecalculateColliders();
    }

    void GenNewFoodImg(TazuPlacerTazuFoodSlice slice)
    {
        var picture = Find("tmpl").Clone(addons).Get<Sprite>()!;
        picture.Picture = slice.foodImg?.Picture;
        picture.Node.LocalPosition = FoodOffset * AddonSps.Count;
        picture.Node.Active = true;
        AddonSps.Add(picture);

        var top = addons.PointToWorld((picture.Node.LocalPosition + FoodOffset).AsVector2());
        cover.Node.Position = new Vector3(top, cover.Node.Position.Z);
    }

    void RecalculateColliders()
    {
        var bounds = AddonSps.Aggregate(bottom.Bounds.Union(cover.Bounds), (all, picture) => all.Union(picture.Bounds));
        if (DragCollider is PolygonShape outline) TazuInteractUtils.AdjustPolygonColliderToBounds(outline, bounds);
    }

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        var order = bottom.Order = baseOrder + 2;
        foreach (var picture in AddonSps) picture.Order = ++order;
        cover.Order = ++order;
        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, order);
    }
}

public class BurgerFoodHolderDirty(int behaviourID) : FoodSliceHolderDirty(behaviourID);
