using QuorrinWorld.Data;

namespace QuorrinWorld.Builder;

/// <summary>Reads the row files: plain rows as they stand, and units with all that belongs to them.</summary>
sealed class RowReader
{
    /// <summary>The node of a drawing that is the drawing itself.</summary>
    const string WholeDrawing = "/";

    static readonly RowKind unit = RowKind.Of(typeof(tazuUnitItem)), asset = RowKind.Of(typeof(tazuAssetItem)),
        scene = RowKind.Of(typeof(tazuSceneItem)), sound = RowKind.Of(typeof(tazuAudioItem)), holder = RowKind.Of(typeof(tazuHolderBehaviourItem));

    readonly Faults faults;
    readonly Behaviours behaviours;
    readonly WrittenRows rows;
    readonly Dictionary<string, WrittenEntry> presets = [];

    RowReader(Faults faults) => (this.faults, rows, behaviours) = (faults, new WrittenRows(faults), new Behaviours(faults));

    public static WrittenRows ReadAll(ContentFolder content, Faults faults)
    {
        var reader = new RowReader(faults);
        var entries = content.With(".rows").SelectMany(file => WrittenEntry.ReadAll(content, file)).ToLookup(entry => entry.Kind);
        foreach (var preset in entries["preset"]) reader.KeepPreset(preset);
        foreach (var entry in entries[scene.Word]) reader.ReadScene(entry);
        foreach (var entry in entries["in"]) reader.ReadUnitsOfAnotherFile(entry);
        foreach (var entry in entries[unit.Word]) reader.ReadNewUnit(entry);
        foreach (var entry in entries.Where(kind => kind.Key is not ("preset" or "in" or "scene" or "unit")).SelectMany(kind => kind)) reader.ReadPlain(entry);
        foreach (var role in reader.rows.All.Where(row => row.Kind == RowKind.Of(typeof(tazuRoleItem)))) reader.GiveBody(role);
        reader.behaviours.AddTo(reader.rows);
        return reader.rows;
    }

    /// <summary>A character's own holders know whose they are.</summary>
    void GiveBody(WrittenRow role)
    {
        if (role[nameof(tazuRoleItem.tazuUnitId)] is not { } body || rows.Find(unit, body.Value, body.Place) is not { } character) return;
        foreach (var hands in character.Behaviours.Where(behaviour => behaviour.Kind == holder))
        {
            if (hands["tazuRoleId"] is { } other && other.Value != $"{role.Id}")
                faults.Add(hands.Place, $"this holder is that of role {other.Value} and can't be that of {role} too; every character has one of its own");
            hands.TrySet(new Setting("tazuRoleId", $"{role.Id}", role.Place));
        }
    }

    void KeepPreset(WrittenEntry preset)
    {
        if (preset.Words is not [var name]) faults.Add(preset.Place, "a preset has a name: preset thing");
        else if (!presets.TryAdd(name, preset)) faults.Add(preset.Place, $"there is a preset {name} already at {presets[name].Place}");
    }

    void ReadPlain(WrittenEntry entry)
    {
        if (!RowKind.All.TryGetValue(entry.Kind, out var kind))
        {
            faults.Add(entry.Place, $"a row can't begin with {entry.Kind}, but with one of: in, preset, {string.Join(", ", RowKind.All.Keys)}");
            return;
        }
        ReadRow(entry, kind);
        foreach (var below in entry.Below) faults.Add(below.Place, $"nothing lies below a {kind.Word}; its settings are written word=value");
    }

    /// <summary>"audio 6304 knock-china file=knock-glass": null, with a fault told, when it has no number.</summary>
    WrittenRow? ReadRow(WrittenEntry entry, RowKind kind)
    {
        if (entry.Words.Count is 0 or > 2 || !int.TryParse(entry.Words[0], out var id))
        {
            faults.Add(entry.Place, $"{kind.Word} is followed by a number, then perhaps a name in one word: {kind.Word} 1001 something");
            return null;
        }
        var row = new WrittenRow(kind, id, entry.Words.ElementAtOrDefault(1) ?? "", entry.Place);
        var look = kind == unit ? AddLook(row, entry) : null;
        if (kind == sound) row.TrySet(new Setting("file", row.Name, row.Place));
        Set(row, entry, look);
        rows.Add(row);
        return row;
    }

