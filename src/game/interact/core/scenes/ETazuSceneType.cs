namespace QuorrinWorld.Interact;

public enum ETazuSceneType
{
    Invalid = 0,
    [TazuDescription("NormalTazuScene")] Normal = 1,
    [TazuDescription("EditTazuScene")] Edit = 2,
}
