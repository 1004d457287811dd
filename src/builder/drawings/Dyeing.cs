using System.Text.RegularExpressions;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>Splits shapes that have the dye's tones in two: a picture without the dye, and its <see cref="Picture.DyeMap"/>.</summary>
static partial class Dyeing
{
    const string Black = "#000000";

    /// <summary>Each tone is a fixed colour plus a share of the dye. Drawings have what that gives for the undyed colour.</summary>
    static readonly Dictionary<string, (string Fixed, string Share)> tones = new(StringComparer.OrdinalIgnoreCase)
    {
        ["#C08050"] = (Black, "#FFFFFF"),        // base
        ["#A15F3D"] = (Black, "#D6BDC2"),        // shade
        ["#733D2B"] = (Black, "#997A8A"),        // deep
        ["#D09D74"] = ("#403D38", "#BFBFBF"),    // light
    };

    /// <summary>The shapes themselves and no map when nothing in them takes a dye.</summary>
    public static (Shapes Picture, Shapes? DyeMap) Split(Shapes shapes)
    {
        if (!tones.Keys.Any(tone => shapes.Markup.Contains(tone, StringComparison.OrdinalIgnoreCase))) return (shapes, null);
        var undyed = Recolour(colour => tones.TryGetValue(colour, out var tone) ? tone.Fixed : colour);
        var map = Recolour(colour => tones.TryGetValue(colour, out var tone) ? tone.Share : Black);
        return (undyed, map);

        // The key keeps apart two pictures that differ only in their tones
        Shapes Recolour(Func<string, string> change) =>
            new(Colour().Replace(shapes.Markup, colour => change(colour.Value)) + $"<!--{shapes.Key}-->", shapes.Frame);
    }

    [GeneratedRegex("""(?<=(fill|stroke|color)(="|:\s*))(#\w+|(?!none|url|inherit|currentColor)[a-z]+)""")]
    private static partial Regex Colour();
}
