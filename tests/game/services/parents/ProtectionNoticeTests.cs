using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld.Tests;

public class ProtectionNoticeTests : GrownUpsTest
{
    int completions;

    static Node Notice => TeenagersProtection.Instance.Node.Find("content")!;

    static string Page => Notice.Find("page")!.Get<Image>()!.Picture!.Address;

    [Fact]
    public void Other_systems_never_see_the_notice()
    {
        Show("en");
        Assert.Equal((1, false), (completions, Notice.Active));
    }

    [Fact]
    public void Agreeing_on_the_second_page_is_remembered()
    {
        Show("zh", "children-privacy-site = https://a.example");
        var first = Page;
        Tap(Notice.Find("btn_link"));
        Assert.Null(Gate);

        Tap(Notice.Find("btn_no"));
        Tap(Notice.Find("btn_no"));    // within the second for which the buttons are locked
        Assert.NotEqual(first, Page);
        Tap(Notice.Find("btn_link"));
        PassGate();
        Assert.Equal(["https://a.example/children-privacy.html"], Browsed);
        Tap(Notice.Find("btn_yes"));
        Assert.Equal((1, false, false), (completions, Notice.Active, World.IsQuitting));

        Restart();
        Show("zh");
        Assert.Equal((2, false), (completions, Notice.Active));
    }

    [Fact]
    public void Refusing_twice_quits()
    {
        Show("zh");
        Tap(Notice.Find("btn_no"));
        Ticks(30);
        Tap(Notice.Find("btn_no"));
        Assert.Equal((0, true), (completions, World.IsQuitting));
    }

    [Fact]
    public void Without_an_address_the_link_opens_the_corner_even_during_the_logo()
    {
        Show("zh");
        Tap(Notice.Find("btn_no"));
        Assert.Null(GameCore.Instance);
        Tap(Notice.Find("btn_link"));
        Assert.NotEmpty(World.Find<ForParents>()!.Node.Find("main/privacy/text")!.Get<Label>()!.Text);
    }

    void Show(string language, string addresses = "")
    {
        Launch(addresses, language);
        TeenagersProtection.Instance.Show(() => completions++);
        Ticks(1);
    }
}
