using System.Reflection;
using System.Runtime.CompilerServices;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>
/// Gives the game's static fields the values that they have in a new process. Otherwise a test that ends with a friend on a
/// finger would pass that on to every later world, and a test would give another answer alone than among the others.
/// </summary>
static class GameStatics
{
    const BindingFlags Declared = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly (FieldInfo Field, object? Value)[] FirstValues =
    [
        .. typeof(GameCore).Assembly.GetTypes()
            .Where(type => !type.ContainsGenericParameters && !type.IsDefined(typeof(CompilerGeneratedAttribute)))
            .SelectMany(type => type.GetFields(Declared))
            .Where(field => !field.IsInitOnly && !field.IsLiteral)
            .Select(field => (field, field.GetValue(null))),
    ];

    /// <summary>Call this before each new world. What was added to a static collection stays, unless it is cleared here.</summary>
    public static void Reset()
    {
        foreach (var (field, value) in FirstValues) field.SetValue(null, value);
        CreatedRoleUnitData.CreatedRoleGenDict.Clear();
    }
}
