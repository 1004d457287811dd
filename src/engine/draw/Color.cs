using System.Globalization;

namespace QuorrinWorld.Engine;

/// <summary>A colour with its opacity; channels run from 0 to 1 and are not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Clear = new(0, 0, 0, 0);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Packed for the graphics card: four bytes, red in the lowest, multiplied by the opacity.</summary>
    public uint Premultiplied
    {
        get
        {
            var alpha = Math.Clamp(A, 0, 1);
            return Byte(R * alpha) | Byte(G * alpha) << 8 | Byte(B * alpha) << 16 | Byte(alpha) << 24;
            static uint Byte(float channel) => (uint)(Math.Clamp(channel, 0, 1) * 255 + 0.5f);
        }
    }

    /// <summary>The colour as "#RRGGBB", without its opacity.</summary>
    public string Html
    {
        get
        {
            return $"#{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}";
            static int Byte(float channel) => (int)MathF.Round(Math.Clamp(channel, 0, 1) * 255);
        }
    }

    /// <summary>Multiplies channel by channel, as a tint does.</summary>
    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Color Lerp(Color from, Color to, float part) => new(
        float.Lerp(from.R, to.R, part), float.Lerp(from.G, to.G, part), float.Lerp(from.B, to.B, part), float.Lerp(from.A, to.A, part));

    /// <summary>A colour of the rainbow: 0 is red, 1/3 green, 2/3 blue and 1 red again.</summary>
    public static Color OfHue(float hue, float saturation = 1, float value = 1)
    {
        return new Color(Channel(0), Channel(2 / 3f), Channel(1 / 3f));

        float Channel(float shift)
        {
            var away = MathF.Abs((hue + shift) % 1 * 6 - 3) - 1;
            return value * (1 - saturation + saturation * Math.Clamp(away, 0, 1));
        }
    }

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA", with or without the hash sign.</summary>
    public static bool TryParse(string? text, out Color color)
    {
        color = Clear;
        var digits = text.AsSpan().Trim().TrimStart('#');
        if (digits.Length is not (6 or 8)) return false;
        if (!uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var bits)) return false;
        if (digits.Length == 6) bits = bits << 8 | 0xFF;
        color = new Color((bits >> 24) / 255f, (bits >> 16 & 0xFF) / 255f, (bits >> 8 & 0xFF) / 255f, (bits & 0xFF) / 255f);
        return true;
    }
}
