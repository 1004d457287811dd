using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>Takes pictures of the world around its node, without a window: <c>photocamera size=400,340</c>, in pixels.</summary>
public sealed class PhotoCamera : Component, IConfigurable
{
    /// <summary>The size of a picture in pixels.</summary>
    public Vector2 Pixels { get; set; } = new(256);

    /// <summary>Half the height of what a picture shows, in units.</summary>
    public float OrthographicSize { get; set; } = 1;

    void IConfigurable.Read(Settings settings) => Pixels = Vector2.Round(settings.Pair("size", Pixels));

    public Snapshot Render() =>
        new Node("lens", Node).Add(new Camera { OrthographicSize = OrthographicSize, TargetSize = Pixels }).ShootOnce();
}
