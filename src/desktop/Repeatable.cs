using System.Globalization;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Desktop;

/// <summary>Fixes a world's random numbers and its date, so that the same input gives the same game again.</summary>
/// <param name="Seed">Null leaves the random numbers free.</param>
/// <param name="Date">The date and time of the first tick; null leaves the system's calendar.</param>
sealed record Repeatable(int? Seed, DateTime? Date)
{
    /// <summary>Reads <c>QUORRIN_SEED=7</c> and <c>QUORRIN_DATE=2027-05-12T15:00</c>. A player sets neither.</summary>
    /// <exception cref="FormatException">One of them is set and can't be read.</exception>
    public static Repeatable FromEnvironment() => new(Read<int>("QUORRIN_SEED"), Read<DateTime>("QUORRIN_DATE"));

    static T? Read<T>(string name) where T : struct, IParsable<T> =>
        Environment.GetEnvironmentVariable(name) is { Length: > 0 } text ? T.Parse(text, CultureInfo.InvariantCulture) : null;

    /// <summary>Call this before the game begins in the world.</summary>
    public void ApplyTo(World world)
    {
        if (Seed is { } seed) world.Random = new Random(seed);
        if (Date is { } date) world.Clock.Calendar = () => date.AddSeconds(world.Clock.Real);
    }
}
