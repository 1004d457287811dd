/*
 * Ties the assetType number of an asset row to the name of a view class; AbsTazuView casts that
 * number without a check, so these values must stay in step with the rows.
 */
namespace QuorrinWorld.Interact;

/// <summary>Kinds of views, as asset rows name them.</summary>
public enum ETazuViewType
{
    Invalid = 0,
    [TazuDescription(nameof(TazuRoleView))] Role = 1,
    [TazuDescription(nameof(TazuClothesView))] Clothes = 2,
    [TazuDescription(nameof(TazuSpritesView))] Sprites = 3,
    [TazuDescription(nameof(TazuCustomView))] Custom = 4,
    [TazuDescription(nameof(ArmatureView))] Armature = 5,
    [TazuDescription(nameof(TazuNoHeadEmptyBodyFakeRoleView))] NoHeadEmptyRoleModel = 6,
    [TazuDescription(nameof(TazuHeadwearForeBackView))] HeadWear = 7,
    [TazuDescription(nameof(TazuEmptyHeadOnBodyRoleView))] NoBodyEmptyHeadRoleModel = 8,
    /// <summary>
    /// Names the same class as HeadWear, so ViewType tells the two kinds apart and the class
    /// doesn't.
    /// </summary>
    [TazuDescription(nameof(TazuHeadwearForeBackView))] ForeBackHeadwear = 9,
    [TazuDescription(nameof(TazuFakeRoleView))] NormalFakeRole = 10,
    [TazuDescription(nameof(TazuHumanRoleView))] HumanRole = 11,
    [TazuDescription(nameof(TazuNeckOnlyFakeRoleView))] NeckOnlyFakeRole = 999,
}
