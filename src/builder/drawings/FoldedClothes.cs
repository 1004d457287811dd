using QuorrinWorld.Interact;

namespace QuorrinWorld.Builder;

/// <summary>
/// Draws how a garment lies folded on a floor: the chest with its motif on top, the hem and the trousers rolled below it. So no
/// garment needs a drawing of its own for that.
/// </summary>
static class FoldedClothes
{
    const string Chest = """<use xlink:href="#fold-worn" transform="translate(0 -38) scale(1.36 .62)"/>""";

    // The hem alone has gaps below a short jumper, so there is more of the chest behind it
    const string Hem = """
        <use xlink:href="#fold-worn" transform="translate(0 -34) scale(1.5 .8)"/>
        <use xlink:href="#fold-worn" transform="translate(0 -73) scale(1.5)"/>
        <path d="M-70 -40 H70 V10 H-70Z" fill="#44456F" opacity=".14"/>
        <path d="M-62 -17 Q0 -10 62 -17" fill="none" stroke="#44456F" stroke-opacity=".3" stroke-width="6"/>
        """;

    const string Crease = """
        <path d="M-48 -6.5 Q0 -2 52 -7" fill="none" stroke="#44456F" stroke-opacity=".25" stroke-width="3" stroke-linecap="round"/>
        """;

    const string Outlines = """
        <clipPath id="fold-top"><path d="M-45 -70 Q0 -74 45 -70 Q51 -69 52 -62 L57 -24 Q58 -17 51 -16 Q0 -10 -51 -16
            Q-58 -17 -57 -24 L-52 -62 Q-51 -69 -45 -70Z"/></clipPath>
        <clipPath id="fold-roll"><path d="M-50 -26 Q0 -19 50 -26 Q61 -22 60 -12 Q60 -1 50 0
            Q0 5 -50 0 Q-60 -1 -60 -12 Q-61 -22 -50 -26Z"/></clipPath>
        """;

    /// <summary>The node to add to a drawing. Null for other things than clothes, and for a drawing with such a node of its own.</summary>
    public static DrawnNode? For(string path, IReadOnlyList<DrawnNode> nodes)
    {
        const string Name = TazuPlacerRoleRelated_RoleWear.WearView_Clothes.Folded;
        var isGarment = path.StartsWith(TazuPlacerRoleRelated_RoleWear.TazuWearClothes.CLOTHES_PATH, StringComparison.Ordinal);
        if (!isGarment || nodes.Any(node => node.Name == Name)) return null;
        if (nodes.FirstOrDefault(node => node.Name == "body")?.Shapes is not { } worn) return null;    // only shoes
        var markup = $"""
            <defs><g id="fold-worn">{worn.Markup}</g>{Outlines}</defs>
            <g transform="scale(.85)"><g clip-path="url(#fold-roll)">{Hem}</g>{Crease}<g clip-path="url(#fold-top)">{Chest}</g></g>
            """;
        return new DrawnNode(Name, 0, nodes[0].Line) { IsOn = false, Shapes = new Shapes(markup, null) };
    }
}
