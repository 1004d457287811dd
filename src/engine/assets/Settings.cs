using System.Globalization;
using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>
/// The settings of one component in a content file. Lengths are written in pixels with y downwards, like drawings, and are returned
/// in the node's own units with y upwards.
/// </summary>
/// <param name="values">Each word with its value; a word that stands alone has an empty one.</param>
/// <param name="unitsPerPixel">0.01 in the world, 1 on a canvas.</param>
/// <param name="place">File and line, for error messages.</param>
public sealed class Settings(IReadOnlyDictionary<string, string> values, float unitsPerPixel, string place)
{
    public string Place => place;

    public float UnitsPerPixel => unitsPerPixel;

    /// <summary>Collects every word that is asked for, so that the builder can refuse the others. Null in the game.</summary>
    public ISet<string>? Asked { get; init; }

    public bool Has(string word)
    {
        Asked?.Add(word);
        return values.ContainsKey(word);
    }

    public string Text(string word, string otherwise = "") => Has(word) ? values[word] : otherwise;

    public float Number(string word, float otherwise = 0) => Has(word) ? Parse(values[word], word) : otherwise;

    public int Int(string word, int otherwise = 0) => (int)Number(word, otherwise);

    /// <summary>A length of one number, written in pixels.</summary>
    public float Length(string word, float otherwise = 0) => Has(word) ? Number(word) * unitsPerPixel : otherwise;

    /// <summary>A place "x,y", written in pixels.</summary>
    public Vector2 Point(string word, Vector2 otherwise = default) =>
        Has(word) ? Pair(word) * new Vector2(unitsPerPixel, -unitsPerPixel) : otherwise;

    /// <summary>A size "width,height", written in pixels.</summary>
    public Vector2 Size(string word, Vector2 otherwise = default) => Has(word) ? Pair(word) * unitsPerPixel : otherwise;

    /// <summary>Outlines "x,y,x,y,..." with semicolons between them, written in pixels.</summary>
    public Vector2[][] Paths(string word) =>
        [.. Text(word).Split(';', StringSplitOptions.RemoveEmptyEntries).Select(path => Corners(path, word))];

    Vector2[] Corners(string path, string word)
    {
        var numbers = path.Split(',').Select(text => Parse(text, word) * unitsPerPixel).ToArray();
        if (numbers.Length % 2 != 0) throw Wrong(word, "pairs of numbers with commas between them");
        return [.. numbers.Chunk(2).Select(pair => new Vector2(pair[0], -pair[1]))];
    }

    /// <summary>Two plain numbers "a,b".</summary>
    public Vector2 Pair(string word, Vector2 otherwise = default)
    {
        if (!Has(word)) return otherwise;
        var parts = Text(word).Split(',');
        if (parts.Length != 2) throw Wrong(word, "two numbers with a comma between them");
        return new Vector2(Parse(parts[0], word), Parse(parts[1], word));
    }

    /// <summary>A range "a,b"; a single number is both ends.</summary>
    public Vector2 Range(string word, Vector2 otherwise = default) => Numbers(word) switch
    {
        [] => otherwise,
        [var only] => new Vector2(only),
        [var least, var most] => new Vector2(least, most),
        _ => throw Wrong(word, "one number or two"),
    };

    /// <summary>Up to four plain numbers; those that aren't given are 0.</summary>
    public Vector4 Vector(string word)
    {
        float[] numbers = [.. Numbers(word), 0, 0, 0, 0];
        return new Vector4(numbers[0], numbers[1], numbers[2], numbers[3]);
    }

    public Color Color(string word, Color otherwise) =>
        !Has(word) ? otherwise : Engine.Color.TryParse(Text(word), out var color) ? color : throw Wrong(word, "a colour such as #F4937F");

    public Color[] Colors(string word) => Array.ConvertAll(List(word), text =>
        Engine.Color.TryParse(text, out var color) ? color : throw Wrong(word, "colours such as #F4937F"));

    public T Choice<T>(string word, T otherwise) where T : struct, Enum =>
        !Has(word) ? otherwise : Enum.TryParse<T>(Text(word), ignoreCase: true, out var choice) ? choice
        : throw Wrong(word, "one of " + string.Join(", ", Enum.GetNames<T>()));

    /// <summary>Several values with commas between them.</summary>
    public string[] List(string word) => Has(word) ? Text(word).Split(',', StringSplitOptions.RemoveEmptyEntries) : [];

    /// <summary>Several plain numbers with commas between them.</summary>
    public float[] Numbers(string word) => Array.ConvertAll(List(word), part => Parse(part, word));

    /// <summary>Several whole numbers, such as those of rows.</summary>
    public int[] Ints(string word) => Array.ConvertAll(Numbers(word), number => (int)number);

    /// <summary>The same, where "4..9" stands for all from 4 to 9.</summary>
    public (int First, int Last)[] Runs(string word) => Array.ConvertAll(List(word), part =>
    {
        var ends = part.Split("..", 2);
        return ((int)Parse(ends[0], word), (int)Parse(ends[^1], word));
    });

    float Parse(string text, string word) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw Wrong(word, "a number");

    FormatException Wrong(string word, string wanted) => new($"{place}: {word}={Text(word)} should be {wanted}");
}
