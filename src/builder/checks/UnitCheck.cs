/*
 * Compares what behaviours declare in attributes and rows with what their unit offers. Run first
 * takes each unit with its drawing: the drawing must have the parts, components and touch shapes
 * asked for, and the order of the behaviours must suit them and let touches through. It then takes
 * holders and placers by themselves, for their hold ids and for the units that a holder has at
 * first. In a unit's list a later behaviour lies outside the earlier ones, and both order checks
 * rest on that. Faults are only collected, so one run can report many.
 */
using System.Reflection;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Builder;

/// <summary>Refuses units whose drawing or other behaviours don't give a behaviour what it needs.</summary>
sealed class UnitCheck(Tables tables, NodeQuestions nodes, IReadOnlyDictionary<string, ClipSet> clips, Faults faults)
{
    public void Run()
    {
        foreach (var unit in tables.All<tazuUnitItem>())
        {
            // A unit without a drawing skips the checks of order and touch as well, though these
            // don't look at the drawing. Their faults appear once the drawing exists.
            var drawing = tables.Find<tazuAssetItem>(unit.Row.unitAssetID)?.Row.assetPath;
            if (drawing == null || !nodes.Has(drawing)) continue;    // the missing drawing is a fault already
            foreach (var behaviour in unit.Written.Behaviours)
            {
                CheckTouchShapes(behaviour, drawing);
                CheckTurn(behaviour, drawing, unit.Written);
                CheckNeeds(behaviour, drawing, unit.Written);
                CheckEarlierBehaviours(behaviour, unit.Written);
            }
            CheckTouch(unit.Written);
        }
        foreach (var holder in tables.All<tazuHolderBehaviourItem>())
        {
            CheckHoldId(holder.Row.holdAreaType, holder.SourceOf(nameof(tazuHolderBehaviourItem.holdAreaType)));
            CheckContents(holder);
        }
        foreach (var placer in tables.All<tazuPlacerBehaviourItem>())
            foreach (var holdId in placer.Row.holdAreaType)
                CheckHoldId(holdId, placer.SourceOf(nameof(tazuPlacerBehaviourItem.holdAreaType)));
    }

    /// <summary>
    /// Holders have one hold id and placers a list of them. CheckContents later matches the two by
    /// number, so both kinds of row may use only these two values.
    /// </summary>
    void CheckHoldId(int holdId, SourceLine source)
    {
        if (holdId is not (HoldId.Point or HoldId.Polygon))
            faults.Add(source, $"holdAreaType is {HoldId.Point} for a point and {HoldId.Polygon} for a surface, never {holdId}");
    }

    /// <summary>The nodes that a row names as areas must have touch shapes.</summary>
    void CheckTouchShapes(WrittenRow behaviour, string drawing)
    {
        foreach (var word in (string[])["area", nameof(tazuDraggerBehaviourItem.DragColliderNode)])
        {
            // A word that the row doesn't have gives null and is passed over. So is "/", which
            // stands for the root and not for a named part.
            if (behaviour[word] is not (_, not "/" and var node, var source)) continue;
            if (!nodes.HasNode(drawing, node)) faults.Add(source, $"{drawing} has no part {node}");
            else if (!nodes.HasComponent(drawing, node, typeof(TouchShape))) faults.Add(source, $"{node} of {drawing} has no touch shape");
        }
    }

    void CheckTurn(WrittenRow behaviour, string drawing, WrittenRow unit)
    {
        if (behaviour.BehaviourClass?.IsDefined(typeof(ShrinksAreaAttribute)) != true) return;
        // No area and "/" are treated alike: both ask about the drawing without naming a part.
        var area = behaviour["area"]?.Value is { } named and not "/" ? named : "";
        if (!nodes.GoesRoundCounterClockwise(drawing, area))
            faults.Add(unit.Source, $"{behaviour} needs an area whose corners go round counter-clockwise, and those of {drawing} don't");
    }

    /// <summary>The drawing must have the nodes and components that the behaviour's class and its bases declare.</summary>
    void CheckNeeds(WrittenRow behaviour, string drawing, WrittenRow unit)
    {
        var source = behaviour.Preset == null ? behaviour.Source : unit.Source;    // a preset is right for its other units
        // Climbs from the class to its bases and stops at the first one with NeedsAttribute, whose
        // list of nodes replaces those further up. If C derives from B, B from A, and B has the
        // attribute, the components of C and B are checked, but nothing that A declares. The
        // attributes are read with inherit: false, so that each need is met at its own class and
        // not reported twice.
        for (var type = behaviour.BehaviourClass; type != null; type = type.BaseType)
        {
            foreach (var need in type.GetCustomAttributes<NeedsComponentAttribute>(inherit: false))
                if (!IsMet(need, drawing) && !PlaysOnlyClipsOf(need.UnlessClipsFrom, behaviour))
                    faults.Add(source, $"{behaviour} needs {Describe(need)}, and {drawing} has none");
            // Stands after the loop over components, since the class that ends the climb can
            // declare components too.
            if (type.GetCustomAttribute<NeedsAttribute>(inherit: false) is not { } needs) continue;
            foreach (var node in needs.Nodes.Where(node => !nodes.HasNode(drawing, node)))
                faults.Add(source, $"{behaviour} needs a part {node}, and {drawing} has none");
            return;
        }
    }

    bool IsMet(NeedsComponentAttribute need, string drawing) =>
        need.Node == null ? nodes.HasComponentAnywhere(drawing, need.Component) : nodes.HasComponent(drawing, need.Node, need.Component);

