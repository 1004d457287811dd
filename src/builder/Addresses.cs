namespace QuorrinWorld.Builder;

/// <summary>Turns the name of a drawing, clip file or sound, as somebody wrote it in a file, into its whole address.</summary>
/// <remarks>
/// The nearest wins: the file's own folder and those above it, the rest of its place, then the shared stock.
/// Nothing is ever found in another place, so that no place can break a second one. Only its house, which the title shows
/// as well as the town, can be named from outside the places.
/// </remarks>
sealed class Addresses(ContentFolder content, Faults faults)
{
    /// <summary>Where a short name is enough. What the windows are made of needs its whole address.</summary>
    static readonly string[] stockFolders = [ContentFolder.Scenes, "audio", "common"];

    readonly ILookup<string, string> foldersByName = content.Files.SelectMany(NamesOnTheWayTo).Distinct()
        .ToLookup(each => each.Name, each => each.Folder);

    /// <summary>Null, with a fault added, when the name means nothing, several things, or something in another place.</summary>
    /// <param name="written">The end of an address: "cup", "crockery/cup", or "cupboard/door1" for a part of a drawing.</param>
    /// <param name="asker">The line that has the name.</param>
    /// <param name="kind">What is wanted, for the fault: "drawing".</param>
    /// <param name="exists">Whether a whole address has something of that kind.</param>
    public string? Find(string written, SourceLine asker, string kind, Func<string, bool> exists)
    {
        var ownPlace = content.PlaceOf(asker.File);
        var found = foldersByName[written.Split('/')[0]]
            .Select(folder => (Folder: folder, Address: folder == "" ? written : $"{folder}/{written}"))
            .ToLookup(each => Distance(asker.File, ownPlace, each.Folder, each.Address), each => each.Address);

        foreach (var equallyNear in found.Where(group => group.Key != null).OrderBy(group => group.Key))
        {
            var addresses = equallyNear.Where(exists).ToList();
            if (addresses.Count == 0) continue;
            if (addresses.Count == 1) return addresses[0];
            faults.Add(asker, $"{written} could be {string.Join(" or ", addresses)}; write more of its address");
            return null;
        }
        faults.Add(asker, found[null].FirstOrDefault(exists) is { } elsewhere ? WhyNot(elsewhere) : $"there is no {kind} at {written}");
        return null;
    }

    /// <summary>A rank for the order of the search, lowest first. Null when the asking file may not have the address that way.</summary>
    int? Distance(string asker, string? ownPlace, string folder, string address)
    {
        const int InOwnPlace = 1, WholeAddress = 2, InStock = 3;
        var place = content.PlaceOf(address);
        if (place != null && place != ownPlace)
            return ownPlace == null && folder == "" && address == Town.HouseOf(place) ? WholeAddress : null;
        var isAbove = asker.StartsWith(folder + "/", StringComparison.Ordinal);
        if (isAbove && content.PlaceOf(folder + "/") == ownPlace) return -folder.Length;
        if (place != null) return InOwnPlace;
        if (folder == "") return WholeAddress;
        return stockFolders.Contains(folder.Split('/')[0]) ? InStock : null;
    }

    string WhyNot(string address) => content.PlaceOf(address) is { } place
        ? $"{address} belongs to the place {place}; move it to the shared stock if others need it too"
        : $"{address} is not in the shared stock; write its whole address";

    /// <summary>Each folder of a file's path with the name that follows it. The takes of a sound also have their common name.</summary>
    static IEnumerable<(string Folder, string Name)> NamesOnTheWayTo(ContentFile file) =>
        from address in SoundFile.Addresses(file)
        let names = address.Split('/')
        from depth in Enumerable.Range(0, names.Length)
        select (string.Join('/', names[..depth]), names[depth]);
}
