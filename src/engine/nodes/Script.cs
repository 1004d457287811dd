namespace QuorrinWorld.Engine;

/// <summary>A component with a life of its own: asked to do something in every tick while it is live.</summary>
public abstract class Script : Component
{
    bool hasStarted;

    /// <summary>Once, before its first tick.</summary>
    protected virtual void Start() { }

    protected virtual void Tick() { }

    protected override void OnLive() => World.EachTick.Add(Step);

    protected override void OnRest() => World.EachTick.Remove(Step);

    protected internal override Component CopyFor(Node node)
    {
        var copy = (Script)base.CopyFor(node);
        copy.hasStarted = false;
        return copy;
    }

    void Step()
    {
        if (!IsLive) return;
        if (!hasStarted)
        {
            hasStarted = true;
            Start();
        }
        if (IsLive) Tick();
    }
}
