using System.Collections.Concurrent;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace QuorrinWorld.Engine;

/// <summary>
/// Makes HTTP requests in the background, without cookies. Callbacks run on the main thread, at the beginning of a later tick.
/// </summary>
public sealed class Web : IDisposable
{
    const int LongestFile = 16 << 20;

    /// <summary>Small, because callbacks decode and parse a body on the main thread.</summary>
    const int LongestBody = 256 << 10;

    const int MostRedirects = 5;

    /// <summary>This machine, and the networks of homes, schools and providers.</summary>
    static readonly IPNetwork[] LocalNetworks =
    [
        .. new[]
        {
            "0.0.0.0/8", "10.0.0.0/8", "100.64.0.0/10", "127.0.0.0/8", "169.254.0.0/16", "172.16.0.0/12", "192.168.0.0/16",
            "::/96", "fc00::/7", "fe80::/10",
        }.Select(network => IPNetwork.Parse(network)),
    ];

    readonly Lazy<HttpClient> client;

    readonly CancellationTokenSource closing = new();
    readonly ConcurrentQueue<(Action<WebAnswer> Answered, WebAnswer Answer)> arrived = [];

    public Web() => client = new(() =>
        new HttpClient(new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false, ConnectCallback = Connect })
        {
            Timeout = Timeout.InfiniteTimeSpan,
        });

    /// <summary>Which addresses may lead to this machine or its local network; no other name may, whatever it resolves to.</summary>
    public Predicate<Uri> MayBeLocal { get; set; } = address => address.IsLoopback;

    /// <summary>The time limit of a whole request, to the last byte of the answer.</summary>
    public TimeSpan TimeLimit { get; set; } = TimeSpan.FromSeconds(10);

    /// <summary>Whether an address is fit to be asked: https, or http on this machine, and without a user name.</summary>
    public static bool IsSafe(Uri address) =>
        address.UserInfo.Length == 0
        && (address.Scheme == Uri.UriSchemeHttps || (address.Scheme == Uri.UriSchemeHttp && address.IsLoopback));

    public static bool IsSameServer(Uri one, Uri other) => (one.Scheme, one.Authority) == (other.Scheme, other.Authority);

    /// <summary>Sends a GET request. An empty address fails like a server that can't be reached.</summary>
    public void Get(string address, Action<WebAnswer> answered) =>
        Ask(() => new HttpRequestMessage(HttpMethod.Get, address), ReadBody, answered);

    public void Post(string address, byte[] body, IReadOnlyDictionary<string, string> headers, Action<WebAnswer> answered) =>
        Ask(() =>
        {
            var request = new HttpRequestMessage(HttpMethod.Post, address) { Content = new ByteArrayContent(body) };
            foreach (var (name, value) in headers)
                if (!request.Headers.TryAddWithoutValidation(name, value)) request.Content.Headers.TryAddWithoutValidation(name, value);
            return request;
        }, ReadBody, answered);

    /// <summary>Downloads to a file, which appears only when complete. The answer has a body only for an error status.</summary>
    /// <param name="longest">A body of more bytes than this ends like a lost connection.</param>
    public void GetToFile(string address, string path, Action<WebAnswer> answered, int longest = LongestFile) =>
        Ask(() => new HttpRequestMessage(HttpMethod.Get, address), async (response, late) =>
        {
            if (!response.IsSuccessStatusCode) return await ReadBody(response, late);
            await response.Content.LoadIntoBufferAsync(longest, late);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            var part = path + ".part";
            try
            {
                await using (var file = File.Create(part)) await response.Content.CopyToAsync(file, late);
                File.Move(part, path, overwrite: true);
            }
            finally
            {
                File.Delete(part);
            }
            return [];
        }, answered);

    internal void Deliver()
    {
        while (arrived.TryDequeue(out var next))
        {
            try
            {
                next.Answered(next.Answer);
            }
            catch (Exception fault)
            {
                Log.Fault(fault, $"{next.Answered.Target?.GetType().Name}.{next.Answered.Method.Name}");
            }
        }
    }

    /// <summary>Cancels all running requests; their callbacks are not called.</summary>
    public void Dispose() => closing.Cancel();

    void Ask(Func<HttpRequestMessage> ask, Func<HttpResponseMessage, CancellationToken, Task<byte[]>> read, Action<WebAnswer> answered)
    {
        var limit = TimeLimit;
        Task.Run(async () =>
        {
            using var late = CancellationTokenSource.CreateLinkedTokenSource(closing.Token);
            late.CancelAfter(limit);
            WebAnswer answer;
            try
            {
                using var request = ask();
                using var response = await Send(request, MostRedirects, late.Token);
                answer = new WebAnswer((int)response.StatusCode, await read(response, late.Token), null);
            }
            catch (Exception fault)    // bad addresses, networks and disks all throw in their own ways
            {
                var reason = late.IsCancellationRequested ? $"no answer within {limit.TotalSeconds:0.#} s" : fault.Message;
                answer = new WebAnswer(0, [], reason);
            }
            arrived.Enqueue((answered, answer));
        });
    }

    /// <summary>Only a GET follows redirects: to safe addresses, not from https to http, nor to another server on this machine.</summary>
    async Task<HttpResponseMessage> Send(HttpRequestMessage request, int redirectsLeft, CancellationToken late)
    {
        var response = await client.Value.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, late);
        var isRedirect = (int)response.StatusCode is 301 or 302 or 303 or 307 or 308;
        if (!isRedirect || request.Method != HttpMethod.Get || response.Headers.Location is not { } location) return response;

        response.Dispose();
        var target = new Uri(request.RequestUri!, location);
        var losesEncryption = request.RequestUri!.Scheme == Uri.UriSchemeHttps && target.Scheme != Uri.UriSchemeHttps;
        var entersMachine = target.IsLoopback && !IsSameServer(target, request.RequestUri);
        var isSafe = IsSafe(target) && !losesEncryption && !entersMachine;
        if (!isSafe) throw new HttpRequestException("redirected to an address that is not safe");
        if (redirectsLeft == 0) throw new HttpRequestException("redirected too often");

        using var next = new HttpRequestMessage(HttpMethod.Get, target);
        return await Send(next, redirectsLeft - 1, late);
    }

    async ValueTask<Stream> Connect(SocketsHttpConnectionContext context, CancellationToken late)
    {
        var (server, asked) = (context.DnsEndPoint, context.InitialRequestMessage.RequestUri!);
        var found = await Dns.GetHostAddressesAsync(server.Host, late);
        var isProxy = HttpClient.DefaultProxy.GetProxy(asked)?.IdnHost == server.Host;    // a proxy may be in the local network
        if (!isProxy && !MayBeLocal(asked)) found = [.. found.Where(address => !IsLocal(address))];
        if (found is []) throw new HttpRequestException($"{server.Host} leads to this machine or its local network");

        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(found, server.Port, late);
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    internal static bool IsLocal(IPAddress address)
    {
        var plain = address.IsIPv4MappedToIPv6 ? address.MapToIPv4() : address;
        return LocalNetworks.Any(network => network.Contains(plain)) || OwnAddresses.Contains(plain);
    }

    /// <summary>Some may be public, and then every server that was asked knows them.</summary>
    static IEnumerable<IPAddress> OwnAddresses =>
        NetworkInterface.GetAllNetworkInterfaces().SelectMany(card => card.GetIPProperties().UnicastAddresses).Select(own => own.Address);

    static async Task<byte[]> ReadBody(HttpResponseMessage response, CancellationToken late)
    {
        await response.Content.LoadIntoBufferAsync(LongestBody, late);
        return await response.Content.ReadAsByteArrayAsync(late);
    }
}
