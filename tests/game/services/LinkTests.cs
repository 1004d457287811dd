using System.ComponentModel;
using QuorrinWorld.Services;

namespace QuorrinWorld.Tests.Services;

public class LinkTests : IDisposable
{
    readonly Action<Uri> realBrowser = Links.Browser;

    public void Dispose() => Links.Browser = realBrowser;

    [Theory]
    [InlineData("https://example.org/privacy?lang=en&child=1", true)]
    [InlineData("http://example.org", false)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("-a Calculator", false)]
    [InlineData("", false)]
    public void Only_secure_pages_leave_the_game(string address, bool isOpened)
    {
        var opened = new List<string>();
        Links.Browser = page => opened.Add(page.AbsoluteUri);

        Assert.Equal(isOpened, Links.Open(address));
        Assert.Equal(isOpened ? [address] : [], opened);
    }

    [Fact]
    public void A_machine_without_a_browser_is_no_fault()
    {
        Links.Browser = _ => throw new Win32Exception("nothing opens pages here");
        Assert.False(Links.Open("https://example.org"));
    }
}
