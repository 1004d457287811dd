using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using static QuorrinWorld.Interact.TazuPlacerRoleRelated_RoleWear;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Builder;

/// <summary>
/// Writes out the short rows of which people are made, "colour", "marking", "detail", "look" and "person", as the rows of the
/// game's tables. A hair, for one, is a unit with a wear row and a placer in each of its colours.
/// </summary>
/// <remarks>Saves hold the numbers of the units, so never change how they follow from those of the details.</remarks>
sealed partial class PeopleRows(List<WrittenEntry> entries, Faults faults)
{
    const int DetailsOfAType = 1000, ColoursOfAType = 100;

    // The thousands of a detail's number, and the hundreds of a colour's
    const int Figure = 1, Limb = 2, Hair = 3, Brows = 4, Eyes = 5, Nose = 6, Mouth = 7, Beard = 8, Mark = 9;
    const int FirstClothes = 10, Aid = 19, Wrinkles = 20;

    const int FirstHairUnit = 505_000, FirstBeardUnit = 505_700, FirstWornUnit = 506_000;
    const int FirstHairWear = 12_000, FirstBeardWear = 13_000;
    const int UnitsOfAHair = 20, UnitsOfAType = 100;

    /// <summary>The details from this place on are presents. The game's code knows their numbers, so they may stand apart.</summary>
    const int FirstPresent = 50;

    /// <summary>The parts of the face: the slot that shows each, the sheet that has its pictures, and whether it has colours.</summary>
    static readonly Dictionary<int, (string Slot, string Sheet, bool IsColoured)> faceParts = new()
    {
        [Brows] = (HUMAN_EYEBROW_SLOT, "brows", true),
        [Eyes] = (HUMAN_EYE_SLOT, "eyes", true),
        [Nose] = (HUMAN_NOSE_SLOT, "noses", false),
        [Mouth] = (HUMAN_MOUSE_SLOT, "mouths", true),
        [Mark] = (HUMAN_TATOO_SLOT, "marks", false),
        [Wrinkles] = (HUMAN_WRINKLE_SLOT, "wrinkles", false),
    };

    static readonly Dictionary<string, string[]> settingsOf = new()
    {
        ["colour"] = ["is"],
        ["marking"] = ["has"],
        ["detail"] = ["has", "drawing", "figure", "lands"],
        ["look"] = LookWords,
        ["person"] = [.. LookWords, "voice"],
    };

    readonly List<ShortRow> shorts = [];

    /// <summary>One of the short rows.</summary>
    sealed record ShortRow(WrittenEntry Line, int Id, string Name)
    {
        public int Type => Id / PerType;

        public int Banner => UICreateRole.BannerOf(Type);

        /// <summary>Its place among those of its type, from 1.</summary>
        public int Place => Id % PerType;

        int PerType => Line.Kind == "detail" ? DetailsOfAType : ColoursOfAType;
    }

    /// <summary>All rows, with the short ones replaced. Those come in the order of their numbers, which is that of the lists.</summary>
    public List<WrittenEntry> Expand()
    {
        var isShort = entries.ToLookup(entry => settingsOf.ContainsKey(entry.Kind));
        shorts.AddRange(isShort[true].Select(Read).OfType<ShortRow>().OrderBy(row => row.Id));
        foreach (var list in shorts.Where(row => row.Line.Kind is "colour" or "detail").GroupBy(row => (row.Line.Kind, row.Type)))
            if (list.Where((row, i) => row.Place > i + 1 && row.Place < FirstPresent).FirstOrDefault() is { } afterGap)
                Refuse(afterGap, $"leaves a gap in the numbers: there is no {afterGap.Id - 1}");
        foreach (var row in shorts.Where(row => row.Place > MostOf(row))) Refuse(row, $"is one too many: {MostOf(row)} have numbers");
        return [.. isShort[false], .. shorts.SelectMany(RowsOf)];
    }

    /// <summary>How many rows of its kind fit into the numbers that are set aside for their units.</summary>
    static int MostOf(ShortRow row) => (row.Line.Kind, row.Type) switch
    {
        ("colour", Hair or Beard) => UnitsOfAHair - 1,
        ("detail", Hair) => (FirstBeardUnit - FirstHairUnit) / UnitsOfAHair - 1,
        ("detail", Beard) => (FirstWornUnit - FirstBeardUnit) / UnitsOfAHair - 1,
        _ => UnitsOfAType - 1,
    };

    ShortRow? Read(WrittenEntry line)
    {
        var known = settingsOf[line.Kind];
        foreach (var setting in line.Settings.Where(setting => !known.Contains(setting.Word)))
            faults.Add(setting.Source, $"a {line.Kind} has no {setting.Word}, but {string.Join(", ", known)}");
        if (line is { Words: [var number, var name], Below: [] } && int.TryParse(number, out var id)) return new ShortRow(line, id, name);
        faults.Add(line.Source, $"{line.Kind} is followed by a number and a name, and has only settings below it");
        return null;
    }

    IEnumerable<WrittenEntry> RowsOf(ShortRow row) => (row.Line.Kind, row.Type) switch
    {
        ("colour", _) => Colour(row),
        ("marking", _) => [Marking(row)],
        ("look", _) => [Look(row)],
        ("person", _) => Person(row),
        (_, Hair) => HairOrBeard(row, "hair", FirstHairWear, FirstHairUnit),
        (_, Beard) => HairOrBeard(row, "beards", FirstBeardWear, FirstBeardUnit),
        (_, Limb or (>= FirstClothes and <= Aid)) => Worn(row),
        _ when faceParts.ContainsKey(row.Type) => [FacePart(row)],
        _ => Refuse(row, "needs a number whose thousands say what it is: see tazuscenedata/role/people/README.md"),
    };

