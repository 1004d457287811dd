using System.Collections.Concurrent;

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

    readonly Lazy<HttpClient> client = new(() =>
        new HttpClient(new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false }) { Timeout = Timeout.InfiniteTimeSpan });

    readonly CancellationTokenSource closing = new();
    readonly ConcurrentQueue<(Action<WebAnswer> Answered, WebAnswer Answer)> arrived = [];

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

    static async Task<byte[]> ReadBody(HttpResponseMessage response, CancellationToken late)
    {
        await response.Content.LoadIntoBufferAsync(LongestBody, late);
        return await response.Content.ReadAsByteArrayAsync(late);
    }
}
