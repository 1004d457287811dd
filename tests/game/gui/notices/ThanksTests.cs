namespace QuorrinWorld.Tests;

/// <summary>The thank-you card and the messengers that carry it to somebody else.</summary>
public class ThanksTests : GrownUpsTest
{
    [Fact]
    public void Each_messenger_waits_for_a_grown_up_and_flies_to_its_own_page()
    {
        string[] services = ["tiktok", "twitter", "fb", "instagram", "snapchat"];
        ShowTitle(string.Concat(services.Select(service => $"share-{service} = https://{service}.example/\n")));
        var card = Windows.ShowPanel(UIPanelID.Thanks)!.Node;
        Ticks(60);
        foreach (var messenger in (string[])["tik", "tw", "fa", "em", "aa"])
        {
            var before = Browsed.Count;
            Tap(card.Find(messenger));
            Assert.Equal(before, Browsed.Count);
            PassGate();
        }
        Assert.Equal(services.Select(service => $"https://{service}.example/"), Browsed);
        Assert.NotNull(Windows.GetExistedPanel(UIPanelID.Thanks));
    }
}