    WrittenEntry[] Refuse(ShortRow row, string why)
    {
        faults.Add(row.Line.Source, $"{row.Line.Kind} {row.Name} {why}");
        return [];
    }

    // Colours

    WrittenEntry[] Colour(ShortRow row) => Color.TryParse(row.Line["is"], out _)
        ? [Swatch(row, $"itemInfo={row.Line["is"]} realatedIntVal={(row.Type == Figure ? 1 : 0)}")]
        : Refuse(row, "needs its colour: is=#FBE0C8");

    static WrittenEntry Marking(ShortRow row)
    {
        string[] body = [BODY_PART_BODY, BODY_PART_LEFT_ARM, BODY_PART_RIGHT_ARM, BODY_PART_LEFT_LEG, BODY_PART_RIGHT_LEG];
        var has = row.Line["has"]?.Split(',') ?? ["face", .. body];
        var face = has.Contains("face") ? $"{ROLE_PART_RESPATH}markings/{row.Name}/face" : "";
        var limbs = string.Join('|', body.Select(part => has.Contains(part) ? $"markings/{row.Name}/{part}" : ""));
        return Swatch(row, $"itemInfo=markings/{row.Name} realatedIntVal=2 relatedStringVal={face} relatedStringVals={limbs}");
    }

    static WrittenEntry Swatch(ShortRow row, string settings) =>
        row.Line.Implies($"bannerColor {row.Id} {row.Name} baseBannerType={row.Type} sortOrder={ColoursOfAType - row.Place} {settings}");

    // Details

    WrittenEntry Detail(ShortRow row, string settings) =>
        row.Line.Implies($"bannerDetail {row.Id} {row.Name} bannerDetailType={row.Type} figureValidation={FigureOf(row) ?? 0} {settings}");

    WrittenEntry FacePart(ShortRow row)
    {
        var (slot, sheet, isColoured) = faceParts[row.Type];
        var picture = ROLE_PART_RESPATH + (row.Line["drawing"] ?? $"{sheet}/{row.Name}");
        return Detail(row, $"relatedStrVals={slot}|{picture}{(isColoured ? FaceSlot.BeforeColour + "{0}" : "")}");
    }

    /// <summary>One wear row for the shape, and for each colour a wear row and a unit.</summary>
    IEnumerable<WrittenEntry> HairOrBeard(ShortRow row, string folder, int firstWear, int firstUnit)
    {
        var (shape, name, drawing) = (firstWear + row.Place * UnitsOfAHair, $"{row.Name}_{folder}", $"{folder}/{row.Name}");
        var has = row.Line["has"]?.Split(',') ?? ["back", "fore"];
        var layers = has.Select(node => $"{(int)(node == "back" ? ERoleSortLayer.HairBack : ERoleSortLayer.HairFore)}|{drawing}/{node}");
        var allDyed = string.Join(',', Enumerable.Range(0, has.Length));
        yield return row.Line.Implies($"wear {shape} {name} unitNodes={string.Join(',', layers)} roleNodes=0,0;0;0,{allDyed}");

        var units = new List<int>();
        foreach (var colour in shorts.Where(each => each.Line.Kind == "colour" && each.Type == row.Type))
        {
            var (wear, unit) = (shape + colour.Place, firstUnit + row.Place * UnitsOfAHair + colour.Place);
            var displays = row.Type == Beard ? $",{Display("fore")},{Display("back")}" : "";
            yield return row.Line.Implies($"wear {wear} {name}_{colour.Name} baseInfoId={shape} roleNodes={colour.Id}{displays}");
            yield return Unit(row, unit, $"{name}_{colour.Name}", wear, $"{row.Id},{colour.Id}");
            units.Add(unit);

            string Display(string node) =>
                has.Contains(node) ? $"{AbsRoleWear.HEAD_PATH}{drawing}/{node}{FaceSlot.BeforeColour}{colour.Place}" : "";
        }
        yield return Detail(row, $"relatedIntVal={(int)WearView_Hair.EnumHairType.WithColor} relatedStrVals={string.Join(',', units)}");
    }

    /// <summary>A unit of its own for a wear row, which other units may show as well.</summary>
    WrittenEntry[] Worn(ShortRow row)
    {
        var named = entries.Where(entry => entry is { Kind: "wear", Words: [_, var name] } && name == row.Name);
        if (named.MaxBy(entry => entry.Source.File == row.Line.Source.File) is not { } wear || !int.TryParse(wear.Words[0], out var id))
            return Refuse(row, "needs a wear row of this name");
        var unit = FirstWornUnit + row.Type * UnitsOfAType + row.Place;
        var cell = row.Line["drawing"] is { } picture ? $" detailpic={picture}" : "";
        return [Unit(row, unit, $"own_{row.Name}", id, $"{row.Id}"), Detail(row, $"relatedIntVal={unit}{cell}")];
    }

    static WrittenEntry Unit(ShortRow row, int unit, string name, int wear, string choice)
    {
        var (line, type) = (row.Line, WearTypeOfRow(wear));
        var carried = type == ERoleWearType.Head ? "head=yes" : type is ERoleWearType.Hair or ERoleWearType.Beard ? "hand=no" : "";
        return line.Implies($"unit {unit} {name} drawing=tazuscenedata/clothes/piece",
            line.Implies(type == ERoleWearType.Clothes ? "is garment" : "is accessory"),
            line.Implies($"placer RoleRelated_RoleWear wear={wear} holdAreaType=0,2 {carried} lands={line["lands"] ?? "drop-cloth"}"),
            line.Implies($"custom RoleWearCreateData banner={row.Banner} choice={choice}"));
    }
}
