/*
 * Fills an object of the table's row class from each written row, by reflection over its fields.
 * MakeAll drives it: Make asks Value for each field, and Value goes through Number or Text to
 * Named, which turns names into row numbers, enum values or addresses. Touch areas are collected
 * in a shared dictionary as their names are met, and are made into rows last. A bad value adds a
 * fault and gives 0 or the written text, so one run can report many of them.
 */
using System.Text.Json;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Builder;

/// <summary>Makes the game's rows out of the written ones, and resolves every name in them.</summary>
sealed class RowMaker(WrittenRows rows, Addresses addresses, Func<string, Type, bool> exists, Faults faults)
{
    /// <summary>Touch shapes that holders name: one row for each name, however many use it.</summary>
    readonly OrderedDictionary<string, WrittenRow> areas = [];

    public Tables MakeAll()
    {
        FindEqualBehaviours();
        BehaviourNumbers.GiveOut(rows, faults);
        var tables = new Tables();
        // Make copies ids, also those of a unit's behaviours, so ids must be settled before this
        // loop.
        foreach (var row in rows.All) tables.Add(Make(row), row);
        foreach (var area in areas.Values) tables.Add(Make(area), area);
        return tables;
    }

    /// <summary>Compares values and not what is written: in two places one name may mean two things.</summary>
    void FindEqualBehaviours()
    {
        // Rows match when Id less Number and all values agree, so a different Number alone doesn't
        // part them. Each row gets the whole group, itself included.
        foreach (var same in rows.All.Where(row => row.Kind.IsBehaviour).GroupBy(row => (row.Id - row.Number, ValuesOf(row))))
        {
            var equalRows = same.ToList();
            foreach (var row in equalRows) row.EqualRows = equalRows;
        }
    }

    /// <summary>Every field but the id, as one text.</summary>
    string ValuesOf(WrittenRow written)
    {
        // Made only to be compared. Its names are resolved all the same, so this may already
        // number areas, and MakeAll makes the row again.
        var row = Make(written);
        var values = written.Kind.Fields.Where(field => field.Word != nameof(ITableRow.id)).Select(field => field.Property.GetValue(row));
        // As text, arrays compare by their contents and not by reference.
        return JsonSerializer.Serialize(values);
    }

    ITableRow Make(WrittenRow written)
    {
        var row = (ITableRow)Activator.CreateInstance(written.Kind.RowType)!;
        foreach (var field in written.Kind.Fields)
            if (Value(written, field) is { } value) field.Property.SetValue(row, value);
        return row;
    }

    /// <summary>Null when the field is not written and keeps its default.</summary>
    object? Value(WrittenRow row, RowField field)
    {
        // These four cases come before the general ones because their value can come from
        // elsewhere than a setting.
        if (field.Property.Name == nameof(ITableRow.id)) return row.Id;
        if (field.Property.Name == nameof(tazuUnitItem.behaviourID)) return row.Behaviours.Select(behaviour => behaviour.Id).ToArray();
        if (field.Word == row.Kind.Label && row[field.Word] == null) return row.Name;
        if (field.Property.Name == nameof(editFurnitureItem.previewIcon) && row[field.Word] == null) return Previews.IconOf(row.Id);
        if (field.Property.PropertyType.IsArray)
        {
            var items = row.Items(field.Word).ToList();
            if (items.Count == 0) return null;
            // Each item is resolved with its index, since a behaviour's own word may name
            // something different at each position.
            return field.Property.PropertyType == typeof(int[])
                ? items.Select((item, index) => Number(item, field.Form, WhatIsNamed(row, field, index))).ToArray()
                : items.Select((item, index) => Text(item, field.Form, WhatIsNamed(row, field, index))).ToArray();
        }
        if (row[field.Word] is not { } setting) return null;
        var what = WhatIsNamed(row, field, index: 0);
        return field.Property.PropertyType == typeof(int) ? Number(setting, field.Form, what) : Text(setting, field.Form, what);
    }

    /// <summary>The class of a behaviour says what the free fields of its row mean.</summary>
    static Type? WhatIsNamed(WrittenRow row, RowField field, int index) => field.RefersTo
        ?? row.OwnWords.FirstOrDefault(own => own.Field == field.Property.Name)?.WhatAt(index);

    int Number(Setting setting, Form form, Type? what)
    {
        // Text gives "0" after a fault, which parses, so a value of the wrong form isn't reported
        // twice.
        var text = Text(setting, form, what);
        if (int.TryParse(text, out var number)) return number;
        faults.Add(setting.Source, $"{setting.Word}={setting.Value} should be a whole number");
        return 0;
    }

    string Text(Setting setting, Form form, Type? what)
    {
        if (what != null && setting.Value.Length > 0)
        {
            // Some name a row and say more about it: "cup:2|0.3,-0.1,0"
            var end = setting.Value.IndexOfAny([':', ';']);
            // Only the part before the mark is a name: if cup is row 12, the result is
            // "12:2|0.3,-0.1,0". The form isn't applied to values that name something.
            return end < 0 ? Named(setting, what) : Named(setting with { Value = setting.Value[..end] }, what) + setting.Value[end..];
        }
        if (Forms.ToGame(form, setting.Value) is { } text) return text;
        faults.Add(setting.Source, $"{setting.Word}={setting.Value} should be {Forms.Wanted(form)}");
        return "0";
    }

    /// <summary>The number of a row or of an enum value, or a whole address.</summary>
    string Named(Setting setting, Type what)
    {
        if (setting.Value == "0") return "0";
        // Must come before the ITableRow case, which would look for a written row instead of
        // making one.
        if (what == typeof(tazuTriggerAreaItem)) return $"{Area(setting).Id}";
        if (what.IsAssignableTo(typeof(ITableRow))) return $"{rows.Find(RowKind.Of(what), setting.Value, setting.Source)?.Id ?? 0}";
        return what.IsEnum ? $"{EnumValue(setting, what)}" : Address(setting, what);
    }

    int EnumValue(Setting setting, Type what)
    {
        if (!Enum.TryParse(what, setting.Value, out var value) || !Enum.IsDefined(what, value))
        {
            faults.Add(setting.Source, $"{setting.Word}={setting.Value} should be one of {string.Join(", ", Enum.GetNames(what))}");
            return 0;
        }
        // A value whose class is missing is a fault, but its number is still returned.
        if (NamedClasses.NameOf((Enum)value) is { } name && NamedClasses.Of((Enum)value) == null)
            faults.Add(setting.Source, $"nobody has written the class {name} of {setting.Word}={setting.Value} yet");
        return (int)value;
    }

    WrittenRow Area(Setting node)
    {
        if (areas.TryGetValue(node.Value, out var area)) return area;
        // Ids count from 1 in the order in which the names are first met.
        area = new WrittenRow(RowKind.Of(typeof(tazuTriggerAreaItem)), areas.Count + 1, node.Value, node.Source);
        area.TrySet(node with { Word = nameof(tazuTriggerAreaItem.triggerarea) });
        return areas[node.Value] = area;
    }

    /// <summary>
    /// When no address is found, the written text stays as the value.
    /// </summary>
    string Address(Setting setting, Type what) =>
        addresses.Find(setting.Value, setting.Source, Kind(what), address => exists(address, what)) ?? setting.Value;

    static string Kind(Type what) => what == typeof(Node) ? "drawing" : what == typeof(SoundClip) ? "sound" : what.Name.ToLowerInvariant();
}
