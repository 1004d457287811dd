using System.Numerics;
using System.Runtime.InteropServices;

namespace QuorrinWorld.Engine;

/// <summary>One corner of a quad, as the graphics card gets it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    /// <summary>In the world.</summary>
    public Vector2 Position;

    /// <summary>In pixels of the page, from its upper left corner.</summary>
    public Vector2 Texel;

    /// <summary>Premultiplied, red in the lowest byte.</summary>
    public uint Color;

    /// <summary>Index in <see cref="DrawList.Pages"/>.</summary>
    public ushort Page;

    /// <summary>The position on the paper grain, in logical pixels. The grain moves and turns with the quad.</summary>
    public ushort PaperX, PaperY;

    /// <summary>Strength of the paper grain, 65535 for 1.</summary>
    public ushort Grain;
}

/// <summary>A mask for the shader: masked quads are visible where the mask's picture is opaque.</summary>
/// <param name="ToTexel">From a place in the world to a pixel of the page.</param>
/// <param name="Area">The mask's rectangle on the page, in pixels.</param>
/// <param name="Page">Index in <see cref="DrawList.Pages"/>.</param>
public readonly record struct MaskShape(Matrix3x2 ToTexel, Box Area, int Page);

/// <summary>How a quad is blended with what is behind it.</summary>
public enum Blending
{
    /// <summary>Ordinary alpha blending.</summary>
    Over,

    /// <summary>Multiplies, which darkens.</summary>
    Shade,

    /// <summary>Brightens, by a factor of up to two.</summary>
    Light,
}

/// <summary>A run of quads that one draw call paints.</summary>
/// <param name="MaskCount">How many of <see cref="DrawList.Masks"/>, from the first one on, cut them; 0 when nothing does.</param>
/// <param name="Clip">Only what lies in this box of the world is painted.</param>
/// <param name="Coat">Covers the quads. Masks don't apply then.</param>
public readonly record struct DrawCommand(
    int FirstQuad, int QuadCount, int FirstMask, int MaskCount, Box? Clip, Blending Blending, Coat? Coat);

/// <summary>
/// One camera's quads from back to front, split into draw commands where mask, clip or blending change. Refilled for each frame
/// without allocating.
/// </summary>
public sealed partial class DrawList
{
    /// <summary>Cuts the opacity off a premultiplied colour, which is then added to what lies behind it.</summary>
    const uint WithoutOpacity = 0x00FFFFFF;

    static readonly Color PondWater = new(0.1f, 0.8f, 0.84f);

    readonly List<DrawCommand> commands = [];
    readonly List<Page> pages = [];
    readonly Dictionary<Page, ushort> pageNumbers = [];
    readonly Stack<Box> clips = [];
    readonly List<SpriteMask> activeMasks = [];
    readonly List<MaskShape> masks = [];
    Vertex[] vertices = new Vertex[4096];
    int vertexCount;
    Box seen;    // the view, cut to the current clip
    int layers;

    int openedAt;
    int maskCount;
    bool areMasksNew;    // the active masks differ from those last added to the list
    Box? clip;
    Look look;
    Blending blending;

    public Camera Camera { get; private set; } = null!;

    /// <summary>
    /// The part of the world that is painted: what the camera sees, moved to whole pixels of the window, so that things
    /// are sharp wherever the camera comes to rest.
    /// </summary>
    public Box View { get; private set; }

