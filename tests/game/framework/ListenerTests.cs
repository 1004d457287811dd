/*
 * Checks how presses and drags travel down through overlapping elements. Each test puts listeners
 * on some of them, makes the same input at the shared centre and compares the names in the order
 * they were told.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

/// <summary>Four elements on top of each other: front, plain, middle, back.</summary>
public class ListenerTests : InterfaceTest
{
    readonly Node back, middle, front;
    string told = "";

    public ListenerTests()
    {
        // Created from back to front, as a later element lies above an earlier one.
        back = Element("back", Sheet, 0, 0, 400, 400).Node;
        middle = Element("middle", Sheet, 0, 0, 400, 400).Node;
        Element("plain", Sheet, 0, 0, 400, 400);
        front = Element("front", Sheet, 0, 0, 400, 400).Node;
    }

    void Tell(Node node) => told += node.Name + " ";

    /// <summary>
    /// The depth counts elements, with or without a listener: 2 ends at plain, which tells nothing,
    /// and 3 reaches middle. With 0 there is no limit, but middle has a listener with the default
    /// depth and keeps the press from back.
    /// </summary>
    [Theory]
    [InlineData(1, null, "front ")]
    [InlineData(2, null, "front ")]
    [InlineData(3, null, "front middle ")]
    [InlineData(0, null, "front middle ")]
    [InlineData(0, "back", "front back ")]
    [InlineData(0, "plain", "front ")]
    public void A_press_is_passed_on_by_depth_or_by_name(int num, string? name, string expected)
    {
        var listener = name == null ? UUIEventMultListener.Get(front, num) : UUIEventMultListener.Get(front, [name]);
        listener.OnDown = UUIEventMultListener.Get(middle).OnDown = UUIEventMultListener.Get(back).OnDown = Tell;
        Press(0, 0);
        Assert.Equal(expected, told);
    }

    [Fact]
    public void Listeners_that_all_pass_on_hear_a_press_once_each()
    {
        foreach (var node in new[] { front, middle, back }) UUIEventMultListener.Get(node, 0).OnDown = Tell;
        Press(0, 0);
        Assert.Equal("front middle back ", told);
    }

    [Theory]
    [InlineData(1, "front ")]
    [InlineData(3, "front middle ")]
    [InlineData(0, "front middle back ")]
    public void A_drag_goes_on_to_all_elements_within_the_depth(int num, string each)
    {
        foreach (var node in new[] { front, middle, back })
        {
            // Front alone gets the tested depth; the others have 1, and yet 0 reaches back, so a
            // drag goes by the depth of the element that was hit.
            var listener = UUDragEventMultListener.Get(node, node == front ? num : 1);
            listener.OnBeginDragWithData = listener.OnDragWithData = listener.OnEndDragWithData = (own, _) => Tell(own);
        }
        Press(0, 0);
        Move(100, 0);
        Release(100, 0);
        // Begin, drag and end each run through the same elements, hence three times.
        Assert.Equal(each + each + each, told);
    }
}
