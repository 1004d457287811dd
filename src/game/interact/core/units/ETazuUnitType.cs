namespace QuorrinWorld.Interact;

public enum ETazuUnitType
{
    Invalid = 0,
    [TazuDescription("NormalTazuUnit")] Normal = 1,
}
