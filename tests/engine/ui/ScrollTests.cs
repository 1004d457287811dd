/*
 * Checks a horizontal ScrollView under the finger and after it lets go. The constructor hangs a
 * content 3000 wide in a view of 1000, so it can go 1000 to either side of the middle. The tests
 * drag it or set its position, then let ticks pass, 60 to a second, in which it glides, springs
 * back or rests.
 */
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class ScrollTests : InterfaceTest
{
    readonly ScrollView scroll;
    readonly RectTransform view, content;

    public ScrollTests()
    {
        view = Element("view", Sheet, 0, 0, 1000, 200);
        content = Rect("content", view, 0, 0, 3000, 200);
        scroll = view.Node.Add(new ScrollView { Content = content, Vertical = false });
    }

    [Fact]
    public void A_flung_list_glides_on_slows_down_and_stops()
    {
        var moves = 0;
        scroll.Changed += _ => moves++;
        Press(0, 0);
        for (var x = 20; x <= 200; x += 20) Move(x, 30);
        Near(new(200, 0), content.AnchoredPosition);    // it stays under the finger, and on its own axis
        Release(200, 30);
        Assert.InRange(scroll.Velocity.X, 900, 1250);    // 20 pixels a tick are 1200 a second

        Ticks(30);
        var (place, speed) = (content.AnchoredPosition.X, scroll.Velocity.X);
        Assert.InRange(place, 400, 800);
        Ticks(30);
        // Half a second leaves about 37 % of the speed. Even from 1250 the whole glide is then
        // some 625 long, so the end at 1000 is not reached and cannot disturb the measurement.
        Assert.InRange(scroll.Velocity.X / speed, 0.35f, 0.38f);
        Ticks(400);
        Assert.Equal(Vector2.Zero, scroll.Velocity);
        var movesUntilRest = moves;
        Ticks(10);
        Assert.Equal(movesUntilRest, moves);
    }

    [Theory]
    [InlineData(ScrollMovement.Free, 1400, 1400)]
    [InlineData(ScrollMovement.Clamped, 1000, 1000)]
    [InlineData(ScrollMovement.Elastic, 1180, 1000)]
    public void Beyond_its_end_it_does_as_it_was_told(ScrollMovement movement, float held, float settled)
    {
        scroll.Movement = movement;
        // Zero is the left end, with the content at 1000, so a pull to the right goes beyond it.
        // Of the 400 units free movement takes all, clamped none and elastic 180.
        scroll.NormalizedPosition = Vector2.Zero;
        Press(0, 0);
        Move(400, 0);
        Near(new(held, 0), content.AnchoredPosition, 1);
        Ticks(60);    // the finger rests before it lets go
        Release(400, 0);
        Ticks(90);
        Near(new(settled, 0), content.AnchoredPosition);
    }

    [Fact]
    public void Its_ends_rest_beside_what_covers_the_view()
    {
        scroll.Margin = new Edges(300, 100, 0, 0);
        foreach (var (to, left) in new[] { (900, -200f), (-3000, -2600f) })
        {
            Press(0, 0);
            Move(to / 2, 0);
            Move(to, 0);
            Release(to, 0);
            Ticks(180);
            // Minus half its width gives the content's left edge. It rests at -500 + 300 = -200;
            // at the other end the right edge rests at 500 - 100 = 400, so the left one is at
            // -2600.
            Near(new(left, 0), content.AnchoredPosition + new Vector2(-1500, 0));
        }
    }

    [Fact]
    public void It_can_be_told_where_to_be()
    {
        scroll.NormalizedPosition = new(0.25f, 0);
        // The way from end to end is 2000 long: 1000 - 0.25 * 2000 = 500.
        Near(new(500, 0), content.AnchoredPosition);
        Ticks(5);
        Near(new(0.25f, 0), scroll.NormalizedPosition);
        content.SizeDelta = new(600, 200);    // all of it can be seen: it rests in the middle
        Ticks(90);
        Near(Vector2.Zero, content.AnchoredPosition);
    }

    [Fact]
    public void Another_content_can_take_over_under_the_finger()
    {
        Press(0, 0);
        Move(100, 0);
        var other = Rect("other", view, -200, 0, 3000, 200);
        scroll.Content = other;
        Move(150, 0);
        Near(new(100, 0), content.AnchoredPosition);
        // Only the 50 units since the change count for the new content: -200 + 50.
        Near(new(-150, 0), other.AnchoredPosition);

        // Switching it off drops the drag, and switching it on does not pick it up again, though
        // the finger is still down.
        view.Node.Get<ScrollView>()!.Enabled = false;
        view.Node.Get<ScrollView>()!.Enabled = true;
        Move(300, 0);
        Near(new(-150, 0), other.AnchoredPosition);
    }
}
