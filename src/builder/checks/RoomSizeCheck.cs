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

    const string Strip = "ui/uitazuinteract/UITazuInteract";

    HashSet<int> PagesOfStrip => field ??= [.. PagesOf(Strip), .. tables.All<tazuRoleItem>().SelectMany(role => PagesOf(role.Row))];

    /// <param name="units">The room's units with their contents.</param>
    public void Check(MadeRow<tazuSceneItem> scene, IEnumerable<tazuUnitItem> units)
    {
        var pages = PagesOfStrip.Concat(PagesOf(scene.Row.sceneTemplate)).Concat(units.SelectMany(PagesOf)).Distinct();
        var bytes = pages.Sum(page => catalogue.Pages[page].Width * 4.0 * catalogue.Pages[page].Height);
        var size = bytes / BytesInMegabyte + MegabytesOfPeople;
        if (size <= MostMegabytes) return;
        faults.Add(scene.Written.Source,
            $"the pictures of {scene.Written} and of the strip take {size:0} MB, and {MostMegabytes} is the most: draw some smaller");
    }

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
