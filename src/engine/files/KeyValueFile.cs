using System.Globalization;
using System.Text;

namespace QuorrinWorld.Engine;

/// <summary>Named texts and numbers as the content of one file. Each entry is a line: "key:text" or "key=number".</summary>
public sealed class KeyValueFile
{
    readonly OrderedDictionary<string, (string Text, bool IsNumber)> entries = [];

    /// <summary>Reads the entries from a file's bytes; null gives no entries.</summary>
    public KeyValueFile(byte[]? bytes = null)
    {
        foreach (var line in Encoding.UTF8.GetString(bytes ?? []).Split(['\n', '\r'], StringSplitOptions.RemoveEmptyEntries))
            IsDamaged |= !TryAdd(line);
    }

    /// <summary>Whether some lines were no entries, and were left out.</summary>
    public bool IsDamaged { get; }

    public IEnumerable<string> Keys => entries.Keys;

    public string? Text(string key) => entries.TryGetValue(key, out var entry) && !entry.IsNumber ? entry.Text : null;

    public int? Int(string key) => entries.TryGetValue(key, out var entry) && entry.IsNumber ? Number(entry.Text) : null;

    public void Set(string key, string value) => entries[key] = (value, false);

    public void Set(string key, int value) => entries[key] = (value.ToString(CultureInfo.InvariantCulture), true);

    public void Remove(string key) => entries.Remove(key);

    // From an array: joining a sequence rents buffers as large as the file, and the pool keeps them
    public byte[] ToBytes() => Encoding.UTF8.GetBytes(string.Concat(entries.Select(entry => Line(entry.Key, entry.Value)).ToArray()));

    bool TryAdd(string line)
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
        Escape(key).Replace(":", "\\:").Replace("=", "\\=") + (entry.IsNumber ? '=' : ':') + Escape(entry.Text) + "\n";

    static string Escape(string text) => text.Replace("\\", "\\\\").Replace("\n", "\\n").Replace("\r", "\\r");

    /// <summary>Null when the text can't have been written by <see cref="Escape"/>.</summary>
    static string? Unescape(string text)
    {
        if (!text.Contains('\\')) return text;
        var plain = new StringBuilder(text.Length);
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] != '\\') plain.Append(text[i]);
            else if (++i == text.Length || !"\\nr:=".Contains(text[i])) return null;
            else plain.Append(text[i] switch { 'n' => '\n', 'r' => '\r', var other => other });
        }
        return plain.ToString();
    }
}
