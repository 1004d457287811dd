/*
 * Renders one drawing twice and compares the pixels: once through builder, world and offscreen
 * painter, and once by Svg.Skia alone, which serves as the reference. Both pictures must have the
 * same size and byte layout, since they are compared byte by byte.
 */
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using SkiaSharp;
using Svg.Skia;

namespace QuorrinWorld.Tests;

/// <summary>A drawing that has gone through builder, atlas and painter still looks as it does in a drawing program.</summary>
public class LikenessTests : WorldTest
{
    const int Side = 400;

    /// <summary>
    /// The duck combines what can go wrong on the way: a fading gradient, a clipped shape that is
    /// used again, turned groups inside turned groups, and a hat that is switched off. If the hat
    /// were drawn, a black block of some 190 x 160 pixels would show.
    /// </summary>
    const string Duck = """
        <svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink"
            xmlns:inkscape="http://www.inkscape.org/namespaces/inkscape" width="400" height="400" viewBox="-200 -200 400 400">
        <defs>
          <radialGradient id="glow">
            <stop offset="0" stop-color="#FACB58" stop-opacity=".9"/>
            <stop offset="1" stop-color="#FACB58" stop-opacity="0"/>
          </radialGradient>
          <path id="egg" d="M0-90C70-90 110-20 110 30 110 80 60 100 0 100S-110 80-110 30C-110-20-70-90 0-90Z"/>
          <clipPath id="in"><use xlink:href="#egg"/></clipPath>
        </defs>
        <g inkscape:label="glow"><circle r="190" fill="url(#glow)"/></g>
        <g inkscape:label="body" transform="translate(10 40)">
          <use xlink:href="#egg" fill="#E99F3E"/><g clip-path="url(#in)"><use xlink:href="#egg" x="-10" y="-7" fill="#FACB58"/></g>
          <g inkscape:label="wing" transform="translate(60 0) rotate(35)"><ellipse cx="20" cy="20" rx="50" ry="24" fill="#B5653A"/>
            <g inkscape:label="tip" transform="translate(50 30) rotate(-60)">
                <path d="M0 0L40 5" stroke="#402A3A" stroke-width="7" stroke-linecap="round"/></g>
          </g>
          <g inkscape:label="hat" display="none"><rect width="200" height="200"/></g>
        </g>
        <g inkscape:label="eye" transform="translate(-25 -10)">
            <ellipse rx="8.5" ry="11" fill="#402A3A"/><circle cx="-3" cy="-4" r="3.25" fill="#FFF"/></g>
        </svg>
        """;

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    [InlineData(1, 0.9f)]    // in a window that is smaller than the screen
    public void A_drawing_looks_in_the_game_as_it_was_drawn(int pageDensity, float windowScale)
    {
        Write("room/duck.svg", Duck);
        Build(sharp: pageDensity == 2);
        World.Screen.Settle(Side, Side, density: pageDensity);
        // Half the side in world units makes the view exactly 400 drawing pixels high, so the duck
        // fills the picture as it does in the reference.
        new Node("eye").Add(new Camera { Background = Color.White, OrthographicSize = Side * Picture.UnitsPerPixel / 2 });
        World.Assets.Instantiate("room/duck");
        using var offscreen = new Offscreen();
        using var seen = offscreen.Render(World, windowScale);
        using var drawn = Drawn(windowScale);

        var (sum, wrong) = (0L, 0);
        foreach (var (a, b) in seen.Bytes.Zip(drawn.Bytes))
        {
            sum += Math.Abs(a - b);
            if (Math.Abs(a - b) > 48) wrong++;
        }
        // The lower bound matters too: a mean difference under 0.3 would say that the grain is
        // missing.
        Assert.InRange(sum / (double)seen.ByteCount, 0.3, 2);    // the grain of the paper is all that may differ
        // One byte in ten thousand may be far off, as at an edge. At scale 1 that is 64 of 400 x
        // 400 x 4 = 640,000 bytes.
        Assert.InRange(wrong, 0, seen.ByteCount / 10_000);
    }

    /// <summary>
    /// The canvas is scaled before the picture is drawn, so shapes are rendered at the final size
    /// and not enlarged afterwards. The caller disposes of the bitmap.
    /// </summary>
    static SKBitmap Drawn(float scale)
    {
        using var drawing = new SKSvg();
        var side = (int)(Side * scale);
        var bitmap = new SKBitmap(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.White);
        canvas.Scale(scale);
        canvas.DrawPicture(drawing.FromSvg(Duck));
        return bitmap;
    }
}
