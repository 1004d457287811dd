namespace QuorrinWorld.Engine;

/// <summary>A text or other file of the content, as it is.</summary>
public sealed record TextAsset(string Address, byte[] Bytes)
{
    public string Text => System.Text.Encoding.UTF8.GetString(Bytes);
}

/// <summary>
/// Everything that the builder has made of the content, by address, at once. What is missing or damaged is null and
/// one line in the log.
/// </summary>
public sealed class Assets
{
    /// <summary>Opens a built folder. Until then every address is missing.</summary>
    public void Open(string builtFolder) => throw new NotImplementedException();

    /// <summary>Loads a <see cref="Picture"/>, <see cref="SoundClip"/>, <see cref="Material"/> or <see cref="TextAsset"/> and counts one reference.</summary>
    public T? Load<T>(string address) where T : class => throw new NotImplementedException();

    public List<T> LoadAll<T>(string folder) where T : class => throw new NotImplementedException();

    /// <summary>A new node made from the template at an address, under no parent.</summary>
    public Node? Instantiate(string address) => throw new NotImplementedException();

    /// <summary>Gives one reference back.</summary>
    public void Release(object asset) => throw new NotImplementedException();

    /// <summary>Destroys a node that came from <see cref="Instantiate"/> and gives its references back.</summary>
    public void ReleaseInstance(Node node) => throw new NotImplementedException();

    public bool Exists(string address, Type type) => throw new NotImplementedException();

    /// <summary>Lets go of everything that nobody refers to any more.</summary>
    public void Sweep() => throw new NotImplementedException();
}
