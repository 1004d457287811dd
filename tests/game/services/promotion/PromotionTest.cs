using System.Diagnostics;
using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld.Tests;

/// <summary>A test with a publisher's server on this machine, which has the icons 1.png to 12.png.</summary>
public abstract class PromotionTest : GrownUpsTest
{
    static readonly string[] Drawn = [.. Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "game/services/icons")).Order()];

    protected PromotionTest()
    {
        for (var number = 1; number <= 12; number++) Server.Serve($"/icons/{number}.png", Icon(number));
    }

    protected LoopbackServer Server { get; } = new();

    protected string Addresses => $$"""
        promotion-server = {{Server.Address}}
        loading-promotion-server = {{Server.Address}}/
        store-page = https://store.example/{0}
        """;

    protected string IconFolder => $"{Server.Address}/icons/";

    protected IEnumerable<string> IconRequests => Server.Requests.Where(path => path.StartsWith("/icons/")).Select(Path.GetFileName)!;

    protected static byte[] Icon(int number) => File.ReadAllBytes(Drawn[number % Drawn.Length]);

    protected static string Game(int number) => $$"""{ "icon": "{{number}}.png", "link": "market://details?id=games.no{{number}}" }""";

    protected static string Games(int count) => $"[{string.Join(',', Enumerable.Range(1, count).Select(Game))}]";

    /// <summary>The file name of the downloaded icon that a node shows; null while it shows its template's picture.</summary>
    protected string? IconOf(Node node) =>
        node.GetBelow<Image>(inactiveToo: true)!.Picture!.Address is var address && address.StartsWith(IconFolder)
            ? address[IconFolder.Length..]
            : null;

    /// <summary>Ticks until something has arrived from the server.</summary>
    protected void Await(Func<bool> isSo)
    {
        for (var watch = Stopwatch.StartNew(); !isSo(); World.Tick())
        {
            Assert.True(watch.Elapsed < TestRun.Hang, "it never arrived");
            Thread.Sleep(1);
        }
    }

    protected CPManager.IconItem Fetch(string url)
    {
        var item = CPManager.Instance.AppendIcon(url);
        Await(item.Check);
        return item;
    }

    public override void Dispose()
    {
        Server.Dispose();
        base.Dispose();
        GC.SuppressFinalize(this);
    }
}
