namespace QuorrinWorld.Interact;

/// <summary>How a thing finds its way home. The number is the middle group of a behaviour id.</summary>
public enum ERollbackType
{
    Invalid = 0,
    [TazuDescription("TazuRollbackDefault")] Placer = 1,
    [TazuDescription("TazuRollbackDefault")] Dispose = 2,
    [TazuDescription("TazuRollbackGenFoodSlice")] GenFoodSlice = 3,
    [TazuDescription("TazuRollbackGenFoodCombine")] GenFoodCombine = 4,
    [TazuDescription("TazuRollbackDefault")] PlacerHolder = 5,
    [TazuDescription("TazuRollbackHuman")] CreateRole = 6,
    [TazuDescription("TazuRollbackSwimmingRing")] SwimmingRing = 7,
    [TazuDescription("TazuRollbackHalloweenDispose")] TazuRollbackHalloweenDispose = 8,
    [TazuDescription("TazuRollbackDirectDispose")] DirectDispose = 997,
    [TazuDescription("TazuRollbackCameraPhoto")] GenCameraPhoto = 998,
    [TazuDescription("TazuRollbackGenGift")] GenGift = 999,
}
