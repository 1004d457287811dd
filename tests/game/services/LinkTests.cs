using System.ComponentModel;
using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld.Tests;

public class LinkTests : GrownUpsTest
{
    const string Store = "store-page = https://store.example/apps?id={0}";

    [Theory]
    [InlineData("https://example.org/privacy?lang=en&child=1", "https://example.org/privacy?lang=en&child=1")]
    [InlineData("market://details?id=org.example.farm_2", "https://store.example/apps?id=org.example.farm_2")]
    [InlineData("market://details?id=org.example.farm&showAllReviews=true", "https://store.example/apps?id=org.example.farm")]
    public void A_link_opens_once_a_grown_up_has_passed_the_gate(string link, string page)
    {
        ShowTitle(Store);
        Assert.True(Links.Open(link));
        Assert.Empty(Browsed);

        PassGate();
        Assert.Equal([page], Browsed);
        Assert.Null(Gate);
    }

    [Fact]
    public void A_link_button_stands_behind_the_gate_too()
    {
        ShowTitle();
        var button = Title.Find("settings/btn_settings")!.Clone(Title);
        button.Add(new LinkButton { link = "https://example.org/" });
        Ticks(1);
        Tap(button);
        PassGate();
        Assert.Equal(["https://example.org/"], Browsed);
    }

    [Fact]
    public void Other_links_bring_neither_gate_nor_browser()
    {
        ShowTitle(Store);
        string?[] links =
        [
            "http://example.org", "file:///etc/passwd", "javascript:alert(1)", "-a Calculator", "", null,
            "https://store.example@evil.example/", "https://user:word@example.org", "market://search?q=toys", "market://details?id=",
            "market://details?id=org.farm&referrer=x", "market://details?id=org.farm/../x", "market://details?id=org.farm\n",
        ];
        Assert.All(links, link => Assert.False(Links.Open(link)));

        WebAddresses.Read("");
        Assert.False(Links.Open("market://details?id=org.example.farm"));
        Assert.Null(Gate);
        Assert.Empty(Browsed);
    }

    [Fact]
    public void A_machine_without_a_browser_shows_the_address()
    {
        ShowTitle();
        Links.Browser = _ => throw new Win32Exception("nothing opens pages here");
        Links.Open("https://example.org");
        PassGate();
        Assert.Contains(World.AllNodes, node => node.Get<Label>()?.Text == "No browser could open https://example.org/");
    }

    [Fact]
    public void The_file_that_is_shipped_is_empty_and_every_entry_in_it_is_known()
    {
        var shipped = File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, WebAddresses.FileName));
        WebAddresses.Read(string.Join('\n', shipped));
        Assert.Equal((false, "", ""), (WebAddresses.HasServer, WebAddresses.PrivacyPage, WebAddresses.StorePage));

        var entries = shipped.Where(line => line.EndsWith('='));
        var filled = entries.Select(line => line + (line.StartsWith("app-id") ? "a.b" : "https://a.example/{0}"));
        WebAddresses.Read(string.Join("\r\n", filled));
        Assert.Empty(Logged);
        Assert.All(typeof(WebAddresses).GetProperties().Select(entry => entry.GetValue(null)).OfType<string>(), Assert.NotEmpty);
    }

    [Theory]
    [InlineData("promotion-server = http://127.0.0.1:8000", true)]
    [InlineData("promotion-server = https://example.org", true)]
    [InlineData("promotion-server = http://example.org", false)]
    [InlineData("promotion-server = https://user:word@example.org", false)]
    [InlineData("promotion-server = /etc", false)]
    [InlineData("promotion-sever = https://example.org", false)]
    [InlineData("privacy-page = http://127.0.0.1:8000", false)]
    [InlineData("store-page = https://example.org/no-place-for-the-package", false)]
    public void A_wrong_entry_is_ignored_with_a_line_in_the_log(string line, bool isTaken)
    {
        WebAddresses.Read(line);
        Assert.Equal((isTaken, isTaken ? 0 : 1), (WebAddresses.HasServer, Logged.Count));
    }
}
