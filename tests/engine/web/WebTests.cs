/*
 * Checks web requests against a small server on this machine: answers, headers, downloads, time
 * limits, redirects and the rules for local addresses. Serve answers one connection in the
 * background and keeps the request in heard; Until starts a request and ticks the world until its
 * answer comes. A test calls Serve first and then Until, once for each request, or leaves Serve
 * out where no answer is wanted. The redirect test uses a LoopbackServer of its own, which also
 * lists what was asked for.
 */
using System.Diagnostics;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Text;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class WebTests : WorldTest
{
    /// <summary>
    /// Port 0 lets the system choose a free one, which Address then reads from the listener.
    /// </summary>
    readonly TcpListener server = new(IPAddress.Loopback, 0);
    string heard = "";

    public WebTests()
    {
        World.Web.TimeLimit = TestRun.Hang;
        server.Start();
    }

    string Address => $"http://{server.LocalEndpoint}/icons/cup.png";

    [Fact]
    public void An_answer_arrives_on_the_thread_that_ticks_and_not_before_a_tick()
    {
        Serve("200 OK", "a cup");
        var thread = 0;
        var answer = Until(answered => World.Web.Get(Address, reply =>
        {
            thread = Environment.CurrentManagedThreadId;
            answered(reply);
        }));

        Assert.Equal(Environment.CurrentManagedThreadId, thread);
        Assert.Equal((true, 200, "a cup"), (answer.IsOk, answer.Status, answer.Text));
    }

    [Fact]
    public void A_post_takes_its_body_and_every_kind_of_header_along()
    {
        Serve("200 OK", "");
        // Content-Type describes the body while X-Child belongs to the request, and .NET keeps
        // these two kinds apart.
        var headers = new Dictionary<string, string> { ["Content-Type"] = "application/json", ["X-Child"] = "4" };
        Until(answered => World.Web.Post(Address, "{}"u8.ToArray(), headers, answered));

        Assert.StartsWith("POST /icons/cup.png", heard);
        Assert.Contains("Content-Type: application/json", heard);
        Assert.Contains("X-Child: 4", heard);
        Assert.EndsWith("\r\n\r\n{}", heard);
    }

    [Fact]
    public void A_server_that_says_no_is_not_a_broken_connection()
    {
        Serve("404 Not Found", "no cup");
        var no = Until(answered => World.Web.Get(Address, answered));
        // From here on nobody listens. A 404 is still an answer, with a status and a text; without
        // a connection the status is 0 and ConnectionError says why.
        server.Stop();
        var nobody = Until(answered => World.Web.Get(Address, answered));
        var nowhere = Until(answered => World.Web.Get("", answered));

        Assert.Equal((false, 404, null, "no cup"), (no.IsOk, no.Status, no.ConnectionError, no.Text));
        Assert.Equal((false, 0), (nobody.IsOk, nobody.Status));
        Assert.NotNull(nobody.ConnectionError);
        Assert.NotNull(nowhere.ConnectionError);
    }

    [Fact]
    public void A_download_replaces_its_file_only_when_it_is_whole()
    {
        var path = Path.Combine(Folder, "cup.png");
        File.WriteAllText(path, "old");

        Serve("404 Not Found", "no cup");
        Until(answered => World.Web.GetToFile(Address, path, answered));
        Assert.Equal("old", File.ReadAllText(path));

        // Promises 100 bytes but closes after 8, so the download breaks off although the status
        // was good.
        Serve("200 OK", "half a c", promised: 100);
        Assert.NotNull(Until(answered => World.Web.GetToFile(Address, path, answered)).ConnectionError);
        Assert.Equal("old", File.ReadAllText(path));

        Serve("200 OK", "new");
        Assert.True(Until(answered => World.Web.GetToFile(Address, path, answered)).IsOk);
        Assert.Equal("new", File.ReadAllText(path));
        Assert.Empty(Directory.GetFiles(Folder, "*.part"));
    }

    [Fact]
    public void A_server_that_never_answers_is_given_up()
    {
        // The system accepts connections for a listener that has started, even if no Serve takes
        // them, so only the time limit ends this request.
        World.Web.TimeLimit = TimeSpan.FromSeconds(0.2);
        Assert.Contains("0.2 s", Until(answered => World.Web.Get(Address, answered)).ConnectionError);
    }

    [Theory]
    [InlineData("/cup", null)]
    [InlineData("http://{0}/cup", null)]
    [InlineData("/moved", "too often")]
    [InlineData("http://example.invalid/cup", "not safe")]
    [InlineData("http://user@{0}/cup", "not safe")]
    [InlineData("ftp://{0}/cup", "not safe")]
    [InlineData("file:///etc/passwd", "not safe")]
    public void A_redirect_is_followed_only_to_a_safe_address(string location, string? refusal)
    {
        using var site = new LoopbackServer();
        site.Serve("/cup", "a cup");
        // The host and port of the site take the place of {0}; a location without it stays as it
        // is. The case "/moved" leads back to itself until the redirects are too many.
        site.Redirect("/moved", string.Format(location, new Uri(site.Address).Authority));
        var answer = Until(answered => World.Web.Get(site.Address + "/moved", answered));

        // Both are true when the redirect is followed and both false when it is refused: then the
        // target must not even have been asked.
        Assert.Equal((refusal == null, refusal == null), (answer.Text == "a cup", site.Requests.Contains("/cup")));
        if (refusal != null) Assert.Contains(refusal, answer.Error);
    }

    [Fact]
    public void A_server_of_this_machine_is_not_contacted_under_a_foreign_name()
    {
        // Completes only when somebody connects, which shows below that the refusal came before
        // any contact.
        var contact = Task.Run(async () => (await server.AcceptTcpClientAsync()).Dispose());
        World.Web.MayBeLocal = _ => false;    // like a foreign name that resolves to this machine
        var answer = Until(answered => World.Web.Get(Address, answered));

        Assert.Contains("local network", answer.Error);
        Assert.False(contact.IsCompleted);
    }

    /// <summary>
    /// The pairs sit on both sides of a border: the private block that starts with 172 ends at 31
    /// in its second number, so 32 is outside. An IPv4 address wrapped in IPv6 is judged by the
    /// IPv4 address inside it.
    /// </summary>
    [Theory]
    [InlineData("127.0.1.1", true)]
    [InlineData("172.31.0.1", true)]
    [InlineData("172.32.0.1", false)]
    [InlineData("192.168.0.7", true)]
    [InlineData("192.169.0.7", false)]
    [InlineData("::1", true)]
    [InlineData("::ffff:10.0.0.1", true)]
    [InlineData("::ffff:11.0.0.1", false)]
    [InlineData("fe80::1", true)]
    [InlineData("fd12::1", true)]
    [InlineData("2001:db8::1", false)]
    public void Addresses_of_this_machine_and_the_local_network_are_known(string address, bool isLocal) =>
        Assert.Equal(isLocal, Web.IsLocal(IPAddress.Parse(address)));

    /// <summary>
    /// A network card may have a public address, which no list of private ranges contains, so the
    /// machine's own addresses have to count as local too.
    /// </summary>
    [Fact]
    public void This_machine_is_known_by_all_its_addresses() =>
        Assert.All(NetworkInterface.GetAllNetworkInterfaces().SelectMany(card => card.GetIPProperties().UnicastAddresses),
            own => Assert.True(Web.IsLocal(own.Address)));

    [Fact]
    public void A_cookie_is_not_sent_back()
    {
        for (var visit = 0; visit < 2; visit++)
        {
            // The status goes into the head as it is, so the line break in it adds a header.
            Serve("200 OK\r\nSet-Cookie: child=42", "");
            Until(answered => World.Web.Get(Address, answered));
        }
        // Serve empties heard for each connection, so this is the request of the second visit
        // alone.
        Assert.DoesNotContain("child", heard);
    }

    public override void Dispose()
    {
        // Also ends an accept that is still waiting, as in the test where no contact is made.
        server.Dispose();
        base.Dispose();
    }

    /// <summary>Answers the next request, and keeps what was <see cref="heard"/>.</summary>
    void Serve(string status, string body, int? promised = null) => Task.Run(async () =>
    {
        using var client = await server.AcceptTcpClientAsync();
        var stream = client.GetStream();
        heard = "";
        var buffer = new byte[4096];
        // A body may arrive later than its head, so a POST is read on until the {} that the test
        // sends; other requests end with the blank line.
        while (!heard.Contains("\r\n\r\n") || heard.StartsWith("POST") && !heard.EndsWith("{}"))
            heard += Encoding.ASCII.GetString(buffer, 0, await stream.ReadAsync(buffer));
        // Bodies here are plain ASCII, so their length in characters is their length in bytes. A
        // larger promise makes the answer look cut off.
        var head = $"HTTP/1.1 {status}\r\nContent-Length: {promised ?? body.Length}\r\nConnection: close\r\n\r\n";
        await stream.WriteAsync(Encoding.ASCII.GetBytes(head + body));
    });

    /// <summary>
    /// Starts a request through ask, which gets the callback to hand on, and returns what that
    /// callback receives. If nothing comes within TestRun.Hang it throws, so a lost answer fails
    /// the test instead of blocking it.
    /// </summary>
    WebAnswer Until(Action<Action<WebAnswer>> ask)
    {
        WebAnswer? answer = null;
        ask(reply => answer = reply);
        var watch = Stopwatch.StartNew();
        while (answer == null && watch.Elapsed < TestRun.Hang)
        {
            Thread.Sleep(10);
            // The pause gives the answer time to come in. It must still be held back here, since
            // only the tick below may deliver it.
            Assert.Null(answer);
            World.Tick();
        }
        return answer ?? throw new TimeoutException("no answer at all");
    }
}
