using System.Globalization;

namespace QuorrinWorld;

/// <summary>Reads the numbers that stand in texts of the tables.</summary>
public static class StaticFloatPrase
{
    /// <summary>An empty text is 0; the decimal sign is a point in every language.</summary>
    public static float FloatPrase(string text) =>
        text.Length == 0 ? 0 : float.Parse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture);
}
