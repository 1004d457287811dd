using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Rooms as they are entered on the narrowest screen, which is one of 4:3.</summary>
public class FirstGlanceTests : MealTest
{
    const int Width = 1440, Edge = 50;

    /// <summary>Whatever is carried nearer to the edge scrolls the room away under it.</summary>
    const int ScrollingEdge = TazuInteractManager.VIEWPORT_BORDER_THRESHOULD;

    [Theory]
    [InlineData(21, "wheel_button", "btn", Edge)]
    [InlineData(30, "table", "paper/1", Edge)]
    [InlineData(36, "buttons", "1", Edge)]
    [InlineData(36, "buttons", "3", Edge)]
    [InlineData(40, "lift_cabin", "", ScrollingEdge)]
    [InlineData(18, "kennel", "", ScrollingEdge)]
    public void What_starts_the_main_toy_is_in_sight(int scene, string toy, string part, int edge)
    {
        Do($"screen {Width} 1080");
        Enter(scene);
        Assert.InRange(OnScreen(NodeOf(toy, part).Position).X, edge, Width - edge);
    }
}
