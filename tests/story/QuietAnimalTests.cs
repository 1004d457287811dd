namespace QuorrinWorld.Tests;

/// <summary>Fish, insects, the pen, the dream bubble and robots go on by themselves for ever, so they must make no garbage.</summary>
public class QuietAnimalTests : StoryTest
{
    [Theory]
    [InlineData(17)]
    [InlineData(18)]
    [InlineData(30)]
    [InlineData(32)]
    public void Half_a_minute_in_which_nobody_touches_anything_allocates_nothing(int scene)
    {
        Enter(scene);
        Assert.Equal(0, Allocations.LeastOf(() =>
        {
            for (var tick = 0; tick < 30 * 60; tick++) World.Tick();
        }));
    }
}
