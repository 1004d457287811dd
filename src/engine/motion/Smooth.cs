namespace QuorrinWorld.Engine;

public static class Smooth
{
    /// <summary>
    /// Glides towards a target like a critically damped spring and never passes it. <paramref name="velocity"/> is
    /// the caller's to keep from step to step.
    /// </summary>
    public static float Damp(float from, float target, ref float velocity, float smoothTime, float delta)
    {
        var omega = 2 / smoothTime;
        var k = omega * delta;
        var decay = 1 / (1 + k + 0.48f * k * k + 0.235f * k * k * k);
        var change = from - target;
        var pull = (velocity + omega * change) * delta;
        velocity = (velocity - omega * pull) * decay;
        var to = target + (change + pull) * decay;
        if (delta > 0 && target > from == to > target)
        {
            to = target;
            velocity = 0;    // arrived
        }
        return to;
    }
}
