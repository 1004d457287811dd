namespace QuorrinWorld.Engine;

/// <summary>How a request ended. There may have been no connection at all, or a server that said no.</summary>
public sealed record WebAnswer(int Status, byte[] Body, string? ConnectionError)
{
    public bool IsOk => ConnectionError == null && Status is >= 200 and < 300;

    public string Text => System.Text.Encoding.UTF8.GetString(Body);
}

/// <summary>Asks servers without making anybody wait: answers arrive at the beginning of a later tick.</summary>
public sealed class Web : IDisposable
{
    public static readonly TimeSpan TimeLimit = TimeSpan.FromSeconds(10);

    /// <summary>An empty address fails at once, like a server that can't be reached.</summary>
    public void Get(string address, Action<WebAnswer> answered) => throw new NotImplementedException();

    public void Post(string address, byte[] body, IReadOnlyDictionary<string, string> headers, Action<WebAnswer> answered) =>
        throw new NotImplementedException();

    /// <summary>Downloads to a file; the answer's body stays empty.</summary>
    public void GetToFile(string address, string path, Action<WebAnswer> answered) => throw new NotImplementedException();

    internal void Deliver() { }

    public void Dispose() { }
}
