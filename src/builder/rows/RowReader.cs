/*
 * Turns the entries of the .rows files into rows, and adds a fault, instead of stopping, where a
 * line can't be used. ReadAll makes one reader for one run; its rows and presets fill up while
 * Read goes through the kinds in a fixed order, because later kinds look up earlier ones. Units
 * and behaviours call each other in a circle: a unit has behaviours, and a holder among these has
 * units again. Each unit hands its name or number up to the scene or holder that lists it. Roles
 * are linked to their units last, when the other rows are known.
 */
using QuorrinWorld.Data;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Builder;

/// <summary>Reads the row files: plain rows as they stand, and units with their looks, behaviours and contents.</summary>
sealed class RowReader
{
    /// <summary>The path of a drawing's root node.</summary>
    const string WholeDrawing = "/";

    /// <summary>
    /// A row's kind is compared with these to choose extra steps: a unit gets an asset row, sound
    /// and wear get defaults, and a holder may have units below it.
    /// </summary>
    static readonly RowKind
        unit = RowKind.Of(typeof(tazuUnitItem)),
        asset = RowKind.Of(typeof(tazuAssetItem)),
        scene = RowKind.Of(typeof(tazuSceneItem)),
        sound = RowKind.Of(typeof(tazuAudioItem)),
        role = RowKind.Of(typeof(tazuRoleItem)),
        wear = RowKind.Of(typeof(tazuWearItem)),
        holder = RowKind.Of(typeof(tazuHolderBehaviourItem));

    readonly ContentFolder content;
    readonly Faults faults;
    readonly WrittenRows rows;

    /// <summary>The behaviours of each preset, which all its units share. Null while a preset is being read.</summary>
    readonly Dictionary<WrittenEntry, List<WrittenRow>?> presets = [];

    RowReader(ContentFolder content, Faults faults) =>
        (this.content, this.faults, rows) = (content, faults, new WrittenRows(content, faults));

    public static WrittenRows ReadAll(ContentFolder content, Faults faults)
    {
        // The reader keeps what it has found in its fields, so each run needs a new one.
        var reader = new RowReader(content, faults);
        var written = content.With(".rows").SelectMany(file => WrittenEntry.ReadAll(content, file));
        // The query above is lazy, so the files are read here. Expand gets the entries of all
        // files at once, before Read sorts them by kind.
        reader.Read(new PeopleRows([.. written], faults).Expand());
        return reader.rows;
    }

    /// <summary>Presets come first, also unused ones: their numbers are taken, and their faults are told.</summary>
    void Read(List<WrittenEntry> entries)
    {
        // A kind without entries gives an empty sequence, and entries of one kind keep their
        // order.
        var byKind = entries.ToLookup(entry => entry.Kind);
        // ToList makes TryName run for all presets before the first one is read. Without it, a
        // preset with the line "is lamp" could not find a preset lamp that stands further down.
        foreach (var preset in byKind["preset"].Where(TryName).ToList()) ReadPreset(preset, preset.Source);
        foreach (var entry in byKind[scene.Word]) ReadScene(entry);
        // The scenes must have been read by now, since each of these lines looks its scene up.
        foreach (var entry in byKind["in"]) ReadMoreOfScene(entry);
        foreach (var entry in byKind[unit.Word]) ReadNewUnit(entry, inScene: null);
        // A pattern takes only constants, so these words must stay equal to scene.Word and
        // unit.Word, or entries would be read twice or not at all.
        foreach (var entry in entries.Where(entry => entry.Kind is not ("preset" or "scene" or "in" or "unit"))) ReadPlain(entry);
        // LinkBody may change rows but not add any: this walks the live list, which throws when it
        // grows meanwhile.
        foreach (var row in rows.All.Where(row => row.Kind == role)) LinkBody(row);
    }

    /// <summary>Writes a role's id into the holders of its character's unit.</summary>
    void LinkBody(WrittenRow owner)
    {
        const string RoleField = nameof(tazuHolderBehaviourItem.tazuRoleId);
        if (owner[nameof(tazuRoleItem.tazuUnitId)] is not { } body) return;
        // Find has added the fault when there is no such unit; the role then stays unlinked.
        if (rows.Find(unit, body.Value, body.Source) is not { } character) return;
        foreach (var hands in character.Behaviours.Where(behaviour => behaviour.Kind == holder))
        {
            if (hands.BehaviourClass == typeof(TazuHolderRoleHuman)) continue;    // a person's role is that of the chosen figure
            // A preset's behaviours are the same row objects in all units that use it, so two
            // roles can meet at one holder. If role 5 has been written and role 7 comes, a fault
            // is added and 7 replaces 5.
            if (hands[RoleField] is { } other && other.Value != $"{owner.Id}")
                faults.Add(hands.Source, $"this holder is that of role {other.Value} and can't be that of {owner} too; each needs its own");
            hands.TrySet(new Setting(RoleField, $"{owner.Id}", owner.Source));
        }
    }

