using System.Buffers;
using System.Globalization;
using System.Text;

namespace QuorrinWorld.Engine;

/// <summary>Named texts and numbers as the content of one file. Each entry is a line: "key:text" or "key=number".</summary>
public sealed class KeyValueFile
{
    // Texts are kept as UTF-8, and in the pieces in which they come: a whole world is one text of megabytes, and every copy
    // of it holds up the child
    readonly OrderedDictionary<string, (ReadOnlySequence<byte> Text, bool IsNumber)> entries = [];

    /// <summary>Reads the entries from a file's bytes; null gives no entries.</summary>
    public KeyValueFile(byte[]? bytes = null)
    {
        foreach (var line in Encoding.UTF8.GetString(bytes ?? []).Split(['\n', '\r'], StringSplitOptions.RemoveEmptyEntries))
            IsDamaged |= !TryAdd(line);
    }

    /// <summary>Whether some lines were no entries, and were left out.</summary>
    public bool IsDamaged { get; }

    public IEnumerable<string> Keys => entries.Keys;

    public string? Text(string key) => Utf8(key) is { } text ? Encoding.UTF8.GetString(text) : null;

    /// <summary>An entry's text in UTF-8; null when there is none.</summary>
    public ReadOnlySequence<byte>? Utf8(string key) =>
        entries.TryGetValue(key, out var entry) && !entry.IsNumber ? entry.Text : default(ReadOnlySequence<byte>?);

    public int? Int(string key) =>
        entries.TryGetValue(key, out var entry) && entry.IsNumber ? Number(Encoding.UTF8.GetString(entry.Text)) : null;

    public void Set(string key, string value) => Set(key, Utf8Of(value));

    public void Set(string key, ReadOnlySequence<byte> utf8) => entries[key] = (utf8, false);

    public void Set(string key, int value) => entries[key] = (Utf8Of(value.ToString(CultureInfo.InvariantCulture)), true);

    public void Remove(string key) => entries.Remove(key);

    public byte[] ToBytes()
    {
        var lines = entries.Select(entry => (Key: KeyOf(entry.Key, entry.Value.IsNumber), Text: Escape(entry.Value.Text))).ToArray();
        var file = GC.AllocateUninitializedArray<byte>((int)lines.Sum(line => line.Key.Length + line.Text.Length + 1));
        var end = 0;
        foreach (var (key, text) in lines)
        {
            key.CopyTo(file, end);
            text.CopyTo(file.AsSpan(end += key.Length));
            end += (int)text.Length;
            file[end++] = (byte)'\n';
        }
        return file;
    }

    bool TryAdd(string line)
    {
        var end = 0;
        while (end < line.Length && line[end] is not (':' or '=')) end += line[end] == '\\' ? 2 : 1;
        if (end >= line.Length) return false;
        var isNumber = line[end] == '=';
        if (Unescape(line[..end]) is not { } key || Unescape(line[(end + 1)..]) is not { } text) return false;
        if (isNumber && Number(text) == null) return false;
        entries[key] = (Utf8Of(text), isNumber);
        return true;
    }

    static int? Number(string text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : null;

    static byte[] KeyOf(string key, bool isNumber) =>
        Encoding.UTF8.GetBytes(Escape(key).Replace(":", "\\:").Replace("=", "\\=") + (isNumber ? '=' : ':'));

    static ReadOnlySequence<byte> Escape(ReadOnlySequence<byte> text)
    {
        foreach (var piece in text)
            if (piece.Span.ContainsAny("\\\n\r"u8)) return Utf8Of(Escape(Encoding.UTF8.GetString(text)));
        return text;
    }

    static ReadOnlySequence<byte> Utf8Of(string text) => new(Encoding.UTF8.GetBytes(text));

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
