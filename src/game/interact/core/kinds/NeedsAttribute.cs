namespace QuorrinWorld.Interact;

/// <summary>
/// The nodes that a behaviour requires, as paths below the root of its unit's drawing. The builder refuses a drawing that lacks
/// one, so the behaviour may rely on them. This attribute replaces all needs of the base classes, components included.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NeedsAttribute(params string[] nodes) : Attribute
{
    public string[] Nodes { get; } = nodes;
}

/// <summary>Base of <see cref="NeedsAttribute{T}"/>, through which the builder reads it.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public abstract class NeedsComponentAttribute(Type component, string? node) : Attribute
{
    public Type Component { get; } = component;

    /// <summary>Null when any node of the drawing may have the component.</summary>
    public string? Node { get; } = node;

    /// <summary>A .clips file that the behaviour falls back on: a row whose <c>relatedStrVals</c> are all in it needs nothing.</summary>
    public string? UnlessClipsFrom { get; init; }
}

/// <summary>
/// A component that a behaviour requires in its unit's drawing, in addition to what the base classes need. The builder refuses a
/// drawing without the component.
/// </summary>
/// <param name="on">The path of the node that must have the component, "/" for the root. Without a path, any node will do.</param>
public sealed class NeedsAttribute<T>(string? on = null) : NeedsComponentAttribute(typeof(T), on) where T : Engine.Component;

/// <summary>A class of behaviour that must stand before this one in the unit's row, because this one looks it up.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class NeedsBeforeAttribute(Type behaviour) : Attribute
{
    public Type Behaviour { get; } = behaviour;
}

/// <summary>
/// Gives a free field of the behaviour's row, such as <c>relatedIntVal</c>, the word that row files use for it. With a table's
/// row class or an enum as <c>what</c>, the builder resolves names in that field and refuses unknown ones.
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public class ReadsAttribute(string word, string field, Type? what = null) : Attribute
{
    public string Word { get; } = word;
    public string Field { get; } = field;
    public Type? What { get; } = what;

    /// <summary>What the item at an index of a list field names.</summary>
    public virtual Type? WhatAt(int index) => What;
}

/// <summary>Gives a word to a list field whose items each name something else: <c>holds=glass,Full,milk</c>.</summary>
public sealed class ReadsEachAttribute(string word, string field, params Type[] each) : ReadsAttribute(word, field)
{
    public override Type? WhatAt(int index) => each.ElementAtOrDefault(index);
}

/// <summary>
/// A field with the units whose events this behaviour handles. Those units send their first state while the scene is built, so
/// the builder demands that they stand after this behaviour's unit.
/// </summary>
public sealed class ListensToAttribute(string word, string field) : ReadsAttribute(word, field, typeof(Data.tazuUnitItem));

/// <summary>A field with the units that must hear what this behaviour sends while it is built, and so must stand before its unit.</summary>
public sealed class SendsToAttribute(string word, string field) : ReadsAttribute(word, field, typeof(Data.tazuUnitItem));

/// <summary>This class's <c>CanBeSelected</c> refuses all touches, also for the behaviours that stand before it in the row.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class TakesNoTouchAttribute : Attribute;

/// <summary>
/// This holder shrinks the outline of its area by the size of what it takes, so the outline's corners must go round
/// counter-clockwise, as one sees them. Round the other way, it would grow.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ShrinksAreaAttribute : Attribute;
