using QuorrinWorld.Data;

namespace QuorrinWorld.Builder;

/// <summary>Refuses a number that is missing, taken, or outside its <see cref="NumberRanges"/>, and names a free one.</summary>
/// <param name="hasRanges">False lets every row have any number.</param>
sealed class NumberCheck(WrittenRows rows, ContentFolder content, Faults faults, bool hasRanges)
{
    readonly ILookup<string?, WrittenRow> scenesByPlace = rows.All.Where(row => row.Kind.RowType == typeof(tazuSceneItem))
        .ToLookup(scene => content.PlaceOf(scene.Source.File));

    /// <summary>Ids that a fault has named as free: two faults of one run don't name the same.</summary>
    readonly HashSet<(RowKind, int)> offered = [];

    /// <summary>Runs after <see cref="RowMaker"/>, which finds out which behaviours are equal.</summary>
    public void Run()
    {
        if (hasRanges) CheckScenes();
        foreach (var row in rows.All.Where(row => !row.IsImplied))
        {
            if (WhatIsWrong(row) is { } fault) faults.Add(row.Source, $"{fault}; {Advice(row)}");
            CheckSavedOnce(row);
        }
    }

    void CheckScenes()
    {
        foreach (var scene in scenesByPlace[null])
            faults.Add(scene.Source, $"{scene} must lie in the folder of its place, directly below {ContentFolder.Scenes}");
        foreach (var scene in scenesByPlace.SelectMany(scenes => scenes).Where(scene => !NumberRanges.Scenes.Contains(scene.Id)))
            faults.Add(scene.Source, $"there are no numbers for a scene {scene.Id}, only for {string.Join(", ", NumberRanges.Scenes)}");
    }

    string? WhatIsWrong(WrittenRow row)
    {
        if (!row.HasNumber) return row.IsSaved ? $"{row} is saved, so it needs a number that never changes" : null;
        var first = rows.Find(row.Kind, row.Id)!;
        var what = row.Kind.IsBehaviour ? $"{row} {row.Number}" : $"{row.Kind.Word} {row.Number}";
        if (first != row) return $"{what} is taken by {first.Source}";

        var ranges = RangesOf(row);
        if (ranges.Length == 0 || ranges.Any(range => range.Contains(row.Number))) return null;
        if (CodeRequests.All.Any(request => request.Table == row.Kind && request.Id == row.Id)) return null;
        return $"{what} is outside the numbers that it may have here, {string.Join(" or ", ranges)}";
    }

    /// <summary>Empty when any number will do.</summary>
    NumberRange[] RangesOf(WrittenRow row)
    {
        var shared = NumberRanges.Shared(row.Kind);
        if (!hasRanges || shared.Length == 0) return [];
        if (row.Kind.IsBehaviour && !row.IsSaved) return [NumberRanges.KnownToCode];

        var place = PlaceOf(row);
        if (place == null && row.Scene == null) return shared;
        var scenes = row.Scene is { } own ? [own] : scenesByPlace[place].Select(scene => scene.Id);
        return [.. scenes.Where(NumberRanges.Scenes.Contains).Select(scene => NumberRanges.OfScene(row.Kind, scene))];
    }

    string? PlaceOf(WrittenRow row) => content.PlaceOf(row.Source.File);

    string Advice(WrittenRow row)
    {
        if (row.Kind.IsBehaviour && !row.IsSaved) return "it saves nothing, so leave its number out unless the game's code knows it";
        if (EqualPreset(row) is { } preset) return $"write \"is {preset.Words[0]}\", which is the same";

        var advice = FreeNumber(row) is { } free ? $"{free} is free" : "no number is free here";
        var equal = row.EqualRows.FirstOrDefault(other => other != row && PlaceOf(other) == PlaceOf(row));
        return equal == null ? advice : $"{advice}, but it equals {equal.Source}: let both use one preset";
    }

    /// <summary>A preset that is nothing but this behaviour, and that the row's file can name.</summary>
    WrittenEntry? EqualPreset(WrittenRow row) => row.EqualRows.Where(other => other != row).Select(other => other.Preset)
        .FirstOrDefault(preset => preset is { Below.Count: 1 } && rows.Presets.Means(preset.Words[0], row.Source, preset));

    /// <summary>The next one after the written number if there is one, else the first.</summary>
    int? FreeNumber(WrittenRow row)
    {
        var last = row.Kind.IsBehaviour ? NumberRanges.GivenByBuilder.Last : int.MaxValue;
        var ranges = RangesOf(row) is [_, ..] own ? own : [new NumberRange(1, last)];
        var later = ranges.Where(range => range.Contains(row.Number)).Select(range => range with { First = row.Number });
        foreach (var number in later.Concat(ranges).SelectMany(range => range.Numbers))
        {
            var id = row.Id - row.Number + number;
            if (rows.Find(row.Kind, id) == null && offered.Add((row.Kind, id))) return number;
        }
        return null;
    }

    /// <summary>A unit's save records are found by behaviour id, so two behaviours with one id would share a record.</summary>
    void CheckSavedOnce(WrittenRow unit)
    {
        var ids = new HashSet<int>();
        foreach (var saved in unit.Behaviours.Where(each => each.IsSaved && each.HasNumber))
            if (!ids.Add(saved.Id)) faults.Add(unit.Source, $"{unit} has {saved} {saved.Number} twice, with one save record for both");
    }
}
