using QuorrinWorld.Desktop;
using Xunit.Abstractions;

[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestCollectionOrderer("QuorrinWorld.Tests.OrderByName", "QuorrinWorld.Tests")]

namespace QuorrinWorld.Tests;

/// <summary>What makes one run of the tests the same as the next: its seed and its date. The environment can name others.</summary>
static class TestRun
{
    static readonly Repeatable Asked = Repeatable.FromEnvironment();

    public static int Seed { get; } = Asked.Seed ?? 1;

    /// <summary>Every world of a test begins with this. The date is an afternoon on which no feast is near.</summary>
    public static Repeatable Start { get; } = new(Seed, Asked.Date ?? new DateTime(2027, 5, 12, 15, 0, 0));

    /// <summary>How long a test waits for another thread or process. Only a hang takes so long, however busy the machine is.</summary>
    public static TimeSpan Hang { get; } = TimeSpan.FromMinutes(5);

    /// <summary>A number from the environment by which a test goes on for longer; null when it isn't set.</summary>
    public static int? Setting(string name) => Environment.GetEnvironmentVariable(name) is { Length: > 0 } text ? int.Parse(text) : null;

    /// <summary>Random numbers for a test's own choices, in place of <see cref="Random.Shared"/>.</summary>
    /// <param name="salt">Gives the cases of one test different numbers.</param>
    public static Random NewRandom(int salt = 0) => new(unchecked(Seed * 7919 + salt));
}

/// <summary>Runs the test classes by name. By itself xunit shuffles them, and a static field could then fail one run in ten.</summary>
public sealed class OrderByName : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> testCollections) =>
        testCollections.OrderBy(collection => collection.DisplayName, StringComparer.Ordinal);
}