    /// <summary>Four for each quad: lower left, lower right, upper right, upper left.</summary>
    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, vertexCount);

    public ReadOnlySpan<DrawCommand> Commands => CollectionsMarshal.AsSpan(commands);

    public ReadOnlySpan<MaskShape> Masks => CollectionsMarshal.AsSpan(masks);

    /// <summary>All pages that the quads lie on.</summary>
    public IReadOnlyList<Page> Pages => pages;

    /// <summary>The strength of the shade that has been drawn so far, from 0 to 1.</summary>
    internal float Shade { get; set; }

    /// <summary>Node units for a logical pixel, of the renderer that is painting now.</summary>
    float UnitsPerPixel { get; set; }

    internal void Begin(Camera camera)
    {
        Camera = camera;
        View = seen = OnWholePixels(camera);
        layers = 0;
        foreach (var layer in camera.Sees) layers |= 1 << (int)layer;
        commands.Clear();
        pages.Clear();
        clips.Clear();
        masks.Clear();
        activeMasks.Clear();
        pageNumbers.Clear();
        vertexCount = openedAt = 0;
        Shade = 0;
        (maskCount, clip, blending, coat) = (0, null, Blending.Over, null);
    }

    static Box OnWholePixels(Camera camera)
    {
        var (view, pixels) = (camera.View, camera.PixelsPerUnit);
        return Box.Around(view.Center + Vector2.Round(view.Min * pixels) / pixels - view.Min, view.Size);
    }

    /// <summary>Sets up a renderer's material and masks, and lets the renderer add its quads.</summary>
    internal void Add(Renderer renderer)
    {
        var isCut = renderer.MaskInteraction == MaskInteraction.VisibleInside;
        if (isCut && activeMasks.Count == 0) return;
        var isEraser = renderer.Material.Shader == Shader.Eraser;
        Use(renderer.Material, renderer.OverridesInUse, isCut && !isEraser);
        UnitsPerPixel = renderer.UnitsPerPixel;
        if (renderer.OverridesInUse is { } own && own.Float(MaterialSettings.IsInWater) == 1)
            PaintInWater(renderer, own);
        else if (isEraser) Erase(renderer);
        else if (look.Paint is { } paint) PaintCoated(renderer, paint);
        else renderer.Paint(this);
    }

    /// <summary>Paints a renderer once more elsewhere, in its own colours under a strong light.</summary>
    internal void AddLit(Renderer renderer, Vector2 shift, Color light)
    {
        const int Strength = 4;    // enough for black hair
        var first = vertexCount;
        Use(renderer.Material, renderer.OverridesInUse);
        look = look with { Tint = light };
        renderer.Paint(this);
        foreach (ref var vertex in vertices.AsSpan(first, vertexCount - first)) vertex.Position += shift;
        for (var (quad, end) = (first, vertexCount); quad < end; quad += 4)
            for (var again = 1; again < Strength; again++)
            {
                var brighter = NextQuad();
                vertices.AsSpan(quad, 4).CopyTo(brighter);
                foreach (ref var vertex in brighter) vertex.Color &= WithoutOpacity;
            }
    }

    /// <summary>A renderer that the water line crosses is painted twice, under a clip for each side.</summary>
    void PaintInWater(Renderer renderer, MaterialSettings water)
    {
        var line = water.Float(MaterialSettings.WaterLine);
        var bounds = renderer.Bounds;
        var isCrossed = bounds.Min.Y < line && line < bounds.Max.Y;
        if (bounds.Max.Y > line) PaintPart(View with { Min = View.Min with { Y = line } });
        look = look with { Tint = look.Tint * UnderWater(water) };
        if (bounds.Min.Y < line) PaintPart(View with { Max = View.Max with { Y = line } });

        void PaintPart(Box side)
        {
            if (side.Min.Y >= side.Max.Y) return;    // the line lies outside the view
            if (isCrossed) PushClip(side);
            renderer.Paint(this);
            if (isCrossed) PopClip();
        }
    }

    /// <summary>Multiplied with what lies under water: half the water's colour, and the water behind shines through.</summary>
    static Color UnderWater(MaterialSettings water)
    {
        var color = water.Has(MaterialSettings.WaterColor) ? water.Color(MaterialSettings.WaterColor) : PondWater;
        return Color.Lerp(Color.White, color, 0.5f).WithAlpha(0.3f);
    }

    /// <summary>The picture that the present renderer draws over its own; null for none.</summary>
    internal Picture? Overlay => look.Overlay;

    /// <summary>Sets the material of the next quads. A canvas calls this for each of its graphics.</summary>
    /// <param name="isCut">The quads are only visible inside the active masks.</param>
    internal void Use(Material material, MaterialSettings? overrides, bool isCut = false)
    {
        look = Look.Of(material, overrides);
        PutOn(null);
        var newMaskCount = isCut ? activeMasks.Count : 0;
        if (maskCount == newMaskCount && !(isCut && areMasksNew) && blending == material.Blending) return;
        CloseCommand();
        (maskCount, blending) = (newMaskCount, material.Blending);
        if (isCut && areMasksNew) ListMasks();
    }

    /// <summary>Activates or deactivates a mask for the next quads.</summary>
    internal void Put(SpriteMask mask, bool isActive)
    {
        if (activeMasks.Contains(mask) == isActive) return;
        if (isActive) activeMasks.Add(mask);
        else activeMasks.Remove(mask);
        areMasksNew = true;
    }

    void ListMasks()
    {
        areMasksNew = false;
        foreach (var mask in activeMasks)
        {
            var isInvertible = Matrix3x2.Invert(mask.Node.ToWorld, out var toNode);
            masks.Add(isInvertible && mask.Picture is { } picture ? ShapeOf(picture, toNode) : default);
        }
    }

    MaskShape ShapeOf(Picture picture, in Matrix3x2 toNode)
    {
        var pageSize = new Vector2(picture.Page.Width, picture.Page.Height);
        var (place, area) = (picture.Place, new Box(picture.Area.Min * pageSize, picture.Area.Max * pageSize));
        var toTexel = toNode * Matrix3x2.CreateTranslation(-place.Min.X, -place.Max.Y)
            * Matrix3x2.CreateScale(area.Size / place.Size * new Vector2(1, -1)) * Matrix3x2.CreateTranslation(area.Min);
        return new MaskShape(toTexel, area, NumberOf(picture.Page));
    }

    internal void End() => CloseCommand();

    /// <summary>Whether the camera draws nodes of this layer.</summary>
    public bool Sees(Layer layer) => (layers & 1 << (int)layer) != 0;

    /// <summary>Adds a picture, stretched over a rectangle in a node's space.</summary>
    public void Add(Picture picture, in Box place, in Matrix3x2 toWorld, Color color) =>
        Add(picture, new Box(Vector2.Zero, Vector2.One), place, toWorld, color);

    /// <summary>Adds a part of a picture (from 0 to 1, 0,0 at its lower left), stretched over a rectangle in a node's space.</summary>
    public void Add(Picture picture, in Box part, in Box place, in Matrix3x2 toWorld, Color color)
    {
        if (picture.Pieces != null) AddCollage(picture, place, toWorld, color);
        else if (look.Shift == Vector2.Zero) AddPiece(picture, part, place, toWorld, color);
        else AddShifted(picture, part, place, toWorld, color);
    }

    void AddCollage(Picture collage, in Box place, in Matrix3x2 toWorld, Color color)
    {
        var (whole, before) = (collage.Place, look);
        var scale = place.Size / whole.Size;
        foreach (var piece in collage.Pieces!)
        {
            look = before with { Dye = piece.Dye };
            var corner = place.Min + (piece.Place.Min - whole.Min) * scale;
            Add(piece.Picture, new Box(corner, corner + piece.Place.Size * scale), toWorld, color);
        }
        look = before;
    }

    /// <summary>Adds a picture with a texture offset that wraps around, as up to four quads.</summary>
    void AddShifted(Picture picture, in Box part, in Box place, in Matrix3x2 toWorld, Color color)
    {
        var (min, max) = (part.Min + look.Shift, part.Max + look.Shift);
        for (var i = 0; i < 4; i++)
        {
            var tile = new Vector2(i % 2, i / 2);
            var piece = new Box(Vector2.Max(min, tile), Vector2.Min(max, tile + Vector2.One));
            if (piece.Size.X <= 0 || piece.Size.Y <= 0) continue;
            var scale = place.Size / part.Size;
            var target = new Box(place.Min + (piece.Min - min) * scale, place.Min + (piece.Max - min) * scale);
            AddPiece(picture, new Box(piece.Min - tile, piece.Max - tile), target, toWorld, color);
        }
    }

    void AddPiece(Picture picture, in Box part, in Box place, in Matrix3x2 toWorld, Color color)
    {
        var size = place.Max - place.Min;
        var origin = Vector2.Transform(place.Min, toWorld);
        var along = new Vector2(toWorld.M11, toWorld.M12) * size.X;
        var up = new Vector2(toWorld.M21, toWorld.M22) * size.Y;
        if (IsOutOfView(origin, along, up)) return;

        var quad = NextQuad();
        quad[0].Position = origin;
        quad[1].Position = origin + along;
        quad[2].Position = origin + along + up;
        quad[3].Position = origin + up;
        var stretched = new Vector2(along.Length(), up.Length());    // the paper of a large wall is no coarser than that of a cup
        FillVertices(quad, picture, part, Vector2.Max(Vector2.Abs(size), stretched) / UnitsPerPixel, color);
    }

    /// <summary>Adds a part of a picture between four world corners: lower left, lower right, upper right, upper left.</summary>
    public void Add(Picture picture, in Box part, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color color)
    {
        var quad = NextQuad();
        (quad[0].Position, quad[1].Position, quad[2].Position, quad[3].Position) = (a, b, c, d);
        FillVertices(quad, picture, part, picture.Size * part.Size, color);
    }

    /// <summary>Clips the next quads to this box of the world, within any clip that is active already.</summary>
    public void PushClip(Box box)
    {
        if (clips.TryPeek(out var outer)) box = new Box(Vector2.Max(box.Min, outer.Min), Vector2.Min(box.Max, outer.Max));
        clips.Push(box);
        SetClip(box);
    }

    public void PopClip()
    {
        clips.Pop();
        SetClip(clips.TryPeek(out var outer) ? outer : null);
    }

    void SetClip(Box? box)
    {
        CloseCommand();
        clip = box;
        seen = box is { } inner ? new Box(Vector2.Max(View.Min, inner.Min), Vector2.Min(View.Max, inner.Max)) : View;
    }

    void CloseCommand()
    {
        var quads = vertexCount / 4;
        var firstMask = masks.Count - maskCount;
        if (quads > openedAt) commands.Add(new DrawCommand(openedAt, quads - openedAt, firstMask, maskCount, clip, blending, coat));
        openedAt = quads;
    }

    bool IsOutOfView(Vector2 origin, Vector2 along, Vector2 up)
    {
        var min = origin + Vector2.Min(along, Vector2.Zero) + Vector2.Min(up, Vector2.Zero);
        var max = origin + Vector2.Max(along, Vector2.Zero) + Vector2.Max(up, Vector2.Zero);
        return max.X < seen.Min.X || min.X > seen.Max.X || max.Y < seen.Min.Y || min.Y > seen.Max.Y;
    }

    Span<Vertex> NextQuad()
    {
        if (vertexCount + 4 > vertices.Length) Array.Resize(ref vertices, vertices.Length * 2);
        vertexCount += 4;
        return vertices.AsSpan(vertexCount - 4, 4);
    }

    void FillVertices(Span<Vertex> quad, Picture picture, in Box part, Vector2 pixels, Color color)
    {
        picture = look.Texture ?? picture;
        var corner = Map(quad, picture, part, (color * look.Tint).Premultiplied);
        var grain = (ushort)(picture.Grain * ushort.MaxValue);
        var (left, bottom) = ((ushort)corner.X, (ushort)corner.Y);    // so that equal things side by side differ
        var (right, top) = ((ushort)(left + pixels.X), (ushort)(bottom + pixels.Y));

        (quad[0].Grain, quad[0].PaperX, quad[0].PaperY) = (grain, left, bottom);
        (quad[1].Grain, quad[1].PaperX, quad[1].PaperY) = (grain, right, bottom);
        (quad[2].Grain, quad[2].PaperX, quad[2].PaperY) = (grain, right, top);
        (quad[3].Grain, quad[3].PaperX, quad[3].PaperY) = (grain, left, top);
        if (picture.DyeMap is { } map) AddDye(quad, map, part, color);
    }

    /// <summary>Repeats a quad with the dye.</summary>
    void AddDye(ReadOnlySpan<Vertex> dyed, Picture map, in Box part, Color color)
    {
        var packed = (color * look.Tint * look.Dye.WithAlpha(1)).Premultiplied & WithoutOpacity;
        var quad = NextQuad();
        dyed.CopyTo(quad);
        Map(quad, map, part, packed);
    }

    /// <summary>Gives a quad its colour and its texels, and returns the texel of the picture's lower left corner.</summary>
    Vector2 Map(Span<Vertex> quad, Picture picture, in Box part, uint color)
    {
        var pageSize = new Vector2(picture.Page.Width, picture.Page.Height);
        var corner = new Vector2(picture.Area.Min.X, picture.Area.Max.Y) * pageSize;
        var extent = new Vector2(picture.Area.Size.X, -picture.Area.Size.Y) * pageSize;
        var (low, high) = (corner + part.Min * extent, corner + part.Max * extent);

        var number = NumberOf(picture.Page);
        foreach (ref var vertex in quad) (vertex.Color, vertex.Page) = (color, number);
        (quad[0].Texel, quad[1].Texel) = (low, new Vector2(high.X, low.Y));
        (quad[2].Texel, quad[3].Texel) = (high, new Vector2(low.X, high.Y));
        return corner;
    }

    internal ushort NumberOf(Page page)
    {
        if (pageNumbers.TryGetValue(page, out var number)) return number;
        number = (ushort)pages.Count;
        pages.Add(page);
        pageNumbers.Add(page, number);
        return number;
    }
}
