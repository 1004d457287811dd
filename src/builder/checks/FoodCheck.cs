/*
 * Walks the placers, the foods with a slice and the recipes, and adds a fault at the row's source
 * line. Slices and recipes share CheckUnitOf, which goes from the food to its unit and compares
 * the classes of that unit's behaviours with those needed. For slices EndsInRing is asked first,
 * so a ring is reported in place of the unit's faults.
 */
using QuorrinWorld.Data;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Builder;

/// <summary>Refuses food that couldn't be shown, cut or cooked.</summary>
sealed class FoodCheck(Tables tables, Faults faults)
{
    public void Run()
    {
        foreach (var placer in tables.All<tazuPlacerBehaviourItem>())
            if (placer.Row.relatedIntVal == 0 && typeof(TazuPlacerTazuFood).IsAssignableFrom(placer.Written.BehaviourClass))
                faults.Add(placer.Written.Source, $"say which food {placer.Written} shows: food=apple");

        foreach (var food in tables.All<tazuFoodItem>().Where(food => food.Row.hasslice != 0))
        {
            var source = food.SourceOf(nameof(tazuFoodItem.hasslice));
            if (EndsInRing(food.Row)) faults.Add(source, $"the slices of {food.Written} form a ring");
            else CheckUnitOf(food.Row.hasslice, source,
                typeof(TazuPlacerTazuFoodSlice), typeof(TazuHolderFoodSlice), typeof(TazuRollbackGenFoodSlice));
        }
        foreach (var recipe in tables.All<foodCombineItem>())
            CheckUnitOf(recipe.Row.generateFood, recipe.Written.Source,
                typeof(TazuPlacerDecoratorBase), typeof(TazuRollbackGenFoodCombine));
    }

    bool EndsInRing(tazuFoodItem food)
    {
        // Follows hasslice until no row is found; an id met twice means a ring. With 1 cut into 2
        // and 2 into 1, the third step adds 1 again. A food that only leads into a ring counts
        // too.
        var seen = new HashSet<int>();
        for (var piece = food; piece != null; piece = tables.Find<tazuFoodItem>(piece.hasslice)?.Row)
            if (!seen.Add(piece.id)) return true;
        return false;
    }

    /// <summary>A unit that is made during play needs these behaviours, or the foods that went into it would be lost.</summary>
    void CheckUnitOf(int foodId, SourceLine source, params Type[] needed)
    {
        if (tables.Find<tazuFoodItem>(foodId) is not { } food)
        {
            faults.Add(source, "this makes no food");
            return;
        }
        // Without a unit row the list is empty, so each needed type gives a fault. Subclasses of a
        // needed type satisfy it.
        var behaviours = tables.Find<tazuUnitItem>(food.Row.relateUnitId)?.Written.Behaviours ?? [];
        foreach (var lacking in needed.Where(type => !behaviours.Any(each => type.IsAssignableFrom(each.BehaviourClass))))
            faults.Add(source, $"this makes {food.Written}, whose unit needs a {lacking.Name}");
    }
}
