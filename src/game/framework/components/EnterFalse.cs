using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Hides its node as soon as the scene begins.</summary>
public sealed class EnterFalse : Script, IConfigurable
{
    public void Read(Settings settings) { }

    protected override void Start() => Node.Active = false;
}