    /// <summary>
    /// A behaviour can do without the component when each of its clips is in the shared set at this
    /// address. One that lists no clips passes too, because All is true for an empty list. An
    /// address that isn't in the dictionary falls back to ClipSet.Empty.
    /// </summary>
    bool PlaysOnlyClipsOf(string? address, WrittenRow behaviour) =>
        address != null && behaviour.Items(nameof(tazuCustomBehaviourItem.relatedStrVals))
            .All(clip => clips.GetValueOrDefault(address, ClipSet.Empty).Names.Contains(clip.Value));

    /// <summary>
    /// The arm with the condition must come before the plain null, which would otherwise catch its
    /// cases and leave out the words about clips.
    /// </summary>
    static string Describe(NeedsComponentAttribute need) => need.Node switch
    {
        null when need.UnlessClipsFrom is { } shared => $"the component {need.Component.Name} for clips that {shared} doesn't have",
        null => $"the component {need.Component.Name}",
        "/" => $"the component {need.Component.Name} on the root",
        var node => $"the component {need.Component.Name} on {node}",
    };

    void CheckEarlierBehaviours(WrittenRow behaviour, WrittenRow unit)
    {
        // Only what is written before this behaviour counts: for the third of three, the first
        // two. A subclass of the needed behaviour will do.
        var earlier = unit.Behaviours.TakeWhile(each => each != behaviour);
        foreach (var needed in behaviour.BehaviourClass!.GetCustomAttributes<NeedsBeforeAttribute>())
            if (!earlier.Any(each => needed.Behaviour.IsAssignableFrom(each.BehaviourClass)))
                faults.Add(behaviour.Source, $"{behaviour} needs a {needed.Behaviour.Name} before it in {unit}");
    }

    /// <summary>The outermost behaviour that overrides <c>CanBeSelected</c> decides whether touches reach the unit at all.</summary>
    void CheckTouch(WrittenRow unit)
    {
        // Searches from the end, because the last behaviour with its own CanBeSelected is the
        // outermost and answers first. Those after it only forward the call. With a dragger, then
        // a holder that takes no touch, then one that forwards, the holder decides and the dragger
        // is reported.
        var deciding = unit.Behaviours.FindLastIndex(behaviour => Overrider(behaviour) != null);
        if (deciding < 0) return;
        var holder = unit.Behaviours[deciding];
        // The attribute is looked for on the class that declares the method, not on the
        // behaviour's own class. A subclass that overrides CanBeSelected again therefore doesn't
        // take over the mark of its base.
        if (!Overrider(holder)!.IsDefined(typeof(TakesNoTouchAttribute), inherit: false)) return;
        foreach (var hidden in unit.Behaviours.Take(deciding).Where(WantsTouch))
        {
            var (word, verb) = (hidden.Kind.Word, hidden.Kind.Word == "dragger" ? "picked up" : "tapped");
            faults.Add(hidden.Source, $"{unit} can't be {verb}, because its {holder} takes no touch: write the {word} after it");
        }
    }

    /// <summary>The class whose <c>CanBeSelected</c> a behaviour has; null when the behaviour only forwards the call.</summary>
    static Type? Overrider(WrittenRow behaviour)
    {
        // Reflection finds the most derived public CanBeSelected, and DeclaringType tells who
        // wrote it. If that is the decorator base or something above it, the behaviour has no
        // answer of its own.
        var type = behaviour.BehaviourClass!.GetMethod(nameof(ITazuUnit.CanBeSelected))?.DeclaringType;
        return type == null || type.IsAssignableFrom(typeof(TazuBehaviourDecoratorBase)) ? null : type;
    }

    /// <summary>Draggers want touches, and so do custom behaviours unless they listen to another unit.</summary>
    static bool WantsTouch(WrittenRow behaviour) =>
        behaviour.Kind.Word == "dragger" || behaviour.Kind.Word == "custom" && !behaviour.OwnWords.OfType<ListensToAttribute>().Any();

    /// <summary>Each unit that a holder has at first needs a placer that fits the holder.</summary>
    void CheckContents(MadeRow<tazuHolderBehaviourItem> holder)
    {
        var holdId = holder.Row.holdAreaType;
        var lines = holder.Written.Items(nameof(tazuHolderBehaviourItem.defaultHoldedPlacers));
        // Pairs each value with the written item it came from, so that a fault points to that
        // item's line. This needs both lists in the same order.
        foreach (var (held, written) in holder.Row.defaultHoldedPlacers.Zip(lines))
        {
            if (tables.Find<tazuUnitItem>(FirstNumber(held)) is not { } unit) continue;
            // Ids of behaviours that aren't placers give null here, hence the "?." below. One
            // fitting placer among them is enough.
            var placers = unit.Row.behaviourID.Select(tables.Find<tazuPlacerBehaviourItem>);
            if (!placers.Any(placer => placer?.Row.holdAreaType.Contains(holdId) == true))
                faults.Add(written.Source, $"{unit.Written} can't be held here: it needs a placer with holdAreaType={holdId}");
            else if (holdId == HoldId.Polygon && !held.Contains('|'))
                faults.Add(written.Source, $"say where on the surface {unit.Written} lies: at=20,-40");
        }
    }

    /// <summary>The unit id with which a list item begins: "40102:2|0.3,-0.1,0".</summary>
    public static int FirstNumber(string text) => int.TryParse(text.Split(':', ';')[0], out var number) ? number : 0;
}
