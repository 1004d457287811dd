using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>For texts whose length the layout can't know.</summary>
static class FittedText
{
    const float SmallestSize = 20, ShrinkStep = 0.92f;

    /// <summary>Sets a label's text, and shrinks the writing until its lines fit the label's rectangle.</summary>
    public static void ShowFitted(this Label label, string text)
    {
        var height = label.Node.Get<RectTransform>()!.Size.Y;
        label.Text = text;
        while (label.PreferredSize.Y > height && label.Size > SmallestSize) label.Size *= ShrinkStep;
    }
}
