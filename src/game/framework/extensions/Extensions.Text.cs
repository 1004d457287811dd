using System.Globalization;
using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

public static partial class Extensions
{
    public const string VECTOR_SEP = ";";
    public const string DECIMAL_FORMAT = "F{0}";
    public const string DEF_DECIMAL_FORMAT = "{0:0.###}";

    /// <summary>Reads "x;y" from a table; empty is zero.</summary>
    public static Vector2 String2Vec2(string? text) => new(Parts(text));

    /// <summary>Reads "x;y;z" from a table; empty is zero.</summary>
    public static Vector3 String2Vec3(string? text) => new(Parts(text));

    /// <summary>Reads "r;g;b;a" from a table, each from 0 to 1; empty is clear black.</summary>
    public static Color String2Color(string? text)
    {
        var channels = Parts(text);
        return new Color(channels[0], channels[1], channels[2], channels[3]);
    }

    /// <summary>Writes "x;y" for a table, with a fixed number of decimals.</summary>
    public static string Vector2ConfigVal(Vector2 vector, uint decimals) => Fixed(decimals, vector.X, vector.Y);

    /// <summary>Writes "x;y;z" for a table, with a fixed number of decimals.</summary>
    public static string Vector2ConfigVal(Vector3 vector, uint decimals) => Fixed(decimals, vector.X, vector.Y, vector.Z);

    /// <summary>Writes "x;y;z" for a table, with at most three decimals.</summary>
    public static string Vector2ConfigValWithDefFormat(Vector3 vector) => Joined(DEF_DECIMAL_FORMAT, vector.X, vector.Y, vector.Z);

    /// <summary>A version without its dots: 1.2.3 is 123; 0 when that isn't a number.</summary>
    public static int VersionToInt(string? version) =>
        int.TryParse(version?.Replace(".", ""), out var number) ? number : 0;

    /// <summary>The MD5 digest of a text in hexadecimal: all 32 digits, or the 16 in the middle.</summary>
    public static string MD5Encrypt(string text, int bit)
    {
        var digits = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
        return bit switch { 32 => digits, 16 => digits[8..24], _ => "" };
    }

    /// <summary>The MD5 digest of the rest of a stream, as 32 hexadecimal digits.</summary>
    public static string GetMD5HashFromFile(Stream file)
    {
        try
        {
            return Convert.ToHexStringLower(MD5.HashData(file));
        }
        catch (Exception fault)
        {
            throw new IOException("GetMD5HashFromFile() fail,error:" + fault.Message, fault);
        }
    }

    static string Fixed(uint decimals, params float[] numbers) => Joined("{0:" + string.Format(DECIMAL_FORMAT, decimals) + "}", numbers);

    static string Joined(string format, params float[] numbers) =>
        string.Join(VECTOR_SEP, numbers.Select(number => string.Format(CultureInfo.InvariantCulture, format, number)));

    static float[] Parts(string? text)
    {
        var numbers = new float[4];
        if (string.IsNullOrEmpty(text)) return numbers;
        var parts = text.Split(VECTOR_SEP);
        for (var i = 0; i < Math.Min(parts.Length, numbers.Length); i++) numbers[i] = StaticFloatPrase.FloatPrase(parts[i]);
        return numbers;
    }
}
