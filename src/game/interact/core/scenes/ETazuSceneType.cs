namespace QuorrinWorld.Interact;

public enum ETazuSceneType
{
    Invalid = 0,
    [TazuDescription(nameof(NormalTazuScene))] Normal = 1,
    [TazuDescription(nameof(EditTazuScene))] Edit = 2,
}
