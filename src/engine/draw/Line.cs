using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>A round stroke through any number of points.</summary>
public sealed class Line : Renderer
{
    public List<Vector2> Points { get; } = [];

    public float StartWidth { get; set; } = 0.1f;
    public float EndWidth { get; set; } = 0.1f;

    public Color Color { get; set; } = Color.White;

    /// <summary>Points are places in the world instead of places at the node.</summary>
    public bool InWorldSpace { get; set; } = true;

    protected override Material DefaultMaterial => Material.Line;

    public override Box Bounds => throw new NotImplementedException();

    protected internal override void Paint(DrawList list) => throw new NotImplementedException();
}
