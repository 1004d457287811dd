namespace QuorrinWorld.Builder;

/// <summary>The rows of one table, or the presets, by name. <see cref="Addresses"/> does the same for files.</summary>
/// <remarks>
/// A name is looked up in the asking file, then in that file's place, then in the shared stock. It is never found in another
/// place, so that no place can break a second one.
/// </remarks>
/// <param name="kind">What is named, for faults: "unit".</param>
/// <param name="isGlobal">The names are found from everywhere, as those of scenes are.</param>
sealed class Names<T>(string kind, ContentFolder content, Faults faults, bool isGlobal = false) where T : class
{
    readonly record struct Named(string Name, SourceLine Source, T Item);

    /// <summary>Spellings that differ only in case share a list, so that <see cref="CheckCase"/> finds them.</summary>
    readonly Dictionary<string, List<Named>> byName = new(StringComparer.OrdinalIgnoreCase);

    public void Add(string name, SourceLine source, T item)
    {
        if (!byName.TryGetValue(name, out var alike)) byName[name] = alike = [];
        alike.Add(new Named(name, source, item));
    }

    /// <summary>Refuses a name that the same place, or the shared stock itself, already has in another case.</summary>
    public void CheckCase(string name, SourceLine source)
    {
        var clashes = byName.GetValueOrDefault(name, []).Where(other => other.Name != name && Owner(other.Source) == Owner(source));
        foreach (var other in clashes.Take(1))
            faults.Add(source, $"{kind} {name} differs only in case from {other.Name} at {other.Source}");
    }

    /// <summary>Null, with a fault added, when the name means nothing, several things, or something in another place.</summary>
    public T? Find(string name, SourceLine asker)
    {
        var nearest = Nearest(name, asker);
        if (nearest is [var only]) return only.Item;
        var sources = nearest.Select(one => one.Source);
        if (nearest.Count > 1) faults.Add(asker, $"{kind} {name} could be that at {string.Join(" or ", sources)}");
        else if (Called(name).FirstOrDefault() is { Item: not null } elsewhere) faults.Add(asker, WhyNot(elsewhere));
        else faults.Add(asker, $"there is no {kind} called {name}");
        return null;
    }

    /// <summary>Whether <see cref="Find"/> would find this item.</summary>
    public bool Means(string name, SourceLine asker, T item) => Nearest(name, asker) is [var only] && only.Item == item;

    List<Named> Nearest(string name, SourceLine asker)
    {
        Func<SourceLine, bool>[] scopes =
        [
            source => source.File == asker.File,
            source => Owner(source) == Owner(asker),
            source => Owner(source) == null,
        ];
        return scopes.Select(isIn => Called(name).Where(one => isIn(one.Source)).ToList()).FirstOrDefault(found => found.Count > 0, []);
    }

    IEnumerable<Named> Called(string name) => byName.GetValueOrDefault(name, []).Where(one => one.Name == name);

    string? Owner(SourceLine source) => isGlobal ? null : content.PlaceOf(source.File);

    string WhyNot(Named other) =>
        $"{kind} {other.Name} belongs to the place {Owner(other.Source)}; move it to the shared stock if others need it too";
}
