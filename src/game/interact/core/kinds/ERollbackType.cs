namespace QuorrinWorld.Interact;

/// <summary>How a unit is reset to its default place. The number is the middle group of a behaviour id.</summary>
public enum ERollbackType
{
    Invalid = 0,
    [TazuDescription(nameof(TazuRollbackDefault))] Placer = 1,
    [TazuDescription(nameof(TazuRollbackDefault))] Dispose = 2,
    [TazuDescription(nameof(TazuRollbackGenFoodSlice))] GenFoodSlice = 3,
    [TazuDescription(nameof(TazuRollbackGenFoodCombine))] GenFoodCombine = 4,
    [TazuDescription(nameof(TazuRollbackDefault))] PlacerHolder = 5,
    [TazuDescription(nameof(TazuRollbackHuman))] CreateRole = 6,
    [TazuDescription(nameof(TazuRollbackSwimmingRing))] SwimmingRing = 7,
    [TazuDescription(nameof(TazuRollbackHalloweenDispose))] TazuRollbackHalloweenDispose = 8,
    [TazuDescription(nameof(TazuRollbackDirectDispose))] DirectDispose = 997,
    [TazuDescription(nameof(TazuRollbackCameraPhoto))] GenCameraPhoto = 998,
    [TazuDescription(nameof(TazuRollbackGenGift))] GenGift = 999,
}
