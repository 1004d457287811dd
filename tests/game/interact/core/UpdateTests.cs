using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests.Interact;

public class UpdateTests : RoomTest
{
    [Fact]
    public void What_is_gone_with_an_update_is_not_missed()
    {
        var errors = new List<string>();
        Put("cup", -1, -3.3f);
        Assert.StartsWith("tray", Where("cup"));
        Log.Sink = errors.Add;
        Update(("unit 6 tray", "unit 8 tray"), ("unit 12 plate", "unit 16 plate"));
        Assert.DoesNotContain(errors, line => line.Contains("find the id"));
        Assert.StartsWith("table", Where("book"));
    }
}
