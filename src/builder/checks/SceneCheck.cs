using System.Reflection;
using QuorrinWorld.Data;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Builder;

/// <summary>
/// Finds units that miss what others tell them. Units are built one after the other, and tell how they are at once: a
/// cupboard's shelf must stand there before the door that shows it.
/// </summary>
sealed class SceneCheck(Tables tables, Faults faults)
{
    public void Run()
    {
        foreach (var scene in tables.All<tazuSceneItem>()) Check(scene);
    }

    void Check(MadeRow<tazuSceneItem> scene)
    {
        var order = new List<MadeRow<tazuUnitItem>>();
        foreach (var unit in scene.Row.sceneUnits) Add(unit, order);
        for (var i = 0; i < order.Count; i++)
            foreach (var behaviour in order[i].Written.Behaviours)
                foreach (var told in Heard(behaviour))
                {
                    var at = order.FindIndex(unit => unit.Row.id == told);
                    if (at < 0) faults.Add(behaviour.Place, $"{order[i].Written} listens to unit {told}, which isn't in {scene.Written}");
                    else if (at < i) faults.Add(behaviour.Place, $"{order[i].Written} listens to {order[at].Written} and must stand before it, which is at {order[at].Written.Place}");
                }
    }

    /// <summary>With what it holds at first, in the order in which they are built.</summary>
    void Add(int unitId, List<MadeRow<tazuUnitItem>> order)
    {
        if (tables.Find<tazuUnitItem>(unitId) is not { } unit || order.Any(each => each.Row.id == unitId)) return;
        order.Add(unit);
        foreach (var behaviour in unit.Row.behaviourID)
            foreach (var held in tables.Find<tazuHolderBehaviourItem>(behaviour)?.Row.defaultHoldedPlacers ?? []) Add(UnitCheck.FirstNumber(held), order);
    }

    IEnumerable<int> Heard(WrittenRow behaviour)
    {
        if (behaviour.BehaviourClass?.GetCustomAttributes<ListensToAttribute>() is not { } fields) yield break;
        if (tables.Find(behaviour.Kind.RowType, behaviour.Id) is not { } row) yield break;    // it had a fault of its own
        foreach (var field in fields)
            foreach (var unit in Units(row.GetType().GetProperty(field.Field)!.GetValue(row)))
                if (unit != 0) yield return unit;
    }

    static IEnumerable<int> Units(object? value) => value switch
    {
        int unit => [unit],
        int[] units => units,
        string[] units => units.Select(UnitCheck.FirstNumber),
        _ => [],
    };
}
