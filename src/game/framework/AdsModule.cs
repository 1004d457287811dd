namespace QuorrinWorld;

public sealed class AdsModule : IAdsModule
{
    public bool ifStarted { get; private set; }

    public void Start() => ifStarted = true;
}
