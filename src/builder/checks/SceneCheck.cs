using System.Reflection;
using QuorrinWorld.Data;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Builder;

/// <summary>
/// Refuses a listener that stands after the unit it listens to. Units are built in order, and each sends its first state while
/// it is built: a cupboard's shelf must exist before the door that shows it.
/// </summary>
sealed class SceneCheck(Tables tables, RoomSizeCheck sizes, Faults faults)
{
    public void Run()
    {
        foreach (var scene in tables.All<tazuSceneItem>()) Check(scene);
    }

    void Check(MadeRow<tazuSceneItem> scene)
    {
        var order = new List<MadeRow<tazuUnitItem>>();
        foreach (var unit in scene.Row.sceneUnits) Add(unit, order);
        sizes.Check(scene, order.Select(unit => unit.Row), FurnitureFor(scene.Row));
        for (var i = 0; i < order.Count; i++)
        {
            foreach (var behaviour in order[i].Written.Behaviours)
            {
                foreach (var sender in NamedBy<ListensToAttribute>(behaviour))
                    if (WhatIsWrong(i, sender) is { } fault) faults.Add(behaviour.Source, $"{order[i].Written} listens to {fault}");
                foreach (var listener in NamedBy<SendsToAttribute>(behaviour).Except(order.Take(i + 1).Select(unit => unit.Row.id)))
                    faults.Add(behaviour.Source, $"{order[i].Written} must stand after unit {listener} in {scene.Written}");
            }
        }

        string? WhatIsWrong(int listenerAt, int sender)
        {
            var senderAt = order.FindIndex(unit => unit.Row.id == sender);
            if (senderAt < 0) return $"unit {sender}, which isn't in {scene.Written}";
            var row = order[senderAt].Written;
            return senderAt < listenerAt ? $"{row} and must stand before it, which is at {row.Source}" : null;
        }
    }

    /// <summary>What a child can bring into a scene from the furniture panel: each piece with what is in it.</summary>
    IEnumerable<List<tazuUnitItem>> FurnitureFor(tazuSceneItem scene)
    {
        if (scene.sceneType != (int)ETazuSceneType.Edit) yield break;
        foreach (var offer in tables.All<editFurnitureItem>())
        {
            var piece = new List<MadeRow<tazuUnitItem>>();
            Add(offer.Row.relatedUnitId, piece);
            yield return piece.ConvertAll(unit => unit.Row);
        }
    }

    /// <summary>Appends a unit and its default contents, in the order in which the game builds them.</summary>
    void Add(int unitId, List<MadeRow<tazuUnitItem>> order)
    {
        if (tables.Find<tazuUnitItem>(unitId) is not { } unit || order.Any(each => each.Row.id == unitId)) return;
        order.Add(unit);
        foreach (var behaviour in unit.Row.behaviourID)
            foreach (var held in tables.Find<tazuHolderBehaviourItem>(behaviour)?.Row.defaultHoldedPlacers ?? [])
                Add(UnitCheck.FirstNumber(held), order);
    }

    IEnumerable<int> NamedBy<T>(WrittenRow behaviour) where T : ReadsAttribute
    {
        if (behaviour.BehaviourClass?.GetCustomAttributes<T>() is not { } fields) yield break;
        if (tables.Find(behaviour.Kind.RowType, behaviour.Id) is not { } row) yield break;    // the row has a fault already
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
