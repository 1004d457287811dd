using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Builder;

/// <summary>Makes the game's rows out of the written ones, and finds everything that they name.</summary>
sealed class RowMaker(WrittenRows rows, Addresses addresses, Func<string, Type, bool> exists, Faults faults)
{
    /// <summary>Touch shapes that holders name: one row for each name, however many use it.</summary>
    readonly OrderedDictionary<string, WrittenRow> areas = [];

    public Tables MakeAll()
    {
        var tables = new Tables();
        foreach (var row in rows.All) tables.Add(Make(row), row);
        foreach (var area in areas.Values) tables.Add(Make(area), area);
        return tables;
    }

    ITableRow Make(WrittenRow written)
    {
        var row = (ITableRow)Activator.CreateInstance(written.Kind.RowType)!;
        foreach (var field in written.Kind.Fields)
            if (Value(written, field) is { } value) field.Property.SetValue(row, value);
        return row;
    }

    /// <summary>Null when nothing is said about it.</summary>
    object? Value(WrittenRow row, RowField field)
    {
        if (field.Property.Name == nameof(ITableRow.id)) return row.Id;
        if (field.Property.Name == nameof(tazuUnitItem.behaviourID)) return row.Behaviours.Select(behaviour => behaviour.Id).ToArray();
        if (field.Word == row.Kind.Label && row[field.Word] == null) return row.Name;
        var what = WhatIsNamed(row, field);
        if (field.Property.PropertyType.IsArray)
        {
            var items = row.Items(field.Word).ToList();
            if (items.Count == 0) return null;
            return field.Property.PropertyType == typeof(int[])
                ? items.Select(item => Number(item, field.Form, what)).ToArray()
                : items.Select(item => Text(item, field.Form, what)).ToArray();
        }
        if (row[field.Word] is not { } setting) return null;
        return field.Property.PropertyType == typeof(int) ? Number(setting, field.Form, what) : Text(setting, field.Form, what);
    }

    /// <summary>The class of a behaviour says what the free fields of its row mean.</summary>
    static Type? WhatIsNamed(WrittenRow row, RowField field) => field.RefersTo
        ?? row.OwnWords.FirstOrDefault(own => own.Field == field.Property.Name)?.What;

    int Number(Setting setting, Form form, Type? what)
    {
        var text = Text(setting, form, what);
        if (int.TryParse(text, out var number)) return number;
        faults.Add(setting.Place, $"{setting.Word}={setting.Value} should be a whole number");
        return 0;
    }

    string Text(Setting setting, Form form, Type? what)
    {
        if (what != null && setting.Value.Length > 0)
        {
            // Some name a row and say more about it: "cup:2|0.3,-0.1,0"
            var end = setting.Value.IndexOfAny([':', ';']);
            return end < 0 ? Named(setting, what) : Named(setting with { Value = setting.Value[..end] }, what) + setting.Value[end..];
        }
        if (Forms.ToGame(form, setting.Value) is { } text) return text;
        faults.Add(setting.Place, $"{setting.Word}={setting.Value} should be {Forms.Wanted(form)}");
        return "0";
    }

    /// <summary>The number of a row or of an enum value, or a whole address.</summary>
    string Named(Setting setting, Type what)
    {
        if (setting.Value == "0") return "0";
        if (what == typeof(tazuTriggerAreaItem)) return $"{Area(setting).Id}";
        if (what.IsAssignableTo(typeof(ITableRow))) return $"{rows.Find(RowKind.Of(what), setting.Value, setting.Place)?.Id ?? 0}";
        if (what.IsEnum)
        {
            if (Enum.TryParse(what, setting.Value, out var value) && Enum.IsDefined(what, value)) return $"{(int)value}";
            faults.Add(setting.Place, $"{setting.Word}={setting.Value} should be one of {string.Join(", ", Enum.GetNames(what))}");
            return "0";
        }
        return Address(setting, what);
    }

    WrittenRow Area(Setting node)
    {
        if (areas.TryGetValue(node.Value, out var area)) return area;
        area = new WrittenRow(RowKind.Of(typeof(tazuTriggerAreaItem)), areas.Count + 1, node.Value, node.Place);
        area.TrySet(node with { Word = nameof(tazuTriggerAreaItem.triggerarea) });
        return areas[node.Value] = area;
    }

    string Address(Setting setting, Type what) =>
        addresses.Find(setting.Value, setting.Place, Kind(what), address => exists(address, what)) ?? setting.Value;

    static string Kind(Type what) => what == typeof(Node) ? "drawing" : what == typeof(SoundClip) ? "sound" : what.Name.ToLowerInvariant();
}
