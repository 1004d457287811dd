using QuorrinWorld.Data;

namespace QuorrinWorld.Services;

/// <summary>Texts for grown-ups. They follow the language of the player's system, which need not be the game's.</summary>
static class SystemText
{
    /// <summary>A row of the text table; empty when there is no such row.</summary>
    public static string Of(int textId) =>
        DataManager.Instance.GetLocalizationTextItemByID(textId) is not { } row ? "" : CPNSData.IsZh ? row.cn : row.en;
}
