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
    static readonly Dictionary<int, (Type? Class, ConstructorInvoker? Maker)> behaviours = [];
    static readonly Dictionary<Enum, ConstructorInvoker?> others = [];
    static readonly Dictionary<Type, ConstructorInvoker> makers = [];

    /// <summary>The class that implements a value; null while that class is not written.</summary>
    public static Type? Of(Enum value) => NameOf(value) is { } name ? Named(name) : null;

    /// <summary>The class name in a value's <see cref="TazuDescriptionAttribute"/>; null when the value has none.</summary>
    public static string? NameOf(Enum value) =>
        value.GetType().GetField(value.ToString())?.GetCustomAttribute<TazuDescriptionAttribute>()?.ClassName;

    /// <summary>The class of a behaviour id; null when the id is unknown or its class is not written.</summary>
    public static Type? OfBehaviour(int behaviourId) => Behaviour(behaviourId).Class;

    internal static Type? Named(string name) => all.GetValueOrDefault(name);

    internal static IEnumerable<Type> Implementing(Type role) =>
        all.Values.Where(type => !type.IsAbstract && type.IsAssignableTo(role));

    /// <summary>Creates a behaviour that wraps a unit; null when there is no class for the id.</summary>
    internal static TazuBehaviourDecoratorBase? MakeBehaviour(int behaviourId, ITazuUnit inner) =>
        (TazuBehaviourDecoratorBase?)Behaviour(behaviourId).Maker?.Invoke(inner, behaviourId);

    /// <summary>Creates an instance of the class that implements a value; null when there is no such class.</summary>
    internal static object? Make(Enum value, params Span<object?> arguments)
    {
        if (!others.TryGetValue(value, out var maker)) others.Add(value, maker = Maker(Of(value)));
        return maker?.Invoke(arguments);
    }

    /// <summary>Creates a part of a behaviour, such as a door. A room has dozens of them, so the constructor is looked up once.</summary>
    internal static object New(Type type, params Span<object?> arguments)
    {
        if (!makers.TryGetValue(type, out var maker)) makers.Add(type, maker = Maker(type)!);
        return maker.Invoke(arguments);
    }

    internal static ConstructorInvoker? Maker(Type? type) =>
        type is { IsAbstract: false } ? ConstructorInvoker.Create(type.GetConstructors()[0]) : null;

    /// <summary>Looked up once for each kind, because the runtime forgets what it has read of classes whenever memory is tidied.</summary>
    static (Type? Class, ConstructorInvoker? Maker) Behaviour(int behaviourId)
    {
        var subType = behaviourId / GameConfig.TazuInsNumExp;
        if (behaviours.TryGetValue(subType, out var known)) return known;
        var found = FindBehaviour(behaviourId);
        return behaviours[subType] = (found, Maker(found));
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
