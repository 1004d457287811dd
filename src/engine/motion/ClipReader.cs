/*
 * Turns clip text into a ClipSet, one line at a time. A blank line ends a clip, the next filled
 * line is a header, a line that starts with "at" sets the moments, and other rows give one channel
 * of a node its values at those moments. The fields hold the clip being read until Finish stores
 * it under its names. A faulty line throws a FormatException, which Read hands to complain before
 * it goes on, so one pass can report several faults.
 */
using System.Globalization;

namespace QuorrinWorld.Engine;

/// <summary>Reads the text in which clips are written; content/README.md has its rules.</summary>
sealed class ClipReader(Action<int, string> complain)
{
    readonly OrderedDictionary<string, Clip> clips = [];
    readonly List<ClipProperty> properties = [];
    readonly List<(int Line, string Next)> followers = [];

    // The clip that is being read
    string[] names = [];
    /// <summary>
    /// Null between clips, which is how Read knows that the next filled line is a header.
    /// </summary>
    Clip? clip;
    float[] moments = [];
    readonly List<(int, Curve)> curves = [];
    readonly List<(int, WordCurve)> steps = [];
    readonly List<WordCurve> calls = [];
    readonly HashSet<ClipProperty> given = [];

    public ClipSet Read(string text)
    {
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            var words = line.Split('#')[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            try
            {
                // A line that holds only a # comment has no words either, so it ends the clip too.
                if (words.Length == 0) Finish();
                else if (clip == null) ReadHead(words, number);
                else if (words[0] == "at") ReadMoments(words[1..]);
                else ReadRow(words);
            }
            catch (FormatException fault)
            {
                complain(number, fault.Message);
            }
        }
        Finish();
        // Checked after the last clip, so that a clip can go on with one written further down.
        foreach (var (line, next) in followers)
            if (!clips.ContainsKey(next)) complain(line, $"there is no clip {next} to go on with");
        return new ClipSet(clips, properties);
    }

    /// <summary>"wave,hello 1.6 once then=idle"</summary>
    void ReadHead(string[] words, int line)
    {
        names = words[0].Split(',');
        clip = new Clip(names[0], double.MaxValue, IsLoop: false);    // a stand-in, so that a faulty header doesn't fail its rows too
        if (words.Length is < 3 or > 4 || words[2] is not ("once" or "loop") || Number(words[1]) is var seconds && seconds <= 0)
            throw new FormatException($"a clip begins with its name, its seconds, and once or loop, not with {string.Join(' ', words)}");
        if (names.FirstOrDefault(clips.ContainsKey) is { } twice) throw new FormatException($"there is a clip {twice} already");
        clip = new Clip(names[0], seconds, IsLoop: words[2] == "loop");
        if (words.Length < 4) return;
        if (clip.IsLoop || !words[3].StartsWith("then=")) throw new FormatException($"after once there can be then=, not {words[3]}");
        clip = clip with { Next = words[3]["then=".Length..] };
        followers.Add((line, clip.Next));
    }

    void ReadMoments(string[] words)
    {
        moments = Array.ConvertAll(words, Number);
        // Equal neighbours are refused as well, because a curve divides by the time between two
        // keys: "0 0.5 0.5" fails.
        if (moments.Length == 0 || moments[0] < 0 || !moments.Zip(moments[1..]).All(pair => pair.First < pair.Second))
            throw new FormatException("moments must grow from left to right");
        // In a loop the first key comes round again one clip length later. With keys at 0 and 1.6
        // in a loop of 1.6 seconds, both would fall on one moment with no time between them.
        if (moments[^1] > clip!.Seconds || clip.IsLoop && moments[^1] >= clip.Seconds)
            throw new FormatException(
                $"the last moment must lie {(clip.IsLoop ? "before" : "within")} the {clip.Seconds:0.###} seconds of {clip.Name}");
    }

    /// <summary>"r_arm turn 0 -80 . 0"</summary>
    void ReadRow(string[] words)
    {
        // Enum.TryParse would also accept a number such as 3, so a word that starts with a digit
        // is refused.
        if (words.Length < 2 || !Enum.TryParse<Channel>(words[1], ignoreCase: true, out var channel) || char.IsDigit(words[1][0]))
            throw new FormatException($"after the node comes one of {string.Join(", ", Enum.GetNames<Channel>()).ToLowerInvariant()}");
        if (words.Length - 2 != moments.Length) throw new FormatException($"{words.Length - 2} values for {moments.Length} moments");
        var property = new ClipProperty(words[0], channel);
        if (channel != Channel.Call && !given.Add(property)) throw new FormatException($"{words[0]} {words[1]} stands here twice");

        // A dot sets no key: with moments 0 0.4 0.8 1.2, the values 0 -80 . 0 leave keys at 0, 0.4
        // and 1.2.
        var keys = moments.Zip(words[2..]).Where(key => key.Second != ".").ToList();
        if (keys.Count == 0) throw new FormatException("a row needs a value at one moment or more");
        if (channel < Channel.Look)
        {
            var points = keys.ConvertAll(key => (key.First, Number(key.Second)));
            curves.Add((NumberOf(property), new Curve(points, clip!.IsLoop ? (float)clip.Seconds : 0)));
            return;
        }
        // Find returns a pair with a null word when no word is wrong, and the pattern then doesn't
        // match.
        if (channel is Channel.Show or Channel.Front
            && keys.Find(key => key.Second is not ("yes" or "no" or WordCurve.Rest)) is { Second: { } wrong })
            throw new FormatException($"{words[1]} is yes or no, not {wrong}");
        if (channel == Channel.Call) calls.Add(new WordCurve(keys, clip!.IsLoop));
        else steps.Add((NumberOf(property), new WordCurve(keys, clip!.IsLoop)));
    }

    /// <summary>
    /// The number is the property's index in a list shared by all clips, and ClipPlayer indexes its
    /// arrays with it. Entries must therefore never be moved or removed while reading.
    /// </summary>
    int NumberOf(ClipProperty property)
    {
        if (properties.IndexOf(property) is var known and >= 0) return known;
        properties.Add(property);
        return properties.Count - 1;
    }

    void Finish()
    {
        if (clip == null) return;
        // Each name gets its own copies of the lists, because they are cleared below for the next
        // clip. A name that is already taken keeps its earlier clip.
        foreach (var name in names)
            clips.TryAdd(name, clip with { Name = name, Curves = [.. curves], Steps = [.. steps], Calls = [.. calls] });
        clip = null;
        curves.Clear();
        steps.Clear();
        calls.Clear();
        given.Clear();
    }

    /// <summary>
    /// The invariant culture keeps 0.5 readable on a machine whose language writes a decimal comma.
    /// </summary>
    static float Number(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"{word} is no number");
}
