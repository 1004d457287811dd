namespace QuorrinWorld.Services;

/// <summary>Hides its node unless the player's system is Chinese.</summary>
public sealed class ZhOnly : Panel
{
    protected override void Start() => Node.Active = CPNSData.IsZh;
}
