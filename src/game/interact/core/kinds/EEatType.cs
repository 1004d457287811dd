namespace QuorrinWorld.Interact;

/// <summary>How a thing is eaten. The number is the middle group of a behaviour id.</summary>
public enum EEatType
{
    Invalid = 0,
    [TazuDescription("TazuEatableNormal")] Normal = 1,
    [TazuDescription("TazuEatableWithNothing")] Nothing = 2,
    [TazuDescription("TazuEatablePopcornCase")] PopcornCase_Cinema = 3,
}
