using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>Makes the game's rows out of the written ones, and finds everything that they name.</summary>
sealed class RowMaker(WrittenRows rows, Func<string, Type, bool> exists, Faults faults)
{
    readonly Dictionary<string, int> areas = [];

    /// <summary>The rows of a table.</summary>
    public ITableRow[] MakeAll(RowKind kind) => [.. rows.All.Where(row => row.Kind == kind).Select(Make)];

    /// <summary>Touch shapes that holders name, each as often as it likes but one row for all.</summary>
    public ITableRow[] MakeAreas() => [.. areas.Select(area => new tazuTriggerAreaItem { id = area.Value, triggerarea = area.Key })];

    ITableRow Make(WrittenRow written)
    {
        var row = (ITableRow)Activator.CreateInstance(written.Kind.RowType)!;
        foreach (var field in written.Kind.Fields)
        {
            if (Value(written, field) is { } value) field.Property.SetValue(row, value);
        }
        return row;
    }

    /// <summary>Null when nothing is said about it.</summary>
    object? Value(WrittenRow row, RowField field)
    {
        if (field.Property.Name == nameof(ITableRow.id)) return row.Id;
        if (field.Property.Name == nameof(tazuUnitItem.behaviourID)) return row.Behaviours.Select(behaviour => behaviour.Id).ToArray();
        if (field.Word == row.Kind.Label && row[field.Word] == null) return row.Name;
        if (field.Property.PropertyType.IsArray)
        {
            var items = row.Items(field.Word).ToList();
            if (items.Count == 0) return null;
            return field.Property.PropertyType == typeof(int[])
                ? items.Select(item => Number(item, field)).ToArray()
                : items.Select(item => Text(item, field)).ToArray();
        }
        if (row[field.Word] is not { } setting) return null;
        return field.Property.PropertyType == typeof(int) ? Number(setting, field) : Text(setting, field);
    }

    int Number(Setting setting, RowField field)
    {
        var text = field.RefersTo == null ? Text(setting, field) : Named(setting, field.RefersTo);
        if (int.TryParse(text, out var number)) return number;
        faults.Add(setting.Place, $"{setting.Word}={setting.Value} should be a whole number");
        return 0;
    }

    string Text(Setting setting, RowField field)
    {
        if (field.RefersTo != null && setting.Value.Length > 0)
        {
            // Some name a row and say more about it: "cup:2|0.3,-0.1,0"
            var end = setting.Value.IndexOfAny([':', ';']);
            if (end < 0) return Named(setting, field.RefersTo);
            return Named(setting with { Value = setting.Value[..end] }, field.RefersTo) + setting.Value[end..];
        }
        if (Forms.ToGame(field.Form, setting.Value) is { } text) return text;
        faults.Add(setting.Place, $"{setting.Word}={setting.Value} should be {Forms.Wanted(field.Form)}");
        return "0";
    }

    /// <summary>The number of a row or of an enum value, or a whole address.</summary>
    string Named(Setting setting, Type what)
    {
        if (setting.Value == "0") return "0";
        if (what == typeof(tazuTriggerAreaItem)) return $"{AreaId(setting.Value)}";
        if (what.IsAssignableTo(typeof(ITableRow))) return $"{rows.Find(RowKind.Of(what), setting.Value, setting.Place)?.Id ?? 0}";
        if (what.IsEnum)
        {
            if (Enum.TryParse(what, setting.Value, out var value) && Enum.IsDefined(what, value)) return $"{(int)value}";
            faults.Add(setting.Place, $"{setting.Word}={setting.Value} should be one of {string.Join(", ", Enum.GetNames(what))}");
            return "0";
        }
        return Address(setting, what);
    }

    int AreaId(string node)
    {
        if (!areas.TryGetValue(node, out var id)) areas[node] = id = areas.Count + 1;
        return id;
    }

    /// <summary>An address may be written from any folder that the file lies in: "kitchen/cup" in a file of the apartment.</summary>
    string Address(Setting setting, Type what)
    {
        var folder = setting.Place.File;
        while (folder.Length > 0)
        {
            folder = folder[..Math.Max(0, folder.LastIndexOf('/'))];
            var address = folder.Length == 0 ? setting.Value : $"{folder}/{setting.Value}";
            if (exists(address, what)) return address;
        }
        faults.Add(setting.Place, $"there is no {Kind(what)} at {setting.Value}");
        return setting.Value;
    }

    static string Kind(Type what) => what == typeof(Node) ? "drawing" : what == typeof(SoundClip) ? "sound" : what.Name.ToLowerInvariant();
}
