using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>Makes its node's button open the user centre: <c>button usercentre</c>.</summary>
public sealed class TazuUCBtn : Panel
{
    protected override void Start() => OnClick(Part<Button>(""), TazuUser.ShowUC);
}
