using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace QuorrinWorld.Tests;

/// <summary>A web server on this machine. A path that it has no answer for is not found.</summary>
public sealed class LoopbackServer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly CancellationTokenSource closing = new();
    readonly ConcurrentDictionary<string, Answer> answers = [];

    public LoopbackServer()
    {
        listener.Start();
        Address = $"http://{listener.LocalEndpoint}";
        _ = Task.Run(Listen);
    }

    public string Address { get; }

    /// <summary>The path and query of each request so far.</summary>
    public ConcurrentQueue<string> Requests { get; } = [];

    /// <summary>What was sent with each request that sends something.</summary>
    public ConcurrentQueue<string> Sent { get; } = [];

    public void Serve(string path, string text, int status = 200, Task? after = null) =>
        Serve(path, Encoding.UTF8.GetBytes(text), status, after);

    /// <param name="after">The server is silent until this task has ended.</param>
    /// <param name="promised">The length that the header claims; the true one unless it is given.</param>
    public void Serve(string path, byte[] body, int status = 200, Task? after = null, int? promised = null) =>
        answers[path] = new Answer(status, body, after ?? Task.CompletedTask, promised ?? body.Length);

    public void Redirect(string path, string location) =>
        answers[path] = new Answer(302, [], Task.CompletedTask, 0, $"Location: {location}\r\n");

    public void Dispose()
    {
        closing.Cancel();
        listener.Dispose();
    }

    async Task Listen()
    {
        while (true) _ = Reply(await listener.AcceptTcpClientAsync(closing.Token));
    }

    async Task Reply(TcpClient caller)
    {
        using var client = caller;
        var stream = client.GetStream();
        using var reader = new StreamReader(stream);
        var target = (await reader.ReadLineAsync())!.Split(' ')[1];
        var length = 0;
        while (await reader.ReadLineAsync() is { Length: > 0 } header)
            if (header.Split(": ") is ["Content-Length", var number]) length = int.Parse(number);
        if (length > 0)
        {
            var body = new char[length];
            await reader.ReadBlockAsync(body);
            Sent.Enqueue(new string(body));
        }
        var answer = answers.GetValueOrDefault(target.Split('?')[0]) ?? new Answer(404, [], Task.CompletedTask, 0);
        Requests.Enqueue(target);

        await answer.After.WaitAsync(closing.Token);
        var head = $"HTTP/1.1 {answer.Status} Status\r\n{answer.Headers}Content-Length: {answer.Promised}\r\nConnection: close\r\n\r\n";
        await stream.WriteAsync(Encoding.ASCII.GetBytes(head));
        await stream.WriteAsync(answer.Body);
    }

    sealed record Answer(int Status, byte[] Body, Task After, int Promised, string Headers = "");
}
