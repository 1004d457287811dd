using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Merges the sprites below its node, each a tenth larger, into one picture that another sprite shows.</summary>
/// <remarks>In content: <c>combine into=path</c>.</remarks>
public sealed class CombineTex : Script, IConfigurable
{
    const float BOUNDS_SCALE_FACTOR = 1.1f;

    /// <summary>Units added to the width and to the height of the whole picture.</summary>
    const float FULL_BOUNDS_SCALE_FACTOR = 0.02f;

    string destinationPath = "";
    Picture? merged;

    /// <summary>Shows the merged picture.</summary>
    public Sprite? Destination { get; set; }

    public Snapshot? combineTex { get; private set; }

    public void Read(Settings settings) => destinationPath = settings.Text("into");

    /// <summary>Merges again. Does nothing without a destination or without a sprite that shows a picture.</summary>
    public void Combine()
    {
        var parts = Node.GetAllBelow<Sprite>(inactiveToo: true).FindAll(part => part != Destination && part.Picture != null);
        if (Destination == null || parts.Count == 0) return;

        var box = parts.Select(part => Box.Around(part.Bounds.Center, part.Bounds.Size * BOUNDS_SCALE_FACTOR))
            .Aggregate((all, one) => all.Union(one)).Grown(FULL_BOUNDS_SCALE_FACTOR / 2);
        var pixels = Vector2.Round(box.Size / Picture.UnitsPerPixel, MidpointRounding.ToPositiveInfinity);
        var toPixels = Matrix3x2.CreateTranslation(-box.Min) * Matrix3x2.CreateScale(pixels / box.Size);

        using var rt_Copy = new RenderTexture((int)pixels.X, (int)pixels.Y);
        foreach (var part in parts)
            rt_Copy.Draw(part.Picture!, part.Node.ToWorld * Matrix3x2.CreateScale(BOUNDS_SCALE_FACTOR, part.Bounds.Center) * toPixels);
        combineTex = new Snapshot(rt_Copy.Width, rt_Copy.Height);
        Extensions.RT2Tex2D(combineTex, rt_Copy);

        ReleasePicture();
        Destination.Picture = merged = World.Drawing.LivePictures.Add($"{Node} merged", combineTex.Pixels, rt_Copy.Width, rt_Copy.Height);
        Destination.Node.Position = new Vector3(box.Center, Destination.Node.Position.Z);
    }

    protected override void Start()
    {
        if (destinationPath.Length > 0) Destination ??= Node.Find(destinationPath)?.GetOrAdd<Sprite>();
        Combine();
    }

    protected override void OnDestroyed() => ReleasePicture();

    void ReleasePicture()
    {
        if (merged == null) return;
        if (Destination?.Picture == merged) Destination.Picture = null;
        World.Drawing.LivePictures.Remove(merged);
    }
}
