using System.Globalization;
using System.Text;

namespace QuorrinWorld.Engine;

/// <summary>
/// Named texts and numbers in one file. Read at once, changed in memory, written when its set is saved. A person can
/// read it too: each entry is a line, "key:text" or "key=number".
/// </summary>
public sealed class KeyValueFile
{
    const char Damaged = '#';

    readonly OrderedDictionary<string, (string Text, bool IsNumber)> entries = [];
    readonly List<string> damaged = [];

    KeyValueFile(string name) => Name = name;

    public string Name { get; }

    public IEnumerable<string> Keys => entries.Keys;

    /// <summary>Reads what it can: a damaged entry is logged and set aside within the file, the rest counts.</summary>
    public static KeyValueFile Read(UserFiles files, string name)
    {
        var file = new KeyValueFile(name);
        if (files.Read(name) is not { } bytes) return file;
        foreach (var line in Encoding.UTF8.GetString(bytes).Split(['\n', '\r'], StringSplitOptions.RemoveEmptyEntries))
        {
            if (line[0] == Damaged) file.damaged.Add(line);
            else if (!file.TryTake(line)) file.SetAside(line, line);
        }
        return file;
    }

    public string? Text(string key) => entries.TryGetValue(key, out var entry) && !entry.IsNumber ? entry.Text : null;

    public int? Int(string key) => entries.TryGetValue(key, out var entry) && entry.IsNumber ? Number(entry.Text) : null;

    public void Set(string key, string value) => entries[key] = (value, false);

    public void Set(string key, int value) => entries[key] = (value.ToString(CultureInfo.InvariantCulture), true);

    public void Remove(string key) => entries.Remove(key);

    /// <summary>Nothing is in it any more. What was damaged stays aside.</summary>
    public void Clear() => entries.Clear();

    /// <summary>For the reader of an entry who finds that it makes no sense: it no longer counts, but stays in the file.</summary>
    public void SetAside(string key)
    {
        if (entries.Remove(key, out var entry)) SetAside(key, Line(key, entry));
    }

    public byte[] ToBytes() =>
        Encoding.UTF8.GetBytes(string.Concat(entries.Select(entry => Line(entry.Key, entry.Value) + "\n").Concat(damaged.Select(line => line + "\n"))));

    void SetAside(string what, string line)
    {
        Log.Error($"{Name}: an entry is damaged and set aside: {what[..Math.Min(what.Length, 60)]}");
        damaged.Add(Damaged + line);
    }

    bool TryTake(string line)
    {
        var end = 0;
        while (end < line.Length && line[end] is not (':' or '=')) end += line[end] == '\\' ? 2 : 1;
        if (end >= line.Length) return false;
        var isNumber = line[end] == '=';
        if (Unescape(line[..end]) is not { } key || Unescape(line[(end + 1)..]) is not { } text) return false;
        if (isNumber && Number(text) == null) return false;
        entries[key] = (text, isNumber);
        return true;
    }

    static int? Number(string text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : null;

    static string Line(string key, (string Text, bool IsNumber) entry) =>
        Escape(key).Replace(":", "\\:").Replace("=", "\\=").Replace("#", "\\#") + (entry.IsNumber ? '=' : ':') + Escape(entry.Text);

    static string Escape(string text) => text.Replace("\\", "\\\\").Replace("\n", "\\n").Replace("\r", "\\r");

    /// <summary>Null when it can't have been written by <see cref="Escape"/>.</summary>
    static string? Unescape(string text)
    {
        if (!text.Contains('\\')) return text;
        var plain = new StringBuilder(text.Length);
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] != '\\') plain.Append(text[i]);
            else if (++i == text.Length || !"\\nr:=#".Contains(text[i])) return null;
            else plain.Append(text[i] switch { 'n' => '\n', 'r' => '\r', var other => other });
        }
        return plain.ToString();
    }
}
