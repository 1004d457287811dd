using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>A sun that also sinks and rises with the camera. The second item of <c>margin</c> is its height above the camera.</summary>
public sealed class ChangeSunMoon_ForestIsland_CB(ITazuUnit inner, int behaviourId) : ChangeSunMoon_CB(inner, behaviourId)
{
    float height;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        if (Row.relatedStrVals is [_, var above, ..]) height = StaticFloatPrase.FloatPrase(above);
    }

    protected override void RedirectRootPosition(Vector3 position) =>
        root.Position = position with { Y = TazuInteractManager.Instance.TazuCam.Node.Position.Y + height };
}
