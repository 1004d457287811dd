using System.Reflection;
using QuorrinWorld.Desktop;

namespace QuorrinWorld.Tests;

public class RefusalTests
{
    /// <summary>The game lists its own classes at the start, and that throws when some of them can't be read.</summary>
    [Fact]
    public void Classes_that_cannot_be_read_are_told_as_damaged_files() =>
        Assert.True(Refusal.IsOfProgramFiles(new TypeInitializationException("Any", new ReflectionTypeLoadException([], []))));
}