    /// <summary>
    /// Makes a preset known by name without reading its behaviours. Those for which this is false
    /// are not read at all.
    /// </summary>
    bool TryName(WrittenEntry preset)
    {
        if (preset.Words is not [var name])
        {
            faults.Add(preset.Source, "a preset has a name: preset thing");
            return false;
        }
        rows.Presets.CheckCase(name, preset.Source);
        rows.Presets.Add(name, preset.Source, preset);
        return true;
    }

    /// <summary>
    /// Reads a preset once, on first demand, and then returns the same list again. The null entry
    /// marks a reading in progress: if a has "is b" and b has "is a", reading a reads b, which asks
    /// for a, finds null, adds a fault at its own line and goes on with an empty list. So the
    /// circle ends.
    /// </summary>
    List<WrittenRow> ReadPreset(WrittenEntry preset, SourceLine asker)
    {
        if (presets.TryAdd(preset, null)) return presets[preset] = ReadBehaviours(preset, inScene: null);
        if (presets[preset] == null) faults.Add(asker, $"preset {preset.Words[0]} would contain itself; give one of the two another name");
        return presets[preset] ?? [];
    }

    void ReadPlain(WrittenEntry entry)
    {
        if (!RowKind.All.TryGetValue(entry.Kind, out var kind))
        {
            var words = RowKind.All.Values.Where(each => !each.IsBehaviour).Select(each => each.Word);
            faults.Add(entry.Source, $"a row can't begin with {entry.Kind}, but with one of: in, preset, {string.Join(", ", words)}");
        }
        else if (kind.IsBehaviour) faults.Add(entry.Source, $"a {kind.Word} stands below its unit or preset");
        else
        {
            // Deeper lines get their faults even when the row itself was refused.
            ReadRow(entry, kind, inScene: null);
            foreach (var below in entry.Below) faults.Add(below.Source, $"nothing lies below a {kind.Word}; write settings as word=value");
        }
    }

    /// <summary>Reads "audio 6304 knock-china file=knock-glass". Null, with a fault added, when the line has no number.</summary>
    WrittenRow? ReadRow(WrittenEntry entry, RowKind kind, int? inScene)
    {
        if (entry.Words.Count is 0 or > 2 || !int.TryParse(entry.Words[0], out var id))
        {
            faults.Add(entry.Source, $"{kind.Word} is followed by a number, then perhaps a name in one word: {kind.Word} 1001 something");
            return null;
        }
        var row = new WrittenRow(kind, id, entry.Words.ElementAtOrDefault(1) ?? "", entry.Source) { Scene = inScene };
        // The look and the defaults must come before Set, because a later TrySet replaces an
        // earlier one. In "audio 6304 knock-china file=knock-glass" the file is first knock-china,
        // then knock-glass.
        var look = kind == unit ? AddLook(row, entry) : null;
        if (kind == sound) row.TrySet(new Setting("file", row.Name, row.Source));
        if (kind == wear) SetWearDefaults(row);
        Set(row, entry, look);
        rows.Add(row);
        return row;
    }

    /// <summary>Unless its line says otherwise, a garment has its own shape, and is worn where its number says.</summary>
    static void SetWearDefaults(WrittenRow row)
    {
        row.TrySet(new Setting(nameof(tazuWearItem.baseInfoId), $"{row.Id}", row.Source));
        // The division drops the remainder, so garments whose numbers lie in one block of
        // RowsOfAWearType get the same type.
        row.TrySet(new Setting(nameof(tazuWearItem.wearType), $"{row.Id / TazuPlacerRoleRelated_RoleWear.RowsOfAWearType}", row.Source));
    }

    /// <summary>Makes the asset row of a unit from the unit's own line, unless the line names another asset row.</summary>
    WrittenRow? AddLook(WrittenRow row, WrittenEntry entry)
    {
        const string AssetField = nameof(tazuUnitItem.unitAssetID);
        // With an asset row named on the line, no look is made, and Set can put settings into the
        // unit only.
        if (entry.Settings.Any(setting => setting.Word == AssetField)) return null;
        var look = new WrittenRow(asset, row.Id, row.Name, row.Source) { IsImplied = true };
        look.TrySet(new Setting("drawing", row.Name, row.Source));
        row.TrySet(new Setting(AssetField, $"{row.Id}", row.Source));
        // The look is added before its settings are complete; Set fills the same object
        // afterwards.
        rows.Add(look);
        return look;
    }

    /// <summary>
    /// Tries the row first and the look only when the row has no such field, so a word that both
    /// know goes to the row alone. Comparing with true makes a missing look count as a refusal.
    /// </summary>
    void Set(WrittenRow row, WrittenEntry entry, WrittenRow? look = null)
    {
        foreach (var setting in entry.Settings)
            if (!row.TrySet(setting) && look?.TrySet(setting) != true)
                faults.Add(setting.Source, $"{row} has no {setting.Word}, but {string.Join(", ", row.Words.Concat(look?.Words ?? []))}");
    }

    void ReadScene(WrittenEntry entry)
    {
        // Without a number there is no row to list units in, so those below are not read either.
        if (ReadRow(entry, scene, inScene: null) is { } row) ReadUnitsOf(entry, row);
    }

