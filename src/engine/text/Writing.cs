using System.Numerics;
using System.Text;

namespace QuorrinWorld.Engine;

/// <summary>
/// The cached line layout of a text. Lengths are in glyph units, in which capitals are 100 high.
/// </summary>
sealed class Writing
{
    const float Rounding = 0.1f;

    readonly record struct Placed(Rune Sign, int Line, float X);

    readonly List<Placed> signs = [];
    readonly List<float> widths = [];
    (string Text, float Room, float Spacing) laid;

    Matrix3x2 lastPose;
    int pixels;

    static Letters Letters => World.Current.Letters;

    /// <summary>From one baseline to the next, in line heights.</summary>
    public float Leading { get; set; } = 1;

    /// <summary>Width of the longest line, and the height of all.</summary>
    public Vector2 Size => new(widths.Count > 0 ? widths.Max() : 0, HeightInLines * Letters.LineHeight);

    float HeightInLines => widths.Count > 0 ? 1 + (widths.Count - 1) * Leading : 0;

    /// <summary>Lays the text out, unless nothing has changed since the last call.</summary>
    /// <param name="room">How long a line may get; 0 when only the text itself breaks lines.</param>
    public void Lay(string text, float room, float spacing)
    {
        if (laid == (text, room, spacing)) return;
        laid = (text, room, spacing);
        signs.Clear();
        widths.Clear();

        var (line, lineStart, breakAt) = (0, 0, 0);
        var x = 0f;
        Rune before = default;
        foreach (var sign in text.EnumerateRunes())
        {
            if (MayBreak(before, sign)) breakAt = signs.Count;
            before = sign;
            if (sign.Value == '\n')
            {
                (line, x, lineStart, breakAt) = (line + 1, 0, signs.Count, signs.Count);
                continue;
            }
            var width = Letters.WidthOf(sign);
            if (room > 0 && x + width > room + Rounding && signs.Count > lineStart && !Rune.IsWhiteSpace(sign))
            {
                if (breakAt == lineStart) breakAt = signs.Count;    // a word longer than a line breaks anywhere
                x = CarryOver(breakAt, x);
                (line, lineStart) = (line + 1, breakAt);
            }
            signs.Add(new Placed(sign, line, x));
            x += width + spacing;
        }
        MeasureLines(line + 1);
    }

    /// <summary>Moves the glyphs from an index on to the next line, and returns the pen's x there.</summary>
    float CarryOver(int from, float x)
    {
        if (from == signs.Count) return 0;
        var start = signs[from].X;
        for (var i = from; i < signs.Count; i++) signs[i] = new Placed(signs[i].Sign, signs[i].Line + 1, signs[i].X - start);
        return x - start;
    }

    /// <summary>Blanks at the end of a line don't count.</summary>
    void MeasureLines(int count)
    {
        if (signs.Count == 0) return;
        for (var line = 0; line < count; line++) widths.Add(0);
        foreach (var (sign, line, x) in signs)
            if (!Rune.IsWhiteSpace(sign)) widths[line] = Math.Max(widths[line], x + Letters.WidthOf(sign));
    }

    static bool MayBreak(Rune before, Rune sign) =>
        Rune.IsWhiteSpace(before)
            || (IsIdeograph(before) || IsIdeograph(sign))
            && !"，。！？、；：）》”’…".Contains(sign.ToString())
            && !"（《“‘".Contains(before.ToString());

    static bool IsIdeograph(Rune sign) => sign.Value is >= 0x2E80 and < 0xE000 or >= 0xF900 and < 0xFB00 or >= 0xFF00 and < 0xFFF0;

    /// <summary>Draws the text into a rectangle of a node.</summary>
    /// <param name="height">Of a line, in the node's own units.</param>
    /// <param name="spread">Added per preceding character of the line, in the node's own units.</param>
    public void Paint(DrawList list, in Box place, float height, Alignment alignment, in Matrix3x2 toWorld, Color color, float spread = 0)
    {
        if (signs.Count == 0 || color.A <= 0) return;
        var isAtRest = toWorld == lastPose;
        lastPose = toWorld;
        ChooseSize(height, toWorld, list.Camera, isAtRest);
        var painted = Letters.AtSize(pixels);
        var grid = isAtRest && toWorld is { M12: 0, M21: 0 } ? new PixelGrid(list, toWorld) : default(PixelGrid?);
        var unit = height / Letters.LineHeight;
        var share = alignment.Share();
        var top = place.Max.Y - (place.Size.Y - HeightInLines * height) * share.Y;
        var lineStart = 0;
        for (var i = 0; i < signs.Count; i++)
        {
            var (sign, line, x) = signs[i];
            if (line != signs[lineStart].Line) lineStart = i;
            var letter = painted[sign];
            if (letter.Picture == null) continue;
            var left = place.Min.X + (place.Size.X - widths[line] * unit) * share.X;
            var pen = new Vector2(left + x * unit + (i - lineStart) * spread, top - line * Leading * height - Letters.Baseline * unit);
            if (grid is { } lines) pen = lines.Nearest(pen);
            list.Add(letter.Picture, new Box(pen + letter.Place.Min * unit, pen + letter.Place.Max * unit), toWorld, color);
        }
    }

    /// <summary>
    /// Chooses the line height in window pixels. While the text is scaled, a few sizes are reused; at rest it gets the exact one.
    /// </summary>
    void ChooseSize(float height, in Matrix3x2 toWorld, Camera camera, bool isAtRest)
    {
        var exact = new Vector2(toWorld.M21, toWorld.M22).Length() * height * camera.PixelsPerUnit;
        if (isAtRest || pixels == 0) pixels = Math.Max(1, (int)MathF.Round(exact));
        else if (exact > pixels * 1.25f || exact < pixels * 0.5f) pixels = (int)MathF.Pow(2, MathF.Ceiling(MathF.Log2(Math.Max(1, exact))));
    }

    /// <summary>The window's pixel grid in a node's space. Glyphs that begin on a whole pixel have clean edges.</summary>
    readonly struct PixelGrid(DrawList list, in Matrix3x2 toWorld)
    {
        readonly Vector2 size = new Vector2(toWorld.M11, toWorld.M22) * list.Camera.PixelsPerUnit;
        readonly Vector2 origin = (toWorld.Translation - list.View.Min) * list.Camera.PixelsPerUnit;

        public Vector2 Nearest(Vector2 place)
        {
            var onScreen = place * size + origin;
            return (new Vector2(MathF.Round(onScreen.X), MathF.Round(onScreen.Y)) - origin) / size;
        }
    }
}
