namespace QuorrinWorld.Engine;

/// <summary>Base of components that are called in every tick while they are live.</summary>
public abstract class Script : Component
{
    bool hasStarted;

    /// <summary>Called once, before the first <see cref="Tick"/>.</summary>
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
