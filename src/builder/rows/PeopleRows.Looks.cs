using QuorrinWorld.Interact;

namespace QuorrinWorld.Builder;

/// <remarks>Whole people: "person 111027 mia figure=child skin=honey hair=bob,black ...".</remarks>
sealed partial class PeopleRows
{
    const string Drawing = "tazuscenedata/role/people/human";
    const int GrownUp = 1001, Child = 1002;

    /// <summary>From the unit of a person to the row of its role, and of its look.</summary>
    const int PersonToRole = 101 - 111_027;

    /// <summary>The word for each banner after the figure's, in the order of the banners.</summary>
    static string[] BannerWords =>
        ["limb", "hair", "brows", "eyes", "nose", "mouth", "beard", "mark", "clothes", "hat", "ornament", "aid", "wrinkles"];

    static string[] LookWords => ["figure", "skin", "marking", .. BannerWords];

    WrittenEntry[] Person(ShortRow row)
    {
        var role = row.Id + PersonToRole;
        var voice = row.Line["voice"] ?? (FigureOf(row) == Child ? "child" : "woman");
        return
        [
            Look(row with { Id = role }),
            row.Line.Implies($"unit {row.Id} {row.Name} drawing={Drawing} view=HumanRole", row.Line.Implies("is human")),
            row.Line.Implies($"role {role} {row.Name} roleType={ERoleType.INIT_CREATED_ROLE} isRealRole=1 tazuUnitId={row.Id} "
                + $"defCreatedDatId={role} roleEnterAudioId={voice}-hello"),
        ];
    }

    /// <summary>Has a choice for every banner, also the empty ones: the creator takes them when another doesn't fit the figure.</summary>
    WrittenEntry Look(ShortRow row)
    {
        var skin = Find(row, "colour", Figure, row.Line["skin"] ?? "");
        var marking = row.Line["marking"] is { } name ? Find(row, "marking", Figure, name) : 0;
        var choices = BannerWords.Select((word, i) => Choice(row, banner: Figure + 1 + i, row.Line[word]));
        var all = choices.Prepend($"{Figure}|{FigureOf(row) ?? GrownUp}|{skin}|{marking}");
        return row.Line.Implies($"createdRoleData {row.Id} {row.Name} defCreatedData={string.Join(',', all)}");
    }

    /// <param name="said">A detail's name, and perhaps a colour's after a comma. Without one it has the first colour.</param>
    string Choice(ShortRow row, int banner, string? said)
    {
        if (said?.Split(',') is not [var detail, .. var colours]) return $"{banner}";
        var colour = colours is [var name, ..] ? Find(row, "colour", banner, name) : Among("colour", banner).FirstOrDefault()?.Id ?? 0;
        return $"{banner}|{Find(row, "detail", banner, detail)}|{colour}";
    }

    IEnumerable<ShortRow> Among(string kind, int banner) => shorts.Where(each => each.Line.Kind == kind && each.Banner == banner);

    int Find(ShortRow asker, string kind, int banner, string name)
    {
        if (Among(kind, banner).FirstOrDefault(each => each.Name == name) is { } found) return found.Id;
        Refuse(asker, $"has no {kind} \"{name}\" to choose there, but {string.Join(", ", Among(kind, banner).Select(each => each.Name))}");
        return 0;
    }

    /// <summary>Null when the row names no figure.</summary>
    int? FigureOf(ShortRow row)
    {
        var figure = row.Line["figure"];
        if (figure is not (null or "grownup" or "child")) Refuse(row, "has figure=grownup or figure=child");
        return figure == null ? null : figure == "child" ? Child : GrownUp;
    }
}
