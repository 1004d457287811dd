using System.Security.Cryptography;
using System.Text;

namespace QuorrinWorld.Builder;

/// <summary>Refuses a sound recipe whose ogg files were rendered from another text, or not at all.</summary>
/// <remarks>render.py writes a checksum of the recipe into each file that it renders, so this check needs no synthesiser.</remarks>
sealed class RecipeCheck(ContentFolder content, Faults faults)
{
    const string Band = "audio/band.txt", Mend = "run python3 content/audio/render.py";

    /// <summary>The comments of an ogg file end well within this many bytes.</summary>
    const int HeadLength = 512;

    readonly List<Line> instruments = [.. content.Files.Where(file => file.Path == Band).SelectMany(file => Read(content, file))];
    readonly Dictionary<string, ContentFile> sounds = content.With(".ogg").ToDictionary(file => file.Address);

    public void Run()
    {
        foreach (var file in content.With(".recipes"))
        {
            foreach (var recipe in Recipes(file)) Check(file, recipe);
        }
        foreach (var leftOver in sounds.Values.Where(sound => Head(sound).Contains("recipe=")))
            faults.Add(leftOver.Path, 0, "no recipe beside this sound makes it any more; delete it");
    }

    void Check(ContentFile file, List<Line> recipe)
    {
        var stamp = Stamp(recipe);
        var name = recipe[0].Words[0].Trim('[', ']');
        foreach (var take in Takes(name, recipe[0].Words))
        {
            if (!sounds.Remove($"{file.Folder}/{take}", out var sound)) Complain("has not been rendered");
            else if (!Head(sound).Contains(stamp)) Complain("has changed since it was rendered");
        }

        void Complain(string what) => faults.Add(file.Path, recipe[0].Number, $"{name} {what}; {Mend}");
    }

    /// <summary>A recipe runs from its name in brackets to the next such name.</summary>
    List<List<Line>> Recipes(ContentFile file)
    {
        var recipes = new List<List<Line>>();
        foreach (var line in Read(content, file))
        {
            if (line.Words[0].StartsWith('[')) recipes.Add([line]);
            else if (recipes.Count > 0) recipes[^1].Add(line);
            else faults.Add(file.Path, line.Number, "a recipe begins with its name in brackets: [door-open]");
        }
        return recipes;
    }

    static IEnumerable<string> Takes(string name, string[] settings)
    {
        var count = settings.SkipWhile(word => word != "takes").ElementAtOrDefault(1)?.Split(',').Length ?? 1;
        return count == 1 ? [name] : Enumerable.Range(1, count).Select(take => $"{name}-{take}");
    }

    /// <summary>Must agree with <c>stamp</c> in render.py: the recipe's lines, then those of its instruments.</summary>
    string Stamp(List<Line> recipe)
    {
        var played = instruments.Where(instrument => recipe.Exists(line => line.Words[0] == instrument.Words[0]));
        var text = string.Join('\n', recipe.Concat(played).Select(line => string.Join(' ', line.Words)));
        return "recipe=" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..16];
    }

    string Head(ContentFile sound)
    {
        using var stream = File.OpenRead(content.FullPath(sound));
        var head = new byte[HeadLength];
        return Encoding.Latin1.GetString(head, 0, stream.ReadAtLeast(head, HeadLength, throwOnEndOfStream: false));
    }

    static IEnumerable<Line> Read(ContentFolder content, ContentFile file) => File.ReadLines(content.FullPath(file))
        .Select((text, index) => new Line(index + 1, text.Split(default(char[]), StringSplitOptions.RemoveEmptyEntries)))
        .Where(line => line.Words is [[not '#', ..], ..]);

    readonly record struct Line(int Number, string[] Words);
}
