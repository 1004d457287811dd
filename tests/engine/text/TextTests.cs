using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class TextTests : InterfaceTest
{
    /// <summary>An alphabet of two signs, 100 and 50 wide; a blank is 38.</summary>
    public TextTests()
    {
        WriteAlphabet("M0 0 L0 -100");
        Build();
    }

    void WriteAlphabet(string strokesOfB) => Write("ui/letters.svg", $"""
        <svg xmlns:inkscape="http://www.inkscape.org/namespaces/inkscape" stroke-width="10">
        <g inkscape:label="A"><path d="M0 0 L90 -100"/><g inkscape:label="next" transform="translate(100 0)"/></g>
        <g inkscape:label="B"><path d="{strokesOfB}"/><g inkscape:label="next" transform="translate(50 0)"/></g>
        </svg>
        """);

    [Fact]
    public void An_alphabet_with_a_sign_that_nobody_drew_is_refused()
    {
        WriteAlphabet("");
        Assert.Equal("ui/letters.svg:3: B has no strokes, or some that can't be read", Assert.Single(Faults()));
    }

    [Theory]
    [InlineData("AAA", 0, 300, 1)]
    [InlineData("AA\nB", 0, 200, 2)]
    [InlineData("A\n\nB", 0, 100, 3)]
    [InlineData("AA AA", 450, 438, 1)]
    [InlineData("AA AA", 430, 200, 2)]
    [InlineData("AA AA ", 438, 438, 1)]          // the blank may stick out
    [InlineData("B AAA B", 320, 300, 3)]         // a word doesn't fit behind another: it goes on whole
    [InlineData("AAAAA", 250, 200, 3)]           // a word longer than a line
    [InlineData("", 100, 0, 0)]
    public void Lines_break_between_words(string text, float room, float width, int lines)
    {
        var writing = new Writing();
        writing.Lay(text, room, 0);
        Assert.Equal(new Vector2(width, lines * Letters.LineHeight), writing.Size);
    }

    [Fact]
    public void Chinese_breaks_anywhere_but_not_before_a_full_stop()
    {
        var writing = new Writing();
        writing.Lay("大", 0, 0);
        var one = writing.Size.X;
        writing.Lay("大大大。", 3.5f * one, 0);
        Assert.Equal(new Vector2(2 * one, 2 * Letters.LineHeight), writing.Size);
    }

    [Fact]
    public void Its_rectangle_grows_with_what_is_written()
    {
        var label = Rect("label", Sheet, 0, 0, 300, 10).Node.Add(new Label { Size = 150, Spacing = 10 });
        label.Node.Add(new SizeFitter { FitsHeight = true });
        label.Text = "AAA A";
        Assert.Equal(new Vector2(300, 300), label.Node.Get<RectTransform>()!.Size);
        Assert.Equal(new Vector2(3 * 110 + 48 + 100, 300), label.PreferredSize);

        label.Leading = 1.5f;
        Assert.Equal(new Vector2(300, 375), label.Node.Get<RectTransform>()!.Size);
    }

    [Fact]
    public void What_nobody_can_write_is_an_empty_box()
    {
        Log.RethrowFaults = false;
        var writing = new Writing();
        writing.Lay("\U000F1234A", 0, 0);
        Assert.True(writing.Size.X > 140);
    }

    [Fact]
    public void Writing_that_rests_allocates_nothing()
    {
        Rect("label", Sheet, 0, 0, 300, 300).Node.Add(new Label { Text = "AAA AB" });
        var eye = World.Drawing.Cameras[0];
        Ticks(2);
        Assert.Equal(0, Allocations.LeastOf(() =>
        {
            for (var i = 0; i < 10; i++) World.Drawing.Show(eye);
        }));
    }
}
