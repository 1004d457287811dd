using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class ControlTests : InterfaceTest
{
    [Fact]
    public void A_slider_jumps_to_a_press_follows_a_drag_and_stops_at_its_ends()
    {
        var track = Element("track", Sheet, 0, 0, 400, 40);
        var handle = Rect("handle", track, 0, 0, 40, 40);
        var slider = track.Node.Add(new Slider { Max = 8, WholeNumbers = true });
        var heard = new List<float>();
        slider.Changed += heard.Add;

        Press(-110, 0);
        Near(new(-1, 0), PlaceOf(handle.Node));
        Move(40, 90);
        Move(45, 90);
        Release(500, 0);
        Assert.Equal([2, 5, 8], heard);

        slider.Interactable = false;
        Press(0, 0);
        Assert.Equal(8, slider.Value);
    }

    [Fact]
    public void An_image_with_a_border_stretches_only_its_middle()
    {
        var picture = World.Drawing.LivePictures.Add("frame", new byte[40 * 40 * 4], 40, 40);
        Rect("frame", Sheet, 0, 0, 400, 100).Node.Add(new Image { Picture = picture, Border = 10 });
        var corners = World.Drawing.Show(Canvas.Camera!).Vertices.ToArray();
        Assert.Equal([-200, -190, 190, 200], corners.Select(corner => MathF.Round(corner.Position.X * 100)).Distinct().Order());
        Assert.Equal([-50, -40, 40, 50], corners.Select(corner => MathF.Round(corner.Position.Y * 100)).Distinct().Order());
        var texels = corners.Select(corner => MathF.Round(corner.Texel.X)).Distinct().Order().ToList();
        Assert.Equal([0, 10, 30, 40], texels.Select(texel => texel - texels[0]));
    }

    [Fact]
    public void A_scrollbar_and_its_view_follow_each_other()
    {
        var frame = Element("list", Sheet, 0, 200, 400, 100);
        var view = frame.Node.Add(new ScrollView { Vertical = false, Content = Rect("content", frame, 0, 0, 1600, 100) });
        var track = Element("bar", Sheet, 0, 0, 400, 40);
        var handle = Rect("handle", track, 0, 0, 0, 40);
        var bar = track.Node.Add(new Scrollbar { View = view });
        World.Tick();
        Assert.Equal((0.5f, 100f), (bar.Value, handle.Size.X));

        Press(40, 0);    // on the handle, off its middle: nothing jumps
        Assert.Equal(0.5f, view.NormalizedPosition.X, 0.001f);
        Release(115, 0);
        Assert.Equal(0.75f, view.NormalizedPosition.X, 0.001f);

        view.Velocity = new(600, 0);
        Ticks(10);
        Assert.NotEqual(0, view.Velocity.X);
        Assert.Equal(view.NormalizedPosition.X, bar.Value, 0.001f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_field_takes_the_keys_from_a_click_until_enter_or_a_press_elsewhere(bool endsByEnter)
    {
        var box = Element("name", Sheet, 0, 0, 400, 80);
        var label = Rect("text", box, 0, 0, 400, 80).Node.Add<Label>();
        var input = box.Node.Add(new InputField { Limit = 4 });
        var ended = new List<string>();
        input.EditEnded += ended.Add;

        World.Keyboard.Type("early");
        Press(0, 0);
        Release(0, 0);
        World.Keyboard.Erase();
        World.Keyboard.Type("Mia🐰🐰");
        Assert.Equal("Mia🐰|", label.Text);
        World.Keyboard.Erase();
        if (endsByEnter) World.Keyboard.Enter();
        else Press(500, 0);
        World.Keyboard.Type("late");

        Assert.Equal(["Mia"], ended);
        Assert.Equal("Mia", label.Text);
    }
}
