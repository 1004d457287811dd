namespace QuorrinWorld.Engine;

/// <summary>A picture on a canvas, stretched over its rectangle.</summary>
public sealed class Image : Graphic
{
    public Picture? Picture { get; set; }

    /// <summary>How much of it is shown, from the left: 0 to 1.</summary>
    public float FillAmount { get; set; } = 1;

    /// <summary>Gives the rectangle the picture's own size.</summary>
    public void SetNativeSize() => throw new NotImplementedException();
}
