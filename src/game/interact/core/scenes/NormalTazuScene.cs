using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>An ordinary scene.</summary>
public sealed class NormalTazuScene(Node root, tazuSceneItem row) : AbsTazuScene(root, row)
{
    public override ETazuSceneType SceneType => ETazuSceneType.Normal;
}
