using System.Reflection;
using QuorrinWorld.Data;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Builder;

/// <summary>Finds units that couldn't do what their rows say.</summary>
sealed class UnitCheck(Tables tables, KnownNodes nodes, Faults faults)
{
    readonly OrderedDictionary<string, List<WrittenRow>> withoutClass = [];

    public void Run()
    {
        foreach (var unit in tables.All<tazuUnitItem>())
        {
            if (tables.Find<tazuAssetItem>(unit.Row.unitAssetID) is not { } look) continue;
            foreach (var behaviour in unit.Written.Behaviours) CheckParts(unit, look.Row.assetPath, behaviour);
            CheckTouch(unit.Written);
        }
        foreach (var holder in tables.All<tazuHolderBehaviourItem>())
        {
            CheckWay(holder.Row.holdAreaType, holder.PlaceOf(nameof(tazuHolderBehaviourItem.holdAreaType)));
            CheckContents(holder);
        }
        foreach (var placer in tables.All<tazuPlacerBehaviourItem>())
            foreach (var way in placer.Row.holdAreaType) CheckWay(way, placer.PlaceOf(nameof(tazuPlacerBehaviourItem.holdAreaType)));
        foreach (var (kind, waiting) in withoutClass)
            faults.Remarks.Enqueue($"{waiting[0].Place}: nobody has written the class of {kind} yet; {waiting.Count} {(waiting.Count == 1 ? "unit waits" : "units wait")} for it");
    }

    void CheckWay(int way, Place place)
    {
        if (way is not (HoldId.Point or HoldId.Polygon)) faults.Add(place, $"holdAreaType is {HoldId.Point} for a point and {HoldId.Polygon} for a surface, never {way}");
    }

    void CheckParts(MadeRow<tazuUnitItem> unit, string drawing, WrittenRow behaviour)
    {
        foreach (var (node, word) in TouchShapes(behaviour))
            if (!nodes.HasNode(drawing, node)) faults.Add(behaviour[word]!.Value.Place, $"{drawing} has no part {node}");
            else if (!nodes.HasTouchShape(drawing, node)) faults.Add(behaviour[word]!.Value.Place, $"{node} of {drawing} has no touch shape");

        if (behaviour.BehaviourClass is not { } type)
        {
            var kind = $"{behaviour.Kind.Word} {behaviour.Name}";
            if (!withoutClass.TryGetValue(kind, out var waiting)) withoutClass[kind] = waiting = [];
            waiting.Add(behaviour);
            return;
        }
        foreach (var node in (type.GetCustomAttribute<NeedsAttribute>()?.Nodes ?? []).Where(node => !nodes.HasNode(drawing, node)))
            faults.Add(behaviour.Place, $"{behaviour.Kind.Word} {behaviour.Name} needs a part {node}, and {drawing} has none");
        foreach (var needed in type.GetCustomAttributes<NeedsBeforeAttribute>())
            if (!unit.Written.Behaviours.TakeWhile(each => each != behaviour).Any(each => needed.Behaviour.IsAssignableFrom(each.BehaviourClass)))
                faults.Add(behaviour.Place, $"{behaviour.Kind.Word} {behaviour.Name} needs a {needed.Behaviour.Name} before it in {unit.Written}");
    }

    /// <summary>Nodes that rows name because something is to be over them.</summary>
    static IEnumerable<(string Node, string Word)> TouchShapes(WrittenRow behaviour) =>
        from word in (string[])["area", nameof(tazuDraggerBehaviourItem.DragColliderNode)]
        where behaviour[word] is { } said && said.Value != "/"
        select (behaviour[word]!.Value.Value, word);

    /// <summary>The outermost behaviour that has its own opinion decides whether a finger reaches the unit.</summary>
    void CheckTouch(WrittenRow unit)
    {
        var deciding = unit.Behaviours.FindLastIndex(behaviour => Decider(behaviour.BehaviourClass) != null);
        if (deciding < 0 || Decider(unit.Behaviours[deciding].BehaviourClass)!.GetCustomAttribute<TakesNoTouchAttribute>(inherit: false) == null) return;
        var holder = unit.Behaviours[deciding];
        foreach (var hidden in unit.Behaviours.Take(deciding).Where(WantsTouch))
            faults.Add(hidden.Place, $"{unit} can't be {(hidden.Kind.Word == "dragger" ? "picked up" : "tapped")}, because its {holder.Kind.Word} {holder.Name} takes no touch: write the {hidden.Kind.Word} after it");
    }

    /// <summary>The class that decides for a behaviour; null when it leaves that to those inside it.</summary>
    static Type? Decider(Type? behaviour)
    {
        var decider = behaviour?.GetMethod(nameof(ITazuUnit.CanBeSelected))?.DeclaringType;
        return decider == null || decider.IsAssignableFrom(typeof(TazuBehaviourDecoratorBase)) ? null : decider;
    }

    /// <summary>Draggers do, and custom behaviours unless they listen to others.</summary>
    static bool WantsTouch(WrittenRow behaviour) =>
        behaviour.Kind.Word == "dragger" || behaviour is { Kind.Word: "custom", BehaviourClass: not null } && !behaviour.OwnWords.OfType<ListensToAttribute>().Any();

    /// <summary>What lies in a holder at first must be something that can lie there.</summary>
    void CheckContents(MadeRow<tazuHolderBehaviourItem> holder)
    {
        var way = holder.Row.holdAreaType;
        foreach (var (held, written) in holder.Row.defaultHoldedPlacers.Zip(holder.Written.Items(nameof(tazuHolderBehaviourItem.defaultHoldedPlacers))))
        {
            if (tables.Find<tazuUnitItem>(FirstNumber(held)) is not { } unit) continue;
            var placers = unit.Row.behaviourID.Select(behaviour => tables.Find<tazuPlacerBehaviourItem>(behaviour)).OfType<MadeRow<tazuPlacerBehaviourItem>>();
            if (!placers.Any(placer => placer.Row.holdAreaType.Contains(way)))
                faults.Add(written.Place, $"{unit.Written} can't be held here: it needs a placer with holdAreaType={way}");
            else if (way == HoldId.Polygon && !held.Contains('|')) faults.Add(written.Place, $"say where on the surface {unit.Written} lies: at=20,-40");
        }
    }

    /// <summary>Lists of texts begin with a unit and say more about it: "40102:2|0.3,-0.1,0".</summary>
    public static int FirstNumber(string text) => int.TryParse(text.Split(':', ';')[0], out var number) ? number : 0;
}
