using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A whole food. Dropped on another food it makes a dish with it, if there is a recipe; else both are cut and stacked.
/// Foods never change: a slice or a dish is a new unit that hides the old ones inside, until a reset brings them back.
/// </summary>
[Needs(FOOD_IMG_NODE, COLLIDER_NODE, AbsTazuUnit.SORT_NODE_NAME)]
[Needs<Sprite>(FOOD_IMG_NODE)]
[Needs<PolygonShape>(COLLIDER_NODE)]
[Reads("food", nameof(tazuPlacerBehaviourItem.relatedIntVal), typeof(tazuFoodItem))]
public partial class TazuPlacerTazuFood(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    public const string FOOD_IMG_NODE = "food", COLLIDER_NODE = "collider";

    [Sound] const int ChopSound = 5045;

    /// <summary>The food's row; without one the unit is placed like any other thing.</summary>
    public tazuFoodItem? FoodCfg => field ??= DataManager.Instance.GetTazuFoodItemByID(Row.relatedIntVal);

    /// <summary>The sprite that shows the food's picture; a burger has none.</summary>
    public Sprite? foodImg { get; private set; }

    /// <summary>Whether a tap cuts the food.</summary>
    public virtual bool CanBeSliced() => HasSlice;

    bool HasSlice => FoodCfg is { hasslice: not 0 };

    public override void InitBehaviour()
    {
        InitFoodView();
        RecalculatePlacerNodes();
        OnMine(Events.TRIGGER_TAZUFOOD_CLICK_CHANGE, TriggerFoodClickChangeHandle);
    }

    protected virtual void InitFoodView()
    {
        foodImg = Find(FOOD_IMG_NODE).Get<Sprite>()!;
        if (FoodCfg == null) return;
        var picture = new LoadedPicture(foodImg);
        picture.Show(FoodCfg.foodpic);
        AtEnd(picture.Clear);
    }

    /// <summary>Fits the touch shape and the foot to the picture, so that all foods can share one drawing.</summary>
    protected virtual void RecalculatePlacerNodes() => AdjustPlacerNodes(foodImg!, Find(COLLIDER_NODE).Get<PolygonShape>()!);

    protected virtual void TriggerFoodClickChangeHandle()
    {
        if (!CanBeSliced()) return;
        PlaySound(ChopSound);
        ChangeToSliceAndSet(UnitIndex);
    }

    /// <summary>Replaces a whole food with its slice, and drops that where the food is. Returns the slice.</summary>
    public static ITazuUnit? ChangeToSliceAndSet(TazuIndex index)
    {
        if (FoodOf(index) is not { } food || food.NewSlice(at: food) is not { } slice) return null;
        food.ShowCloud(at: food);
        food.HideIn(slice);
        Send(Events.START_MOVE_DRAGGER, slice.UnitIndex);
        slice.TakePlaceOf(food);
        Send(Events.DRAGGER_MOVE_END, new(slice.UnitIndex, slice.Outermost.GetDragEndValidatePos()));
        return slice.Outermost;
    }

    static TazuPlacerTazuFood? FoodOf(TazuIndex index) =>
        TazuInteractManager.Instance.AllUnitDict.GetValueOrDefault(index)?.GetTargetBehaviourDecorator<TazuPlacerTazuFood>();

    /// <summary>
    /// Builds the unit of a food row where another unit stands, on the same foot: what falls beside it later must lie in front. Null when
    /// the row or its unit is missing.
    /// </summary>
    static ITazuUnit? NewFood(int foodId, ITazuUnit at)
    {
        if (DataManager.Instance.GetTazuFoodItemByID(foodId) is not { } row) return null;
        if (TazuInteractUtils.Instance.GenerateSceneUnit(row.relateUnitId, at.UnitInScene) is not { } unit) return null;
        var raised = (at.DropNodeOffset - unit.DropNodeOffset) * unit.DefaultScale.AsVector2();
        unit.UnitView.TrsTazu.Position = at.UnitView.TrsTazu.Position + new Vector3(raised, 0);
        return unit;
    }

    TazuPlacerTazuFood? NewSlice(ITazuUnit at)
    {
        if (NewFood(FoodCfg?.hasslice ?? 0, at) is not { } slice) return null;
        Send(Events.UPDATE_HOLDER_DIRTYVALID_STATE, new(slice.UnitIndex, true));    // so that what is stacked on it is saved
        return slice.GetTargetBehaviourDecorator<TazuPlacerTazuFood>();
    }

    void HideIn(ITazuUnit made) => Send(Events.RECORD_ORIGIN_FOOD, new(made.UnitIndex, UnitIndex));

    /// <summary>Plays the cloud that covers a change, in this food's colour.</summary>
    void ShowCloud(ITazuUnit at) => TazuEffectManager.Instance.PlayFoodCombineEffAtPos(
        at.UnitView.TrsTazu.Position, Color.TryParse(FoodCfg?.effcolor, out var color) ? color : null);
}
