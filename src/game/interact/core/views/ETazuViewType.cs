namespace QuorrinWorld.Interact;

/// <summary>Kinds of views, as asset rows name them.</summary>
public enum ETazuViewType
{
    Invalid = 0,
    [TazuDescription("TazuRoleView")] Role = 1,
    [TazuDescription("TazuClothesView")] Clothes = 2,
    [TazuDescription("TazuSpritesView")] Sprites = 3,
    [TazuDescription("TazuCustomView")] Custom = 4,
    [TazuDescription("ArmatureView")] Armature = 5,
    [TazuDescription("TazuNoHeadEmptyBodyFakeRoleView")] NoHeadEmptyRoleModel = 6,
    [TazuDescription("TazuHeadwearForeBackView")] HeadWear = 7,
    [TazuDescription("TazuEmptyHeadOnBodyRoleView")] NoBodyEmptyHeadRoleModel = 8,
    [TazuDescription("TazuHeadwearForeBackView")] ForeBackHeadwear = 9,
    [TazuDescription("TazuFakeRoleView")] NormalFakeRole = 10,
    [TazuDescription("TazuHumanRoleView")] HumanRole = 11,
    [TazuDescription("TazuNeckOnlyFakeRoleView")] NeckOnlyFakeRole = 999,
}
