using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Moves the characters of its node's label apart. The first character of each line stays where it is.</summary>
public sealed class TextSpacing : Component, IConfigurable
{
    /// <summary>In the label's own units.</summary>
    public float spacing
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    }

    public void Read(Settings settings) => spacing = settings.Number("by");

    protected override void OnLive() => Apply();

    protected override void OnRest() => Apply();

    void Apply() => Node?.Get<Label>()?.Spread = IsLive ? spacing : 0;
}
