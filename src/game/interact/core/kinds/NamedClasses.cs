using System.Reflection;
using System.Runtime.CompilerServices;

namespace QuorrinWorld.Interact;

/// <summary>
/// Finds and instantiates the classes that enum values name. Files and tables hold only enum values, never class names, so
/// they can't make the game create any other class.
/// </summary>
public static class NamedClasses
{
    static readonly Dictionary<string, Type> all = ClassesOfTheGame();

    // Cached here, because the runtime drops its own reflection cache at each garbage collection
    static readonly Dictionary<int, Type?> ofBehaviours = [];
    static readonly Dictionary<Enum, Type?> ofValues = [];
    static readonly Dictionary<Type, ConstructorInvoker> constructors = [];

    /// <summary>The class that implements a value; null while that class is not written.</summary>
    public static Type? Of(Enum value)
    {
        if (ofValues.TryGetValue(value, out var known)) return known;
        return ofValues[value] = NameOf(value) is { } name ? Named(name) : null;
    }

    /// <summary>The class name in a value's <see cref="TazuDescriptionAttribute"/>; null when the value has none.</summary>
    public static string? NameOf(Enum value) =>
        value.GetType().GetField(value.ToString())?.GetCustomAttribute<TazuDescriptionAttribute>()?.ClassName;

    /// <summary>The class of a behaviour id; null when the id is unknown or its class is not written.</summary>
    public static Type? OfBehaviour(int behaviourId)
    {
        var subType = behaviourId / GameConfig.TazuInsNumExp;
        if (ofBehaviours.TryGetValue(subType, out var known)) return known;
        return ofBehaviours[subType] = FindBehaviour(behaviourId);
    }

    internal static Type? Named(string name) => all.GetValueOrDefault(name);

    internal static IEnumerable<Type> Implementing(Type role) =>
        all.Values.Where(type => !type.IsAbstract && type.IsAssignableTo(role));

    /// <summary>Creates a behaviour that wraps a unit; null when there is no class for the id.</summary>
    internal static TazuBehaviourDecoratorBase? MakeBehaviour(int behaviourId, ITazuUnit inner) =>
        OfBehaviour(behaviourId) is { IsAbstract: false } type ? (TazuBehaviourDecoratorBase)New(type, inner, behaviourId) : null;

    /// <summary>Creates an instance of the class that implements a value; null when there is no such class.</summary>
    internal static object? Make(Enum value, params Span<object?> arguments) =>
        Of(value) is { IsAbstract: false } type ? New(type, arguments) : null;

    /// <summary>Creates an instance of a class that has one constructor.</summary>
    internal static object New(Type type, params Span<object?> arguments)
    {
        if (!constructors.TryGetValue(type, out var constructor))
            constructors.Add(type, constructor = ConstructorInvoker.Create(type.GetConstructors()[0]));
        return constructor.Invoke(arguments)!;
    }

    static Type? FindBehaviour(int behaviourId)
    {
        var id = new BehaviourId(behaviourId);
        var subTypes = typeof(ETazuBehaviourType).GetField($"{id.Kind}")?.GetCustomAttribute<TazuBehaviourAttribute>()?.SubTypes;
        return subTypes == null ? null : Of((Enum)Enum.ToObject(subTypes, id.SubType));
    }

    static Dictionary<string, Type> ClassesOfTheGame()
    {
        var classes = new Dictionary<string, Type>();
        foreach (var type in typeof(NamedClasses).Assembly.GetTypes())
        {
            if (!type.IsClass || type.IsNested || type.IsDefined(typeof(CompilerGeneratedAttribute))) continue;
            if (!classes.TryAdd(type.Name, type)) throw new InvalidOperationException($"two classes are called {type.Name}");
        }
        return classes;
    }
}
