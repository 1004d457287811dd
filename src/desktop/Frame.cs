using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Desktop;

/// <summary>Where the picture lies in a window of any shape: as large as it can be, in the middle.</summary>
readonly record struct Frame(Vector2 Corner, float Scale, Vector2 Picture)
{
    public static Frame Fit(Screen screen, Vector2 window)
    {
        var picture = new Vector2(screen.Width, screen.Height);
        var scale = Math.Min(window.X / picture.X, window.Y / picture.Y);
        return new Frame((window - picture * scale) / 2, scale, picture);
    }

    /// <summary>In the window's pixels, counted from below.</summary>
    public PixelArea Area => new(Round(Corner.X), Round(Corner.Y), Round(Picture.X * Scale), Round(Picture.Y * Scale));

    /// <summary>Converts a window pixel (y down) to a logical one (y up). Points on the bars lie outside the picture.</summary>
    public Vector2 ToPicture(Vector2 windowPoint)
    {
        var fromTop = (windowPoint - Corner) / Scale;
        return fromTop with { Y = Picture.Y - fromTop.Y };
    }

    static int Round(float pixels) => (int)MathF.Round(pixels);
}