    /// <summary>A unit's look is written with it, unless it names one that others have too.</summary>
    WrittenRow? AddLook(WrittenRow row, WrittenEntry entry)
    {
        if (entry.Settings.Any(setting => setting.Word == "unitAssetID")) return null;
        var look = new WrittenRow(asset, row.Id, row.Name, row.Place);
        look.TrySet(new Setting("drawing", row.Name, row.Place));
        row.TrySet(new Setting("unitAssetID", $"{row.Id}", row.Place));
        rows.Add(look);
        return look;
    }

    void Set(WrittenRow row, WrittenEntry entry, WrittenRow? look = null)
    {
        foreach (var setting in entry.Settings)
            if (!row.TrySet(setting) && look?.TrySet(setting) != true)
                faults.Add(setting.Place, $"{row} has no {setting.Word}, but {string.Join(", ", row.Words.Concat(look?.Words ?? []))}");
    }

    void ReadScene(WrittenEntry entry)
    {
        if (ReadRow(entry, scene) is { } row) ReadUnitsOf(entry, row);
    }

    /// <summary>"in ApartmentDown", and below it more units that stand there.</summary>
    void ReadUnitsOfAnotherFile(WrittenEntry entry)
    {
        if (entry.Words is not [var name]) faults.Add(entry.Place, "say in which scene: in ApartmentDown");
        else if (rows.Find(scene, name, entry.Place) is { } row) ReadUnitsOf(entry, row);
    }

    void ReadUnitsOf(WrittenEntry entry, WrittenRow row)
    {
        foreach (var below in entry.Below)
            if (ReadUnit(below) is { } name) row.Add(new Setting("sceneUnits", name, below.Place));
    }

    /// <summary>Answers a unit's number, or the name of one that is written elsewhere: "unit cup".</summary>
    string? ReadUnit(WrittenEntry entry)
    {
        if (entry.Kind != unit.Word)
        {
            faults.Add(entry.Place, $"here stand units, not {entry.Kind}");
            return null;
        }
        return entry.Words is [var known] && !int.TryParse(known, out _) ? known : ReadNewUnit(entry);
    }

    string? ReadNewUnit(WrittenEntry entry)
    {
        if (ReadRow(entry, unit) is not { } row) return null;
        foreach (var line in entry.Below) ReadBehaviour(line, row);
        return $"{row.Id}";
    }

    void ReadBehaviour(WrittenEntry line, WrittenRow owner)
    {
        if (line.Kind == "is")
        {
            foreach (var name in line.Words)
                if (presets.TryGetValue(name, out var preset)) preset.Below.ForEach(each => ReadBehaviour(each, owner));
                else faults.Add(line.Place, $"there is no preset {name}");
        }
        else if (behaviours.Read(line, ReadSettings) is { } behaviour) owner.Behaviours.Add(behaviour);
    }

    void ReadSettings(WrittenRow behaviour, WrittenEntry line)
    {
        if (behaviour.Kind == holder) behaviour.TrySet(new Setting("area", WholeDrawing, line.Place));
        Set(behaviour, line);
        foreach (var below in line.Below)
        {
            if (behaviour.Kind != holder) faults.Add(below.Place, "only a holder has units below it: those that it holds at first");
            else if (ReadUnit(below) is { } name) behaviour.Add(new Setting("defaultHoldedPlacers", name + HeldWhere(behaviour, below), below.Place));
        }
    }

    /// <summary>How a unit is held: ":2|0.3,-0.1,0" is on a surface, ":0" at a point.</summary>
    string HeldWhere(WrittenRow behaviour, WrittenEntry held)
    {
        var holdId = behaviour["holdAreaType"]?.Value ?? "0";
        if (held.Settings.FirstOrDefault(setting => setting.Word == "at") is not { Place.Line: > 0 } at) return $":{holdId}";
        if (Forms.ToGame(Form.Place, at.Value) is { } place) return $":{holdId}|{place.Replace(';', ',')},0";
        faults.Add(at.Place, $"at={at.Value} should be {Forms.Wanted(Form.Place)}");
        return "";
    }
}
