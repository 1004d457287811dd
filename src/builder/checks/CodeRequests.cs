using System.Reflection;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>A row that code or a tree asks for by its number.</summary>
readonly record struct Request(RowKind Table, int Id, SourceLine Source);

/// <summary>Collects the numbers marked <c>[Sound]</c>, <c>[Effect]</c> or <c>[Unit]</c>, and refuses those without a row.</summary>
static class CodeRequests
{
    const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>What the game's constants and static fields ask for.</summary>
    public static IReadOnlyList<Request> All { get; } =
    [
        .. from type in typeof(RowNumberAttribute).Assembly.GetTypes()
           from field in type.GetFields(Declared | BindingFlags.Static)
           from request in RequestsIn(field, owner: null)
           select request,
    ];

    /// <summary>What the components of the trees ask for, each with the line of its tree.</summary>
    public static IEnumerable<Request> OfTrees(KnownNodes nodes) =>
        from plan in nodes.All.SelectMany(template => template.Nodes).SelectMany(node => node.Components).Distinct()
        let component = KnownNodes.TryMake(plan)
        from type in WithBases(component?.GetType())
        from field in type.GetFields(Declared | BindingFlags.Instance)
        from request in RequestsIn(field, component)
        select request with { Source = SourceLine.Parse(plan.Place) };

    public static void Check(IEnumerable<Request> requests, WrittenRows rows, Faults faults)
    {
        foreach (var (table, id, source) in requests.Where(request => rows.Find(request.Table, request.Id) == null))
            faults.Add(source, $"this asks for {table.Word} {id}, and no row has that number");
    }

    /// <summary>The number 0 means "none" and asks for nothing.</summary>
    static IEnumerable<Request> RequestsIn(FieldInfo field, Component? owner)
    {
        if (field.GetCustomAttribute<RowNumberAttribute>() is not { } mark) return [];
        var ids = field.GetValue(owner) switch
        {
            int id => [id],
            IEnumerable<int> list => list,
            IReadOnlyDictionary<int, int> map => map.Values,
            _ => throw new NotSupportedException($"{field.DeclaringType}.{field.Name} is marked as a row's number, but holds none"),
        };
        var source = new SourceLine(BelowProject(mark.File), mark.Line);
        return ids.Where(id => id != 0).Select(id => new Request(RowKind.Of(mark.Table), id, source));
    }

    static string BelowProject(string sourceFile)
    {
        var path = sourceFile.Replace('\\', '/');
        return path[Math.Max(0, path.LastIndexOf("src/game/", StringComparison.Ordinal))..];
    }

    static IEnumerable<Type> WithBases(Type? type) => type == null ? [] : WithBases(type.BaseType).Prepend(type);
}
