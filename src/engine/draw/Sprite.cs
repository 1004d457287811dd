namespace QuorrinWorld.Engine;

/// <summary>Whether a sprite heeds the masks around it.</summary>
public enum MaskInteraction
{
    None,
    VisibleInside,
}

/// <summary>A picture standing in the world.</summary>
public sealed class Sprite : Renderer
{
    public Picture? Picture { get; set; }

    public Color Color { get; set; } = Color.White;

    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>Height in units, when it is to differ from the picture's own: the picture is cut at the top or repeated upwards.</summary>
    public float? DrawnHeight { get; set; }

    public MaskInteraction MaskInteraction { get; set; }

    public override Box Bounds => throw new NotImplementedException();
}

/// <summary>Cuts sprites that want it to its own shape, from its back order to its front order.</summary>
public sealed class SpriteMask : Renderer
{
    public Picture? Picture { get; set; }

    public int BackOrder { get; set; }

    public int FrontOrder { get; set; }

    public override Box Bounds => throw new NotImplementedException();
}

/// <summary>Draws everything below its node as one block: orders inside count only inside.</summary>
public class SortingGroup : Renderer
{
    public override Box Bounds => throw new NotImplementedException();
}
