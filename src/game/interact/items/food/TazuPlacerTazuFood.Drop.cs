using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

// What happens when one food is dropped on another.
public partial class TazuPlacerTazuFood
{
    [Sound] const int CombineSound = 5029;

    /// <summary>Food rows of which no two are stacked on each other.</summary>
    public static readonly IReadOnlyList<int> InvalidCombines =
        [1708, 1742, 1311, 1312, 1319, 1320, 1321, 1313, 1314, 1315, 1316, 1317, 1318];

    /// <summary>Whether this food can go onto a pile, as it is or as its slice.</summary>
    public virtual bool CurrentCanBeSliced() => HasSlice;

    public virtual bool NotInvalidSliceCombine(TazuIndex target) =>
        !(InvalidCombines.Contains(FoodCfg?.id ?? 0) && InvalidCombines.Contains(FoodOf(target)?.FoodCfg?.id ?? 0));

    protected override bool CheckInputCollider(List<DKValue<TazuIndex, RayHit>> hits, out Node? holdRoot)
    {
        holdRoot = null;
        if (FoodCfg == null || IsWhereItWasTaken) return base.CheckInputCollider(hits, out holdRoot);
        var foods = hits.Select(hit => FoodOf(hit.key)).OfType<TazuPlacerTazuFood>()
            .Where(food => food.FoodCfg != null && food.IsAtRest()).ToList();
        return TryCombine(foods, hits) || TryStack(foods) || base.CheckInputCollider(hits, out holdRoot);
    }

    /// <summary>A food that another finger holds, or that flies into a mouth, must not vanish into a dish.</summary>
    bool IsAtRest()
    {
        var isFlying = PlacerHolder == null && TazuInteractManager.Instance.UnitTweeners.ContainsKey(UnitIndex);
        return !isFlying && Sibling<TazuDraggerDecorator>()?.IsInHand != true;
    }

    bool TryCombine(List<TazuPlacerTazuFood> foods, List<DKValue<TazuIndex, RayHit>> hits)
    {
        if (TazuInteractUtils.WithContents(UnitIndex.InsId).Count > 1) return false;
        foreach (var other in foods)
        {
            if (!TazuInteractUtils.Instance.TryFoodCombine(out var recipe, true, FoodCfg!.id, other.FoodCfg!.id)) continue;
            if (NewFood(recipe.generateFood, at: other) is not { } dish) continue;
            PlaySound(CombineSound);
            ShowCloud(at: other);

            // The dish must not land on a pile that is about to vanish into it.
            var vanishing = TazuInteractUtils.WithContents(other.UnitIndex.InsId);
            RayHit[] below = [.. hits.Where(hit => !vanishing.Contains(hit.key.InsId)).Select(hit => hit.value)];
            Send(Events.START_MOVE_DRAGGER, UnitIndex);
            Send(Events.START_MOVE_DRAGGER, other.UnitIndex);    // first, so that the dish finds that place free
            HideIn(dish);
            other.HideIn(dish);
            Send(Events.PASS_RAYCAST_RES_PLACE_OR_DROP_CHECK, new(dish.UnitIndex, below));
            return true;
        }
        return false;
    }

    bool TryStack(List<TazuPlacerTazuFood> foods)
    {
        var target = foods.Find(food => food.HasSlice || food is TazuPlacerTazuFoodSlice);
        if (target == null || !NotInvalidSliceCombine(target.UnitIndex) || !CurrentCanBeSliced()) return false;

        var pile = target is TazuPlacerTazuFoodSlice ? target : target.CutInPlace();
        if (pile?.Sibling<TazuHolderFoodSlice>()?.GetValidHolderSlice() == null) return false;
        if (GetCurFoodSlice(target: pile) is not { } piece) return false;
        piece.PileOn(pile);
        return true;
    }

    /// <summary>Lays this slice on top of a pile.</summary>
    void PileOn(TazuPlacerTazuFood pile)
    {
        if (pile.Sibling<TazuHolderFoodSlice>()?.GetValidHolderSlice() is not { } top) return;
        top.SetPlacerOnHolder(this, top.GetValidHoldRootType(), View.Position, ifOrder: false, ifImmediately: false);
        ReorderScene();
    }

    /// <summary>Replaces this whole food with its slice, in the same holder or hand. Returns the slice.</summary>
    TazuPlacerTazuFood? CutInPlace()
    {
        if (NewSlice(at: this) is not { } slice) return null;
        PlaySound(CombineSound);
        ShowCloud(at: this);

        var (holder, holdId) = (PlacerHolder, CurHoldedId);
        var hand = (holder as TazuHolderRoleNew)?.CheckItemOnRoleHandleType(UnitIndex);
        slice.View.Position += RestingPlace - View.Position;
        Send(Events.START_MOVE_DRAGGER, UnitIndex);
        if (hand is { } handleType)
        {
            var gift = new RolePlaceData { roleInd = holder!.UnitIndex, unitInd = slice.UnitIndex, handleType = handleType, ifDrop = true };
            Send(Events.SET_PLACER_ON_ROLE, gift);
        }
        else holder?.SetPlacerOnHolder(slice, holdId, slice.View.Position, ifOrder: false, ifImmediately: false);
        HideIn(slice);
        return slice;
    }

    /// <summary>The piece that goes onto a pile: a whole food is cut for it, and hidden in its slice.</summary>
    public virtual TazuPlacerTazuFood? GetCurFoodSlice(ITazuUnit target)
    {
        if (NewSlice(at: target) is not { } slice) return null;
        slice.ShowCloud(at: target);
        HideIn(slice);
        return slice;
    }
}
