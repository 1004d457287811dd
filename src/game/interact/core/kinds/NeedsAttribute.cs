namespace QuorrinWorld.Interact;

/// <summary>
/// The nodes that a behaviour can't do without, as paths below its unit's drawing. The builder refuses a drawing that
/// lacks one, so the behaviour may rely on them. A class that says what it needs says all; otherwise its base has said it.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NeedsAttribute(params string[] nodes) : Attribute
{
    public string[] Nodes { get; } = nodes;
}

/// <summary>A behaviour that its unit must have before this one, because this one looks for it.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class NeedsBeforeAttribute(Type behaviour) : Attribute
{
    public Type Behaviour { get; } = behaviour;
}

/// <summary>
/// What a free field of a behaviour's row means to this class: the word that people write for it, and what it names, a
/// row of a table or a value of an enum. The builder refuses what isn't there.
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public class ReadsAttribute(string word, string field, Type? what = null) : Attribute
{
    public string Word { get; } = word;
    public string Field { get; } = field;
    public Type? What { get; } = what;
}

/// <summary>
/// The same for the units to which a behaviour listens. They tell how they are while the scene is built, so the builder
/// wants them after it.
/// </summary>
public sealed class ListensToAttribute(string word, string field) : ReadsAttribute(word, field, typeof(Data.tazuUnitItem));

/// <summary>Whatever lies inside this behaviour, no finger reaches it: touches go on to what is behind the unit.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class TakesNoTouchAttribute : Attribute;
