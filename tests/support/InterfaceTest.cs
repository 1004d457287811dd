using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

/// <summary>A test with an empty canvas that fills the screen, and a finger for it. One pixel of the canvas is one of the screen.</summary>
public abstract class InterfaceTest : WorldTest
{
    protected InterfaceTest()
    {
        var eye = new Node("UICamera").Add<Camera>();
        eye.Sees.Clear();
        eye.Sees.Add(Layer.UI);
        var sheet = new Node("UICanvas") { Layer = Layer.UI };
        Sheet = sheet.Add<RectTransform>();
        Canvas = sheet.Add<Canvas>();
    }

    protected RectTransform Sheet { get; }
    protected Canvas Canvas { get; }

    /// <summary>A rectangle whose middle lies so far from the middle of its parent.</summary>
    protected static RectTransform Rect(string name, RectTransform parent, float x, float y, float width, float height)
    {
        var rect = new Node(name, parent.Node).Add<RectTransform>();
        (rect.AnchoredPosition, rect.SizeDelta) = (new(x, y), new(width, height));
        return rect;
    }

    /// <summary>The same, and it takes touches.</summary>
    protected static RectTransform Element(string name, RectTransform parent, float x, float y, float width, float height)
    {
        var rect = Rect(name, parent, x, y, width, height);
        rect.Node.Add<EmptyGraphic>();
        return rect;
    }

    protected void Press(float x, float y, int finger = 0) => Then(() => World.Fingers.Press(finger, OnScreen(x, y)));

    protected void Move(float x, float y, int finger = 0) => Then(() => World.Fingers.Move(finger, OnScreen(x, y)));

    protected void Release(float x, float y, int finger = 0) => Then(() => World.Fingers.Release(finger, OnScreen(x, y)));

    void Then(Action input)
    {
        input();
        World.Tick();
    }

    /// <summary>From the middle of the canvas.</summary>
    protected static Vector2 OnScreen(float x, float y) => new(960 + x, 540 + y);

    protected static void Near(Vector2 expected, Vector2 actual, float tolerance = 0.01f) =>
        Assert.True(Vector2.Distance(expected, actual) <= tolerance, $"expected {expected}, got {actual}");

    protected static Vector2 PlaceOf(Node node) => node.Position.AsVector2();
}
