using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>The part of the feed for the loading window: games by key, and two brands that share the window's slots.</summary>
public sealed class PromoLoadingData
{
    readonly Dictionary<string, PromoItemData> games = [];

    public string? base_url { get; set; }

    /// <summary>One text for each game: "key#unused#package name#name".</summary>
    public List<string?>? info { get; set; }

    public PromoBrandInfo? bb { get; set; }

    public PromoBrandInfo? pp { get; set; }

    IEnumerable<PromoBrandInfo> Brands => new[] { bb, pp }.OfType<PromoBrandInfo>();

    /// <summary>Builds the games, and takes this game itself out of both brands.</summary>
    public void Parse()
    {
        foreach (var text in info ?? [])
        {
            if (text?.Split('#') is not [var key, _, var package, var name, ..]) continue;
            games[key] = new PromoItemData(base_url + key + ".png", "market://details?id=" + package, name);
            if (package != WebAddresses.AppId) continue;
            foreach (var brand in Brands) brand.Remove(key);
        }
    }

    /// <summary>A fresh draw for all slots of both brands. A slot stays null when its brand has too few games.</summary>
    public PromoItemData?[] GetLoadingPromo()
    {
        var drawn = new PromoItemData?[Brands.Sum(brand => brand.slot?.Count ?? 0)];
        foreach (var (position, key) in Brands.SelectMany(brand => (brand.slot ?? []).Zip(brand.Get())))
        {
            if (position >= 0 && position < drawn.Length) drawn[position] = games.GetValueOrDefault(key);
        }
        return drawn;
    }
}

/// <summary>A brand's slots in the loading window, and the keys of the games that may fill them.</summary>
public sealed class PromoBrandInfo
{
    public List<int>? slot { get; set; }

    /// <summary>The first slot always goes to one of these.</summary>
    public List<string?>? high { get; set; }

    public List<string?>? random { get; set; }

    /// <summary>Draws a key for each slot: one of <see cref="high"/> first, then all others in random order.</summary>
    public List<string> Get()
    {
        var favoured = Shuffled(high ?? []);
        var others = Shuffled([.. favoured.Skip(1), .. random ?? []]);
        return [.. favoured.Take(1).Concat(others).Distinct().Take(slot?.Count ?? 0)];
    }

    internal void Remove(string key)
    {
        high?.RemoveAll(each => each == key);
        random?.RemoveAll(each => each == key);
    }

    static string[] Shuffled(List<string?> keys)
    {
        string[] shuffled = [.. keys.OfType<string>()];
        World.Current.Random.Shuffle(shuffled);
        return shuffled;
    }
}