    /// <summary>Reads "in ApartmentDown" and the units below it.</summary>
    void ReadMoreOfScene(WrittenEntry entry)
    {
        if (entry.Words is not [var name]) faults.Add(entry.Source, "say in which scene: in ApartmentDown");
        else if (rows.Find(scene, name, entry.Source) is { } row)
        {
            if (content.PlaceOf(row.Source.File) == content.PlaceOf(entry.Source.File)) ReadUnitsOf(entry, row);
            else faults.Add(entry.Source, $"{row} is furnished only from the folder of its own place, where {row.Source.File} lies");
        }
    }

    /// <summary>
    /// Appends to the scene's list in reading order, so units below the scene's own line come
    /// before those of its "in" lines. A null name already has its fault.
    /// </summary>
    void ReadUnitsOf(WrittenEntry entry, WrittenRow row)
    {
        foreach (var below in entry.Below)
            if (ReadUnit(below, row.Id) is { } name) row.Add(new Setting(nameof(tazuSceneItem.sceneUnits), name, below.Source));
    }

    /// <summary>Returns the number of a new unit, or the name of one that is written elsewhere: "unit cup".</summary>
    string? ReadUnit(WrittenEntry entry, int? inScene)
    {
        if (entry.Kind != unit.Word)
        {
            faults.Add(entry.Source, $"here stand units, not {entry.Kind}");
            return null;
        }
        // "unit cup" only refers to a unit, and the name isn't looked up here. "unit 40101" and
        // "unit 40101 cup" each make a new one.
        return entry.Words is [var known] && !int.TryParse(known, out _) ? known : ReadNewUnit(entry, inScene);
    }

    string? ReadNewUnit(WrittenEntry entry, int? inScene)
    {
        if (ReadRow(entry, unit, inScene) is not { } row) return null;
        row.Behaviours.AddRange(ReadBehaviours(entry, inScene));
        return $"{row.Id}";
    }

    /// <param name="owner">A unit or a preset.</param>
    List<WrittenRow> ReadBehaviours(WrittenEntry owner, int? inScene)
    {
        var behaviours = new List<WrittenRow>();
        foreach (var line in owner.Below)
        {
            // These rows are shared, so they keep the Scene and Preset from their own reading and
            // must not be changed for this owner.
            if (line.Kind == "is") behaviours.AddRange(ReadPresetsNamedBy(line));
            else if (BehaviourReader.Read(line, faults) is { } behaviour)
            {
                // The scene must be set before ReadSettings, which passes it on to the units that
                // a holder has.
                behaviour.Scene = inScene;
                behaviour.Preset = owner.Kind == "preset" ? owner : null;
                rows.Add(behaviour);
                ReadSettings(behaviour, line);
                behaviours.Add(behaviour);
            }
        }
        return behaviours;
    }

    IEnumerable<WrittenRow> ReadPresetsNamedBy(WrittenEntry line)
    {
        if (line.Settings.Count > 0 || line.Below.Count > 0)
            faults.Add(line.Source, "a preset is used as it is; for other settings or contents, write a behaviour of its own");
        // Names that aren't found come back as null and are dropped by OfType; the others are
        // still used.
        var named = line.Words.Select(name => rows.Presets.Find(name, line.Source)).OfType<WrittenEntry>();
        return named.SelectMany(preset => ReadPreset(preset, line.Source));
    }

    void ReadSettings(WrittenRow behaviour, WrittenEntry line)
    {
        // Only a default: Set comes next and lets the line name another area.
        if (behaviour.Kind == holder) behaviour.TrySet(new Setting("area", WholeDrawing, line.Source));
        Set(behaviour, line);
        foreach (var below in line.Below)
        {
            if (behaviour.Kind != holder) faults.Add(below.Source, "only a holder has units below it: those that it holds at first");
            else if (ReadUnit(below, behaviour.Scene) is { } name)
            {
                // HeldWhere needs the holder's own settings, so Set must have run. Unit 40101 on
                // area 2 may become "40101:2|0.3,-0.1,0".
                var held = name + HeldWhere(behaviour, below);
                behaviour.Add(new Setting(nameof(tazuHolderBehaviourItem.defaultHoldedPlacers), held, below.Source));
            }
        }
    }

    /// <summary>How a unit is held: ":2|0.3,-0.1,0" is on a surface, ":0" at a point.</summary>
    string HeldWhere(WrittenRow behaviour, WrittenEntry held)
    {
        var holdId = behaviour[nameof(tazuHolderBehaviourItem.holdAreaType)]?.Value ?? "0";
        // Setting is a struct, so a missing "at" comes back as a default value and not as null;
        // the line number tells them apart.
        if (held.Settings.FirstOrDefault(setting => setting.Word == "at") is not { Source.Line: > 0 } at) return $":{holdId}";
        // The place has two coordinates parted by a semicolon; the list form wants commas and a
        // third one, which is 0.
        if (Forms.ToGame(Form.Place, at.Value) is { } place) return $":{holdId}|{place.Replace(';', ',')},0";
        faults.Add(at.Source, $"at={at.Value} should be {Forms.Wanted(Form.Place)}");
        return "";
    }
}
