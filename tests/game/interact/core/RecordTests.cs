using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests.Interact;

public class RecordTests : PlayTest
{
    /// <summary>The arguments of a record's constructor must be called like what is written down of it.</summary>
    [Fact]
    public void What_any_behaviour_remembers_can_be_read_again()
    {
        Open();
        foreach (var kind in NamedClasses.Implementing(typeof(ITazuDirty)))
        {
            var record = (ITazuDirty)Activator.CreateInstance(kind, 2006001)!;
            Assert.True(SaveJson.TryRead<ITazuDirty>(SaveJson.Write(record), out var read), kind.Name);
            Assert.IsType(kind, read);
        }
    }
}
