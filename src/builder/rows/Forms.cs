/*
 * Turns one written value into table text, or null when it doesn't fit its form. ToGame splits the
 * text at commas and picks the case by the form and by how many numbers came out, then Text joins
 * the result with semicolons. Turning the y axis over flips the sign of y and of angles: a Turn of
 * 15 becomes 0;0;-15.
 */
using System.Globalization;
using QuorrinWorld.Data;
using static QuorrinWorld.Engine.Picture;

namespace QuorrinWorld.Builder;

/// <summary>Converts written values (pixels, y down, clockwise) into the texts of the tables (units, y up).</summary>
static class Forms
{
    /// <summary>Null when the text doesn't have that form.</summary>
    public static string? ToGame(Form form, string text) => (form, form is Form.Plain or Form.YesIsZero ? null : Numbers(text)) switch
    {
        (Form.Plain, _) => text,
        (Form.YesIsZero, _) => text switch { "yes" => "0", "no" => "1", _ => null },
        (Form.Number, [var number]) => Text(number),
        (Form.Place, [var x, var y]) => Text(x * UnitsPerPixel, -y * UnitsPerPixel),
        (Form.Lengths, [_, ..] lengths) => Text([.. lengths.Select(length => length * UnitsPerPixel)]),
        (Form.Turn, [var degrees]) => Text(0, 0, -degrees),
        (Form.Scale, [var both]) => Text(both, both, 1),
        (Form.Scale, [var x, var y]) => Text(x, y, 1),
        _ => null,
    };

    public static string Wanted(Form form) => form switch
    {
        Form.YesIsZero => "yes or no",
        Form.Number => "a number",
        Form.Place => "a place in pixels, such as -320,56",
        Form.Lengths => "pixels, such as 320 or 320,56",
        Form.Turn => "degrees clockwise, such as 15",
        _ => "a scale, such as 0.8 or -1,1",
    };

    /// <summary>
    /// Null as soon as one part isn't a number, so an empty text or a trailing comma fails.
    /// </summary>
    static float[]? Numbers(string text)
    {
        var numbers = new List<float>();
        foreach (var part in text.Split(','))
        {
            if (!float.TryParse(part, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return null;
            numbers.Add(number);
        }
        return [.. numbers];
    }

    /// <summary>
    /// Adding 0f turns -0 into 0: a Place of 10,0 negates its y, which would otherwise be written
    /// as -0.
    /// </summary>
    static string Text(params IEnumerable<float> numbers) =>
        string.Join(';', numbers.Select(number => (MathF.Round(number, 4) + 0f).ToString(CultureInfo.InvariantCulture)));
}
