namespace QuorrinWorld.Builder;

/// <summary>One word=value of a row: "order=40".</summary>
readonly record struct Setting(string Word, string Value, SourceLine Source);

/// <summary>A line of a row file, with all that stands deeper below it: "unit 40101 cup at=-320,56".</summary>
sealed class WrittenEntry
{
    readonly List<string> words = [];

    WrittenEntry(SourceLine source, WrittenLine line)
    {
        (Source, Kind) = (source, line.Words[0]);
        Take(source, line.Words.Skip(1));
    }

    public SourceLine Source { get; }

    /// <summary>The first word.</summary>
    public string Kind { get; }

    /// <summary>The words after the first that are no settings.</summary>
    public IReadOnlyList<string> Words => words;

    public List<Setting> Settings { get; } = [];

    public List<WrittenEntry> Below { get; } = [];

    public string? this[string word] => Settings.FindLast(setting => setting.Word == word).Value;

    /// <summary>A line that the builder writes for one of a file; its faults are told at that one.</summary>
    public WrittenEntry Implies(string line, params IEnumerable<WrittenEntry> below)
    {
        var entry = new WrittenEntry(Source, new WrittenLine(Source.Line, 0, line.Split(' ', StringSplitOptions.RemoveEmptyEntries)));
        entry.Below.AddRange(below);
        return entry;
    }

    void Take(SourceLine source, IEnumerable<string> said)
    {
        foreach (var word in said)
        {
            if (word.Split('=', 2) is [var name, var value]) Settings.Add(new Setting(name, value, source));
            else words.Add(word);
        }
    }

    /// <summary>The rows of a file. A deeper line that begins with a setting continues the line above.</summary>
    public static List<WrittenEntry> ReadAll(ContentFolder content, ContentFile file)
    {
        var rows = new List<WrittenEntry>();
        var open = new Stack<(int Depth, WrittenEntry Entry)>();
        foreach (var line in WrittenLine.ReadAll(content, file))
        {
            while (open.TryPeek(out var above) && above.Depth >= line.Depth) open.Pop();
            var owner = open.TryPeek(out var top) ? top.Entry : null;
            var source = new SourceLine(file.Path, line.Number);
            if (owner != null && line.Words[0].Contains('='))
            {
                owner.Take(source, line.Words);
                continue;
            }
            var entry = new WrittenEntry(source, line);
            (owner?.Below ?? rows).Add(entry);
            open.Push((line.Depth, entry));
        }
        return rows;
    }
}
