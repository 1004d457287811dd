namespace QuorrinWorld.Engine;

/// <summary>Small flags and choices, kept between starts and written at each change.</summary>
public sealed class Preferences(UserFiles files)
{
    const string FileName = "preferences.txt";

    bool isReadable;

    KeyValueFile Entries => field ??= Read();

    public int Int(string key, int otherwise = 0) => Entries.Int(key) ?? otherwise;

    public string Text(string key, string otherwise = "") => Entries.Text(key) ?? otherwise;

    public bool Has(string key) => Entries.Keys.Contains(key);

    public void Set(string key, int value)
    {
        if (Entries.Int(key) == value) return;
        Entries.Set(key, value);
        Write();
    }

    public void Set(string key, string value)
    {
        if (Entries.Text(key) == value) return;
        Entries.Set(key, value);
        Write();
    }

    public void Remove(string key)
    {
        Entries.Remove(key);
        Write();
    }

    KeyValueFile Read()
    {
        isReadable = files.TryRead(FileName, out var bytes);
        return new KeyValueFile(bytes);
    }

    /// <summary>A file that couldn't be read is not written over: changes then last only for this run.</summary>
    void Write()
    {
        if (isReadable) files.Write(FileName, Entries.ToBytes());
    }
}
