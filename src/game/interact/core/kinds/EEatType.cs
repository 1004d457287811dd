namespace QuorrinWorld.Interact;

/// <summary>How a thing is eaten. The number is the middle group of a behaviour id.</summary>
public enum EEatType
{
    Invalid = 0,
    [TazuDescription(nameof(TazuEatableNormal))] Normal = 1,
    [TazuDescription(nameof(TazuEatableWithNothing))] Nothing = 2,
    [TazuDescription(nameof(TazuEatablePopcornCase))] PopcornCase_Cinema = 3,
}
