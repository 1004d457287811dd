namespace QuorrinWorld.Services;

/// <summary>A promoted game of the feed, with whole addresses.</summary>
public sealed record PromoItemData(string iconUri, string link, string name);

/// <summary>A game as the feed writes it.</summary>
public sealed class PromoJsonGameItem
{
    public string? icon { get; set; }

    public string? link { get; set; }

    public string? name { get; set; }
}

/// <summary>A feed that is only a list of games.</summary>
public class SimplePromoJsonData
{
    List<PromoItemData> moreApps = [];

    public string? baseUrl { get; set; }

    public List<PromoJsonGameItem?>? apps { get; set; }

    public void Parse() => moreApps =
        [.. (apps ?? []).OfType<PromoJsonGameItem>().Select(app => new PromoItemData(baseUrl + app.icon, app.link ?? "", app.name ?? ""))];

    public List<PromoItemData> GetMoreApps() => moreApps;
}

/// <summary>A feed that also says what the loading window shows.</summary>
public sealed class PromoJsonData : SimplePromoJsonData
{
    public PromoLoadingData? loading { get; set; }
}
