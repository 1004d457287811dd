using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>
/// Refuses a room whose pictures need too much memory, together with the strip and all characters who wait there. More would make the
/// painter add a layer to its texture array, for the rest of the game.
/// </summary>
/// <remarks>
/// Counted are whole pages, since one picture brings in its page. When only drawings have changed, the builder reads no rows and
/// doesn't count: the next whole build does, such as that of CI. The room checks measure the running game.
/// </remarks>
sealed class RoomSizeCheck(Tables tables, KnownNodes nodes, CatalogueWriter catalogue, Faults faults)
{
    internal const double MostMegabytes = 105, BytesInMegabyte = 1_000_000;

    /// <summary>Hair, faces and clothes of the people on the strip, which only the running game puts together.</summary>
    const double MegabytesOfPeople = 21.2;

    /// <summary>The furniture panel with its largest kind, the patterns for walls and floors, and the outlines of a full room.</summary>
    const double MegabytesOfFurnishing = 16;

    const string Strip = "ui/uitazuinteract/UITazuInteract";

    HashSet<int> PagesOfStrip => field ??= [.. PagesOf(Strip), .. tables.All<tazuRoleItem>().SelectMany(role => PagesOf(role.Row))];

    /// <param name="units">The room's units with their contents.</param>
    /// <param name="furniture">The pieces that a child can bring into the room. The largest count, as many as a full room has.</param>
    public void Check(MadeRow<tazuSceneItem> scene, IEnumerable<tazuUnitItem> units, IEnumerable<List<tazuUnitItem>> furniture)
    {
        HashSet<int> pages = [.. PagesOfStrip, .. PagesOf(scene.Row.sceneTemplate), .. units.SelectMany(PagesOf)];
        var pieces = furniture.Select(piece => piece.SelectMany(PagesOf).Except(pages).ToList()).OrderByDescending(Megabytes).ToList();
        pages.UnionWith(pieces.Take(GameConfig.EDIT_SCENE_MAX_FURNITURE_NUMBER).SelectMany(piece => piece));
        var size = Megabytes(pages) + MegabytesOfPeople + (pieces.Count > 0 ? MegabytesOfFurnishing : 0);
        if (size <= MostMegabytes) return;
        faults.Add(scene.Written.Source,
            $"the pictures of {scene.Written} and of the strip take {size:0} MB, and {MostMegabytes} is the most: draw some smaller");
    }

    double Megabytes(IEnumerable<int> pages) =>
        pages.Sum(page => catalogue.Pages[page].Width * 4.0 * catalogue.Pages[page].Height) / BytesInMegabyte;

    IEnumerable<int> PagesOf(tazuRoleItem role)
    {
        if (role.isRealRole == 0) return [];
        int[] units = [role.tazuUnitId, role.defaulthead, role.defaultLeftHand, role.defaultRightHand, .. role.defaultWears];
        return units.Select(unit => tables.Find<tazuUnitItem>(unit)?.Row).OfType<tazuUnitItem>().SelectMany(PagesOf);
    }

    IEnumerable<int> PagesOf(tazuUnitItem unit) =>
        tables.Find<tazuAssetItem>(unit.unitAssetID) is { } asset ? PagesOf(asset.Row.assetPath) : [];

    IEnumerable<int> PagesOf(string address) =>
        nodes.Nodes(address)?.Where(node => node.Picture >= 0).SelectMany(node => PagesOf(node.Picture)) ?? [];

    IEnumerable<int> PagesOf(int number)
    {
        var picture = catalogue.Pictures[number];
        return picture.ToDyeMap == 0 ? [picture.Page] : [picture.Page, catalogue.Pictures[number + picture.ToDyeMap].Page];
    }
}
